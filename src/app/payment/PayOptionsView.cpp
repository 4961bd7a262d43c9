/*
 * Offers two payment channels as buttons; a tap closes the screen, switches the payment system to
 * that channel and reports the choice.
 */
#include "app/payment/PayOptionsView.h"

#include "net/platform/IPaymentSystem.h"
#include "ui/main/popups/SlideContent.h"

namespace Kestrel::App::IAP {

using namespace ::App::Runtime::View;

void PayOptionsView::OnShow() {
  if (!Args()) throw Engine::InvalidOperationError("PayOptionsViewParam not found");
  Offer(*Ui().btnWeChatPay, Protobuf::PayChannel::WeChatPay);
  Offer(*Ui().btnAlipay, Protobuf::PayChannel::Alipay);
}

void PayOptionsView::Offer(Engine::Button& button, Protobuf::PayChannel channel) {
  // The callback is copied when the screen is shown, so the handler needn't read the parameter
  // after Close.
  button.SetClick([this, channel, selected = Params().onPaymentSelected] {
    if (!IsOpen()) return;  // ignores taps after the first one, while the screen closes
    Close();
    // Switched before the callback, so an order placed there already uses the new channel.
    GetSystem<IPaymentSystem>()->ChangeProvider(channel);
    if (selected) selected(channel);
  });
}

float PayOptionsView::OnShowAnimation() { return SlideContent(Ui(), 1, 0, 0.3f); }
float PayOptionsView::OnCloseAnimation() { return SlideContent(Ui(), 0, HiddenY(Ui()), 0.3f); }

}  // namespace Kestrel::App::IAP
