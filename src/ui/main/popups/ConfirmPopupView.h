#pragma once
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct ConfirmPopupViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle, txtContent;  // the title stands in a row of its own
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<GeneralButton> btnConfirm, btnCancel;
};
BOOST_DESCRIBE_STRUCT(ConfirmPopupViewController, (UIController),
                      (txtTitle, txtContent, btnClose, btnConfirm, btnCancel))

class ConfirmPopupView : public RecordScreen<ConfirmPopupViewController, ConfirmPopupViewParam> {
 public:
  bool IsSingleton() const override { return false; }

 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
