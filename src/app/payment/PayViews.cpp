/*
 * Implements the two payment screens, the choice of a channel and the QR code. Each reads its
 * parameter in OnShow and copies the callback into a button handler, to report the result after
 * closing itself.
 */
#include "app/payment/PayViews.h"

#include "app/platform/PluginBridgeService.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/LocalModel.h"
#include "net/platform/IPaymentSystem.h"
#include "ui/main/popups/SlideContent.h"

namespace Kestrel::App::IAP {

using namespace ::App::Runtime::View;

void PayOptionsView::OnShow() {
  Offer(*Ui().btnWeChatPay, Protobuf::PayChannel::WeChatPay);
  Offer(*Ui().btnAlipay, Protobuf::PayChannel::Alipay);
}

void PayOptionsView::Offer(Engine::Button& button, Protobuf::PayChannel channel) {
  // Channel and callback are bound per button, so both buttons share this code.
  button.SetClick([this, channel, selected = Params().onPaymentSelected] {
    if (!IsOpen()) return;  // one choice, also while it closes
    Close();
    // The provider changes first, so the callback already finds the chosen channel in place.
    GetSystem<IPaymentSystem>()->ChangeProvider(channel);
    if (selected) selected(channel);
  });
}

float PayOptionsView::OnShowAnimation() { return SlideContent(Ui(), 1, 0, 0.3f); }
float PayOptionsView::OnCloseAnimation() { return SlideContent(Ui(), 0, HiddenY(Ui()), 0.3f); }

void PayQRCodeView::OnShow() {
  using Correction = PluginBridgeService::Correction;
  Ui().imgQRCode->texture = PluginBridgeService::GenQRCode(Params().content, 16, Correction::Q);
  Ui().btnClose->SetClick([this] {
    // The Ref tests false if the screen is gone by the time the player confirms; the callback
    // still runs.
    auto paid = [view = Engine::Ref(*this), callback = Params().callback] {
      if (view) view->Close();
      if (callback) callback();
    };
    std::string question(::App::Runtime::LocalModel::SwitchLanguage("是否已截图且支付成功"));
    UIManagerExtension::OpenConfirmPopup({.Content = std::move(question), .BtnConfirmCallback = paid}).Forget();
  });
}

}  // namespace Kestrel::App::IAP
