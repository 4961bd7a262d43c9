#pragma once
#include "../PlayerTest.h"
#include "framework/base/utils/TimeUtil.h"

namespace App::Runtime::Modules {

/// A player of a mode. Battles aren't fought here: the test decides how they end.
struct DungeonTest : PlayerTest {
  using PlayerTest::PlayerTest;
  /// Reports the end of a battle. Returns whether the player may leave.
  bool Finish(bool isWon, int process, float wall) {
    auto& rewards = *battles.back().DropDataProvider;
    return Answered(rewards.GetReward(battles.back().ExtraData, isWon, false, process, wall, 0));
  }
  /// Sets the server's clock, and with its next answer the client's, to this time of the next such day: 1 is Monday.
  void GoTo(int weekday, double hour = 12) {
    auto day = Kestrel::Core::Utils::TimeUtil::ToLocalDateTime(static_cast<double>(now.load())).Date().AddDays(1);
    while ((day.DayOfWeek() + 6) % 7 + 1 != weekday) day = day.AddDays(1);
    now = static_cast<int64_t>(day.AddSeconds(3600 * hour).ToUnixTime());
    Settle();
  }
};

}  // namespace App::Runtime::Modules
