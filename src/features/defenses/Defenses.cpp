/*
 * Registers the wall and the towers with the game and says when their red dots are looked at
 * again. AddDefenses binds models, systems, screens and widgets first, then the red dot rules. A
 * rule ties an event to paths and to a question for a system; the event carries no answer, so the
 * rule asks the system afresh each time. Where the paths depend on the player's towers or on the
 * table of skins, ShowWallSkins and EachTower build them while the rule runs.
 */
#include "config/units/Defenses.h"
#include "config/FeatureType.h"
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
#include "game/core/AllFeatures.h"
#include "game/core/GameEvents.h"
#include "game/core/GameParts.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"
#include "game/interfaces/defenses/towers/DefenseTowerEvents.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "game/interfaces/defenses/wall/IDefensiveWallSystem.h"
#include "game/interfaces/heroes/IHeroModel.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

// Reports a state for each skin in the table, also when it is false, so a dot that was lit can go
// out again. The skin's id ends the path: id 3 gives WALL_SKIN followed by "/3". Without a wall
// system nothing is reported.
void ShowWallSkins(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IDefensiveWallSystem* wall = game.GetSystem<IDefensiveWallSystem>();
  if (!wall) return;
  // Asked once before the loop because the answer is the same for the whole list. While the
  // feature is locked, each skin is reported as false and CanSkinUpgrade isn't called.
  bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::DefensiveWallRealSkin);
  for (const auto& skin : game.GetModel<IDefensiveWallModel>()->GetSkinCfgs())
    show(fmt::format("{}/{}", WALL_SKIN, skin.Id), isOpen && wall->CanSkinUpgrade(skin.Id));
}

// Makes a rule that asks one yes-or-no question about each tower when Event is sent. The type of
// ask also settles which method is meant: IsCanUpgradeLv exists with and without a tower id, and
// the version with the id is chosen here.
template <class Event>
RedDotRule EachTower(std::string_view end, bool (IDefenseTowerSystem::*ask)(int64_t) const) {
  // The lambda runs long after this function has returned, so it captures by value. For end that
  // copies just the view, so the characters behind it must live as long as the rule does, as those
  // of a constant do.
  return OnEach<Event>([=](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    IDefenseTowerSystem* towers = game.GetSystem<IDefenseTowerSystem>();
    if (!towers) return;
    bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::DefenseTower);
    // The list is read on each run, so a tower received later gets its path without a new rule.
    // The path is DEfENSERISE, a slash, the tower's id and then end with nothing in between; a
    // separator before the last part has to come from end itself.
    for (const DefensiveTower* tower : game.GetModel<IDefenseTowerModel>()->GetDefensiveTowers())
      show(fmt::format("{}/{}{}", DEfENSERISE, tower->Id, end), isOpen && (towers->*ask)(tower->Id));
  });
}

}  // namespace

// Binds each implementation to the interface under which the rules and the systems look it up. A
// new screen or widget of this feature has to be added here as well.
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

  // If takes just the question, while the IfOpen rules below also name the feature that has to be
  // open.
  game.RedDot(
      On<CombatCapacityChangeEvent>({{WALL_UPGRADE, If<IDefensiveWallSystem>(&IDefensiveWallSystem::CanUpgrade)}}));
  // OnEach lets the function name the paths itself; On needs them listed beforehand, which can't
  // be done for skins that come from a table.
  game.RedDot(OnEach<CombatCapacityChangeEvent>(ShowWallSkins));
  game.RedDot(On<DefenseTowerCraft>(
      {{CRAFT, IfOpen<IDefenseTowerSystem>(Cfg::FeatureType::CraftFamily, &IDefenseTowerSystem::IsCanCraft)}}));
  game.RedDot(On<DefenseTowerInstitute>(
      {{INSTITUTE, IfOpen<IDefenseTowerSystem>(Cfg::FeatureType::Institute, &IDefenseTowerSystem::IsCanInstitute)}}));
  game.RedDot(On<DefenseTowerTreasure>(
      {{TREASURE, IfOpen<IDefenseTowerSystem>(Cfg::FeatureType::Treasure, &IDefenseTowerSystem::IsCanTreasure)}}));
  // The levels have two rules over the same paths. DefenseTowerSystem sends
  // DefenseTowerUpgradeLvEvent when it starts, but after a tower has gained a level or a star it
  // sends CombatCapacityChangeEvent, so without the second rule the dots would keep their old
  // state.
  game.RedDot(EachTower<DefenseTowerUpgradeLvEvent>(TOWERUPDATELV, &IDefenseTowerSystem::IsCanUpgradeLv));
  game.RedDot(EachTower<CombatCapacityChangeEvent>(TOWERUPDATELV, &IDefenseTowerSystem::IsCanUpgradeLv));
  game.RedDot(EachTower<DefenseTowerUpgradeStar>(TOWERUPDATESTAR, &IDefenseTowerSystem::IsCanUpgradeStar));
}

}  // namespace App::Runtime
