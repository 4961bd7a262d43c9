/*
 * Prepares a player for the tests of walls and towers and gives them two helpers. One raises
 * heroes, because the wall's upgrades depend on their total level. The other runs a request to its
 * end and returns the events that were recorded. Both leave the event list empty, so each check
 * begins afresh.
 */
#pragma once
#include "../PlayerTest.h"
#include "battle/world/DefaultProviders.h"
#include "config/units/Defenses.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/defenses/towers/DefenseTowerModel.h"
#include "features/defenses/towers/DefenseTowerSystem.h"
#include "features/defenses/wall/DefensiveWallEvents.h"
#include "features/defenses/wall/DefensiveWallSystem.h"
#include "features/heroes/HeroModel.h"
#include "features/heroes/HeroSystem.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

/// A player who has passed seven chapters: the wall and the towers are unlocked, and three slots for stones.
struct DefensesTest : PlayerTest {
  DefensesTest() : PlayerTest({AddCommanders, AddArtifacts, AddDefenses, AddHeroes}) {
    Enter();
    PassChapter(7);
  }
  /// Upgrades heroes until they have so many levels in all.
  void RaiseHeroes(int32_t levels) {
    const IHeroModel& heroes = *Game().GetModel<IHeroModel>();
    // The total is checked between rounds, so it may end above `levels`. Each round gives new
    // items to the heroes owned at that time.
    while (heroes.GetTotalLevel() < levels) {
      std::map<int32_t, int64_t> fragments{{100001, levels * 100}};
      std::vector<int32_t> ids;
      for (const HeroDbModel& hero : heroes.GetOwnedHeroes()) {
        ids.push_back(hero.CfgId);
        // Whole division: 265 levels give 33 fragments per hero, and fewer than 8 would give none.
        fragments[210000 + hero.CfgId] = levels / 8;
      }
      Give(fragments);
      Game().GetUtility<ApiEndPoint>()->HeroApi->OneClickUpgradeLevel(ids);
      Settle();
    }
    // Drops the events of the upgrades, which would otherwise turn up in the next After.
    told.clear();
  }
  /// The events until the server has answered.
  std::vector<std::string> After(const std::function<void()>& request) {
    // The list isn't cleared beforehand, so events that nobody has collected yet are returned as
    // well.
    request();
    Settle();
    return std::exchange(told, {});
  }

  static constexpr int32_t Bolt = 31101, Frost = 31201, Thunder = 31301;  // towers
  static constexpr int32_t Base = 100050, Dust = 100051, Crystal = 100052, Hammer = 100053, Rock = 100054;
  static constexpr int32_t FrostWall = 33001;
  static IDefensiveWallModel& Wall() { return *Game().GetModel<IDefensiveWallModel>(); }
  static IDefensiveWallSystem& Builder() { return *Game().GetSystem<IDefensiveWallSystem>(); }
  static IDefenseTowerModel& Towers() { return *Game().GetModel<IDefenseTowerModel>(); }
  static IDefenseTowerSystem& Engineer() { return *Game().GetSystem<IDefenseTowerSystem>(); }
};

}  // namespace App::Runtime::Modules
