/*
 * Declares a chest preview that can open in two places. The items come as plain configuration
 * entries and are turned into cell data only on show.
 */
#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct BoxRewardViewParam {
  std::vector<Cfg::item::Simple> Items;
  bool IsFitTouchPosition = false;  // opens at the last touch
};

struct BoxRewardViewController : UIController {
  Engine::Ref<Engine::RectTransform> Root;
  Engine::Ref<Engine::SceneObject> items;
  Engine::Ref<Engine::Text> txtMainTitle;
};
BOOST_DESCRIBE_STRUCT(BoxRewardViewController, (UIController), (Root, items, txtMainTitle))

/// What a chest would give.
class BoxRewardView : public RecordScreen<BoxRewardViewController, BoxRewardViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Position and pivot of Root as created, to which a show without IsFitTouchPosition returns.
  Engine::Vector3 localPosition_;
  Engine::Vector2 pivot_;
};

}  // namespace App::Runtime::View
