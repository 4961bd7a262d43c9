/*
 * Plugs heroes and the awakening of bonds into the game: models, systems, screens, widgets, red
 * dots and unlock conditions. `AddHeroes` does all the registering, and the two templates above it
 * build the red dot rules. A rule is tied to an event type; when it runs, it asks the heroes'
 * system about each bond or owned hero and reports a path with a yes or no. The unlock entries
 * connect types of conditions to level totals in `IHeroModel`.
 */
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "engine/base/Lists.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "features/heroes/bonds/BondAwakenModel.h"
#include "features/heroes/bonds/BondAwakenSystem.h"
#include "features/heroes/screens/BondAwakenView.h"
#include "features/heroes/screens/BondUpgradesView.h"
#include "features/heroes/screens/CommanderUpgradeAwakenBondView.h"
#include "features/heroes/screens/HeroBondTipsView.h"
#include "features/heroes/screens/HeroBondView.h"
#include "features/heroes/screens/HeroSkinTipsView.h"
#include "features/heroes/screens/HeroTipsView.h"
#include "features/heroes/screens/HeroView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// A red dot for each bond, shown once the feature is unlocked. The heroes' system knows the paths.
template <class Event>
RedDotRule EachBond(Cfg::FeatureType feature, std::string (IHeroSystem::*path)(Cfg::HeroBondType) const,
                    bool (IHeroSystem::*isShown)(Cfg::HeroBondType) const) {
  // Captures by copy, because the rule is kept and runs long after the parameters of `EachBond`
  // are gone.
  return OnEach<Event>([=](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    IHeroSystem* heroes = game.GetSystem<IHeroSystem>();
    if (!heroes) return;
    // Asked once, since the answer is the same for all bonds. While the feature is locked, `show`
    // still gets false for each path, so a dot that was lit goes out, and `isShown` isn't called.
    bool isOpen = game.GetSystem<IFeatureSystem>()->IsUnlocked(feature);
    for (const HeroBondDbModel& bond : game.GetModel<IHeroModel>()->GetHeroBonds())
      if (std::string leaf = (heroes->*path)(bond.BondType); !leaf.empty())
        show(leaf, isOpen && (heroes->*isShown)(bond.BondType));
  });
}

/// A red dot for each owned hero. `ask` is called once with the heroes' system, and returns a function that is called
/// for each hero.
template <class Event, class Ask>
RedDotRule EachHero(std::string_view end, Ask ask) {
  // `end` is a view that doesn't own its text, so pass only strings that outlive the rule, such as
  // the constants in `RedDotPaths`.
  return OnEach<Event>([end, ask](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    IHeroSystem* heroes = game.GetSystem<IHeroSystem>();
    if (!heroes) return;
    // Work shared by all heroes belongs in `ask`, which runs once per pass; the function it
    // returns runs for each hero. A hero with `CfgId` 7 gets the path `HERO`, then 7, then `end`,
    // joined by slashes.
    auto isShown = ask(*heroes);
    for (const HeroDbModel& hero : game.GetModel<IHeroModel>()->GetOwnedHeroes())
      show(fmt::format("{}/{}/{}", HERO, hero.CfgId, end), isShown(hero));
  });
}

}  // namespace

// Models and systems are registered under their interfaces, so other code asks for `IHeroSystem`
// and never has to name `HeroSystem`.
void AddHeroes(GameParts& game) {
  game.Model<IHeroModel, HeroModel>();
  game.Model<IBondAwakenModel, BondAwakenModel>();
  game.System<IHeroSystem, HeroSystem>();
  game.System<IBondAwakenSystem, BondAwakenSystem>();
  game.Screen<BondAwakenView>("BondAwakenView");
  game.Screen<BondUpgradesView>("BondUpgradesView");
  game.Screen<CommanderUpgradeAwakenBondView>("CommanderUpgradeAwakenBondView");
  game.Screen<HeroBondTipsView>("HeroBondTipsView");
  game.Screen<HeroBondView>("HeroBondView");
  game.Screen<HeroSkinTipsView>("HeroSkinTipsView");
  game.Screen<HeroTipsView>("HeroTipsView");
  game.Screen<HeroView>("HeroView");
  game.Widgets<BondAwakenItem, HeroBondItem, HeroTipsViewLevelItem, HeroTipsViewStarItem>();

  game.RedDot(EachBond<HeroBondUpdateEvent>(Cfg::FeatureType::Hero, &IHeroSystem::GetRedDotPath,
                                            &IHeroSystem::HasUnreceivedBondReward));
  // `BondAwakenSystem` sends this event after it has stored a bond's new level, so the rule then
  // sees the new state.
  game.RedDot(EachBond<HeroBondAwakenRedDotEvent>(Cfg::FeatureType::BondAwaken, &IHeroSystem::GetBondAwakenRedDotPath,
                                                  &IHeroSystem::IsCanUpgradeBondLevel));
  game.RedDot(EachHero<HeroUpgradeRedDotEvent>(HERO_UPGRADE, [](const IHeroSystem& heroes) {
    // The list is built once and kept in the returned function; otherwise it would be built again
    // for each owned hero.
    return [can = heroes.GetAllCanUpgradeHeroes()](const HeroDbModel& hero) { return Engine::Contains(can, hero); };
  }));
  game.RedDot(EachHero<HeroSkinUpgradeRedDotEvent>(HERO_UPGRADE_SKIN, [](const IHeroSystem& heroes) {
    // Holding a reference is enough here, because `EachHero` uses this function only while its own
    // pointer to the system is in use.
    return [&heroes](const HeroDbModel& hero) { return heroes.IsCanUpgradeHeroSkinStar(hero.CfgId); };
  }));
  game.Unlock<Cfg::HeroTotalLevelUnlock>(Of<IHeroModel>(&IHeroModel::GetTotalLevel));
  game.Unlock<Cfg::HeroLevelUnlockByJob>(
      Of<IHeroModel>([](const IHeroModel& heroes, const Cfg::HeroLevelUnlockByJob& c) {
        // The condition's row chooses the job, so one registration serves conditions for different
        // jobs.
        return heroes.GetTotalLevelByJob(c.HeroJobType);
      }));
  game.Unlock<Cfg::HeroLevelUnlockByAttr>(
      Of<IHeroModel>([](const IHeroModel& heroes, const Cfg::HeroLevelUnlockByAttr& c) {
        return heroes.GetTotalLevelByAttr(c.HeroAttrType);
      }));
}

}  // namespace App::Runtime
