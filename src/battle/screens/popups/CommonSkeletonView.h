#pragma once
#include "battle/levels/LevelScreens.h"
#include "battle/screens/BattleScreen.h"
#include "engine/skeleton/Skeleton.h"

namespace App::Runtime::View {

struct CommonSkeletonViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> skeleton;
  Engine::Ref<Engine::SceneObject> objMask;
};
BOOST_DESCRIBE_STRUCT(CommonSkeletonViewController, (UIController), (skeleton, objMask))

/// Plays an animation once over the battle, in real time, and closes itself. Several can play at the same time. An
/// animation that cannot be played counts as finished, so that nobody waits for it.
class CommonSkeletonView : public RecordScreen<CommonSkeletonViewController, Fight::CommonSkeletonViewParam> {
 public:
  bool IsSingleton() const override { return false; }

 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
