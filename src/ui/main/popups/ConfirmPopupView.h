#pragma once
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct ConfirmPopupViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle, txtContent;  // the title is in a row of its own
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<GeneralButton> btnConfirm, btnCancel;
  Engine::Ref<Engine::ScrollView> scrollRect;  // as high as the text, as long as the screen has room for it
};
BOOST_DESCRIBE_STRUCT(ConfirmPopupViewController, (UIController),
                      (txtTitle, txtContent, btnClose, btnConfirm, btnCancel, scrollRect))

class ConfirmPopupView : public RecordScreen<ConfirmPopupViewController, ConfirmPopupViewParam> {
 public:
  bool IsSingleton() const override { return false; }

 protected:
  void OnCreate() override;
  void OnShow() override;
  float OnCloseAnimation() override;

 private:
  void FitText();

  Engine::SpriteRef confirmBg_, cancelBg_;  // of the template
};

}  // namespace App::Runtime::View
