/*
 * Fixture for tests of the poker hall: it registers a stub hero model along with the poker,
 * leaderboard and battle features, then puts a player with chapter 4 passed into the game.
 */
#pragma once
#include "../PlayerTest.h"
#include "../heroes/NoHeroes.h"
#include "battle/cards/JokerSystem.h"
#include "features/poker/PokerDungeonModel.h"
#include "features/poker/PokerDungeonSystem.h"
#include "features/poker/cards/BlackjackSystem.h"
#include "features/social/leaderboard/LeaderboardModel.h"
#include "features/social/leaderboard/LeaderboardSystem.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"

namespace App::Runtime::Modules {

/// A player who may enter the poker hall, on the first of two days: the day of blackjack.
struct PokerTest : PlayerTest {
  // The stub answers the question of the total level with a constant, so no heroes have to be
  // given first.
  struct Heroes : Brook::Runtime::AbstractModel, NoHeroModel {
    int32_t GetTotalLevel() const override { return 500; }
  };
  static void AddStrongHeroes(GameParts& game) { game.Model<IHeroModel, Heroes>(); }
  PokerTest() : PlayerTest({AddStrongHeroes, AddPokerHall, AddLeaderboards, AddBattle}) {
    // The clock is set before Enter(), so that the player already enters on this Saturday.
    now = Noon(2030, 1, 12);  // a Saturday
    Enter();
    PassChapter(4);
  }

  static constexpr int32_t Gems = 100002, Chips = 100003, Ticket = 100077;
  static IPokerDungeonSystem& Hall() { return *Game().GetSystem<IPokerDungeonSystem>(); }
  static const PokerHallState& State() { return Game().GetModel<IPokerDungeonModel>()->State(); }
};

}  // namespace App::Runtime::Modules
