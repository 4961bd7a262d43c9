/*
 * Declares the screen that presents a new enemy under an animated title.
 */
#pragma once
#include "battle/roles/AllEnemyCtrl.h"
#include "battle/screens/BattleScreen.h"
#include "engine/skeleton/Skeleton.h"
#include "ui/kit/EnemyDetailsItem.h"

namespace App::Runtime::View {

struct NewEnemyViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> skeletonTitle;
  Engine::Ref<EnemyDetailsItem> enemyDetailsItem;
};
// Boost.Describe knows only the members named here, so a new field must be added to this list as
// well.
BOOST_DESCRIBE_STRUCT(NewEnemyViewController, (UIController), (skeletonTitle, enemyDetailsItem))

/// Introduces an enemy whom the player has not met.
class NewEnemyView : public RecordScreen<NewEnemyViewController, Fight::NewEnemyViewParam>, public GameController {
 protected:
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
