#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "protocol/Enums.h"

/// Screens for payments outside the channel's SDK. No provider in this build needs them yet.
namespace Kestrel::App::IAP {

using ::App::Runtime::View::RecordScreen;
using ::App::Runtime::View::UIController;

struct PayOptionsViewController : UIController {
  Engine::Ref<Engine::Button> btnWeChatPay, btnAlipay;
};
BOOST_DESCRIBE_STRUCT(PayOptionsViewController, (UIController), (btnWeChatPay, btnAlipay))

struct PayOptionsViewParam {
  std::function<void(Protobuf::PayChannel)> onPaymentSelected;
};

/// Asks how to pay. Later orders use that channel's provider, if there is one.
class PayOptionsView : public RecordScreen<PayOptionsViewController, PayOptionsViewParam>,
                       public ::App::Runtime::GameController {
 protected:
  void OnShow() override;
  float OnShowAnimation() override;
  float OnCloseAnimation() override;

 private:
  void Offer(Engine::Button& button, Protobuf::PayChannel channel);
};

}  // namespace Kestrel::App::IAP
