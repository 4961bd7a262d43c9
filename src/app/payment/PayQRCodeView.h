#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/popups/PopupParams.h"

namespace Kestrel::App::IAP {

using ::App::Runtime::View::RecordScreen;
using ::App::Runtime::View::UIController;

struct PayQRCodeViewController : UIController {
  Engine::Ref<Engine::RawImage> imgQRCode;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(PayQRCodeViewController, (UIController), (imgQRCode, btnClose))

struct PayQRCodeViewParam {
  std::string content;             // encoded in the QR code
  std::function<void()> callback;  // runs when the player says that he has paid
};

/// Shows a QR code for a payment.
class PayQRCodeView : public RecordScreen<PayQRCodeViewController, PayQRCodeViewParam> {
 protected:
  void OnShow() override;
};

}  // namespace Kestrel::App::IAP
