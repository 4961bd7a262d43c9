/*
 * Declares an information popup that scales its container in height only. The container's first
 * size is kept as the base for every later show, so popups of different sizes can follow each
 * other.
 */
#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct InfoPopupViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle, txtContent, txtTips;
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::RectTransform> rtContainer;  // sized for the medium popup
};
BOOST_DESCRIBE_STRUCT(InfoPopupViewController, (UIController),
                      (txtTitle, txtContent, txtTips, btnClose, scrollRect, rtContainer))

class InfoPopupView : public RecordScreen<InfoPopupViewController, InfoPopupViewParam> {
 public:
  bool IsSingleton() const override { return false; }

 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Size of rtContainer as created. OnShow reads it and never changes it.
  Engine::Vector2 originSize_;
};

}  // namespace App::Runtime::View
