/*
 * Declares a popup whose opening and closing both run through SlideContent, which moves the
 * content and fades the screen together.
 */
#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct DrawerPopupViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle, txtContent;
  Engine::Ref<Engine::ScrollView> scrollRect;
};
BOOST_DESCRIBE_STRUCT(DrawerPopupViewController, (UIController), (txtTitle, txtContent, scrollRect))

class DrawerPopupView : public RecordScreen<DrawerPopupViewController, DrawerPopupViewParam> {
 public:
  bool IsSingleton() const override { return false; }

 protected:
  void OnShow() override;
  float OnShowAnimation() override;
  float OnCloseAnimation() override;

 private:
  // Length of the slide in either direction. The animation methods also return it as their
  // duration.
  static constexpr float Seconds = 0.5f;
};

}  // namespace App::Runtime::View
