/*
 * Declares the dragon's main screen and the widgets it fills. The controller struct holds the
 * widgets, its description makes them known by name to generic code, and the view draws into them
 * through Ui().
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/BattleWordEntry.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/EnemyFigure.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/ListAdapter.h"

namespace Cfg {
// The fixed underlying type lets OnSelect take the enum by value without the config header.
enum class FeatureType : int32_t;
}
namespace App::Runtime::Modules {
struct LeaderboardData;
}

namespace App::Runtime::View {

struct DragonDungeonViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<GeneralButton> btnChallenge;
  Engine::Ref<GeneralListAdapter> generalListAdapter;
  Engine::Ref<BattleWordEntryCtrl> battleWordEntryCtrl;
  Engine::Ref<EnemyFigure> skeletonRole;
  Engine::Ref<Engine::Text> txtRank, txtDamage;
};
// A widget left out of this list is missing from the description, though the struct still
// compiles.
BOOST_DESCRIBE_STRUCT(DragonDungeonViewController, (UIController),
                      (generalBack, dungeonCommonTitle, btnChallenge, generalListAdapter, battleWordEntryCtrl,
                       skeletonRole, txtRank, txtDamage))

/// The lair of the day's dragon.
class DragonDungeonView : public Screen<DragonDungeonViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  // An empty board is valid and shows the player as unranked.
  void FillData(const Modules::LeaderboardData& board);
  static void OnSelect(Cfg::FeatureType type);
};

}  // namespace App::Runtime::View
