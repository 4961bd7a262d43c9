#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "protocol/Enums.h"

/// Screens for paying outside the channel's SDK. This build has no provider that needs them yet.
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

/// Which way to pay. From then on orders go to that channel's provider, where there is one.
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
