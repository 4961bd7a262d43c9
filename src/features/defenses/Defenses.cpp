#include "features/AllFeatures.h"
#include "features/defenses/towers/DefenseTowerModel.h"
#include "features/defenses/towers/DefenseTowerSystem.h"
#include "features/defenses/towers/screens/CraftRuleView.h"
#include "features/defenses/towers/screens/DefenseTowerView.h"
#include "features/defenses/towers/screens/EquipStoneTipView.h"
#include "features/defenses/towers/screens/EquipTowerTipView.h"
#include "features/defenses/towers/screens/StoneDecomposeView.h"
#include "features/defenses/towers/screens/StoneQuickDisassembleView.h"
#include "features/defenses/towers/screens/TowerUpgradeView.h"
#include "features/defenses/wall/DefensiveWallModel.h"
#include "features/defenses/wall/DefensiveWallSystem.h"
#include "features/defenses/wall/screens/DefensiveWallSkinUnlockView.h"
#include "features/defenses/wall/screens/DefensiveWallUpgradeView.h"
#include "features/defenses/wall/screens/DefensiveWallView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddDefenses(GameParts& game) {
  game.Model<IDefenseTowerModel, DefenseTowerModel>();
  game.Model<IDefensiveWallModel, DefensiveWallModel>();
  game.System<IDefenseTowerSystem, DefenseTowerSystem>();
  game.System<IDefensiveWallSystem, DefensiveWallSystem>();
  game.Screen<CraftRuleView>("CraftRuleView");
  game.Screen<DefenseTowerView>("DefenseTowerView");
  game.Screen<DefensiveWallSkinUnlockView>("DefensiveWallSkinUnlockView");
  game.Screen<DefensiveWallUpgradeView>("DefensiveWallUpgradeView");
  game.Screen<DefensiveWallView>("DefensiveWallView");
  game.Screen<EquipStoneTipView>("EquipStoneTipView");
  game.Screen<EquipTowerTipView>("EquipTowerTipView");
  game.Screen<StoneDecomposeView>("StoneDecomposeView");
  game.Screen<StoneQuickDisassembleView>("StoneQuickDisassembleView");
  game.Screen<TowerUpgradeStarSuccessView>("TowerUpgradeStarSuccessView");
  game.Screen<TowerUpgradeView>("TowerUpgradeView");
  game.Widgets<CraftRateItem, EquipStoneItem, GeneralCraftRateItem, GeneralEquipStoneItem, GeneralEquipStoneTipItem,
               GeneralInstituteItem, GeneralStoneItem, GeneralTowerItem, IntituteProgressItem, intituteRitItem,
               StoneDecomposeViewParam, CraftPage, DefensiveWallConditionItem, DefensiveWallSkinListItem, InstitutePage,
               RealSkinItem, StoneWearItem, TowerInfo, TowerPage, TowerPlace, TowerUpgradeLevel, TowerUpgradeStar>();
}

}  // namespace App::Runtime
