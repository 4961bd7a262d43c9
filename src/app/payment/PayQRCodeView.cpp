/*
 * Shows the payment content as a QR code and, on the close button, asks whether the player has
 * paid before it closes.
 */
#include "app/payment/PayQRCodeView.h"

#include "app/platform/PluginBridgeService.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"

namespace Kestrel::App::IAP {

using namespace ::App::Runtime::View;

void PayQRCodeView::OnShow() {
  if (!Args()) throw Engine::InvalidOperationError("PayQRCodeViewParam not found");
  using Correction = PluginBridgeService::Correction;
  Ui().imgQRCode->texture = PluginBridgeService::GenQRCode(Params().content, 16, Correction::Q);
  Ui().btnClose->SetClick([this] {
    // The popup may outlive this screen, so closing is guarded and the callback is held by value.
    // It runs even if the screen has gone.
    auto paid = [close = ::App::Runtime::IfStillOpen(*this, [this] { Close(); }), callback = Params().callback] {
      close();
      if (callback) callback();
    };
    std::string question = ::App::Runtime::Text("是否已截图且支付成功");
    UIManagerExtension::OpenConfirmPopup({.Content = std::move(question), .BtnConfirmCallback = paid}).Forget();
  });
}

}  // namespace Kestrel::App::IAP
