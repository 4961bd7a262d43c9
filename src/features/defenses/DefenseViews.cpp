/*
 * Makes the tower and wall screens known to the program in two steps. One function registers the
 * views under the names by which they are opened and connects the tips of tower and stone items to
 * their screens. The other adds the component types, controllers as well as smaller parts, to the
 * templates.
 */
#include "features/defenses/DefenseViews.h"

#include "engine/core/Template.h"
#include "features/defenses/towers/screens/DefenseTowerView.h"
#include "features/defenses/towers/screens/EquipStoneTipView.h"
#include "features/defenses/towers/screens/EquipTowerTipView.h"
#include "features/defenses/towers/screens/TowerUpgradeView.h"
#include "features/defenses/wall/screens/DefensiveWallPopups.h"
#include "features/defenses/wall/screens/DefensiveWallView.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/popups/ViewUtility.h"

namespace App::Runtime::View {

void RegisterDefenseViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  // The string is the key a screen is opened by, so it must match the name passed to OpenView
  // exactly.
  views.Add<CraftRuleView>("CraftRuleView");
  views.Add<DefenseTowerView>("DefenseTowerView");
  views.Add<DefensiveWallSkinUnlockView>("DefensiveWallSkinUnlockView");
  views.Add<DefensiveWallUpgradeView>("DefensiveWallUpgradeView");
  views.Add<DefensiveWallView>("DefensiveWallView");
  views.Add<EquipStoneTipView>("EquipStoneTipView");
  views.Add<EquipTowerTipView>("EquipTowerTipView");
  views.Add<StoneDecomposeView>("StoneDecomposeView");
  views.Add<TowerUpgradeStarSuccessView>("TowerUpgradeStarSuccessView");
  views.Add<TowerUpgradeView>("TowerUpgradeView");
  // Assigning to the returned reference replaces the handler shared by all tower items. The item's
  // data travels on as the parameter of the tip screen.
  GeneralTowerItem::ShowTips() = [](const GeneralTowerItemData& tower) {
    ViewUtility::OpenView("EquipTowerTipView", EquipTowerTipViewParam{tower}).Forget();
  };
  GeneralStoneItem::ShowTips() = [](const StoneItemData& stone) {
    ViewUtility::OpenView("EquipStoneTipView", EquipStoneTipViewParam{.stone = stone}).Forget();
  };
}

// Each view registered above has its controller in this list, so a new screen needs an entry in
// both functions.
void AddDefenseComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<CraftPage>();
  types.Add<CraftRuleViewController>();
  types.Add<DefenseTowerViewController>();
  types.Add<DefensiveWallConditionItem>();
  types.Add<DefensiveWallSkinListItem>();
  types.Add<DefensiveWallSkinUnlockViewController>();
  types.Add<DefensiveWallUpgradeViewController>();
  types.Add<DefensiveWallViewController>();
  types.Add<EquipStoneTipViewController>();
  types.Add<EquipTowerTipViewController>();
  types.Add<InstitutePage>();
  types.Add<RealSkinItem>();
  types.Add<StoneDecomposeViewController>();
  types.Add<StoneWearItem>();
  types.Add<TowerInfo>();
  types.Add<TowerPage>();
  types.Add<TowerPlace>();
  types.Add<TowerUpgradeLevel>();
  types.Add<TowerUpgradeStar>();
  types.Add<TowerUpgradeStarSuccessViewController>();
  types.Add<TowerUpgradeViewController>();
}

}  // namespace App::Runtime::View
