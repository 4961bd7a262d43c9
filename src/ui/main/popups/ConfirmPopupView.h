#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct ConfirmPopupViewController : Kestrel::Core::UI::UIController {
  Engine::Ref<Engine::Text> txtTitle, txtContent;  // the title stands in a row of its own
  Engine::Ref<Engine::Button> btnClose, btnConfirm, btnCancel;
};
BOOST_DESCRIBE_STRUCT(ConfirmPopupViewController, (UIController),
                      (txtTitle, txtContent, btnClose, btnConfirm, btnCancel))

class ConfirmPopupView : public Kestrel::Core::UI::Screen<ConfirmPopupViewController, ParamOf<ConfirmPopupViewParam>> {
 public:
  bool IsSingleton() const override { return false; }

 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
