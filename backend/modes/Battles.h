#pragma once
#include "Call.h"

namespace Backend {

/// The latest battle that the player has entered in a mode; part of the mode's record. Only its result is accepted, and
/// rewarded once. A client that has missed the answer may send the result again, and is shown the same rewards.
struct Battle {
  int32_t id = 0;     // identifies what is fought, in a way that depends on the mode
  int64_t since = 0;  // when it was entered; 0: never
  bool isOver = false;
  std::map<int32_t, int64_t> won;  // the rewards, by item

  void Begin(const Call& call, int32_t what) { *this = {.id = what, .since = call.now}; }
  /// Ends the battle. `reward` gives the rewards and stores what was reached; it isn't called for a repeated result.
  /// Refuses results of other battles, and those with more waves than are possible since the battle was entered.
  void End(Call& call, int32_t what, int64_t waves, const std::function<void()>& reward);
  /// For `reward`, in modes that take the ticket at the end. Nothing is taken after midnight: the new day has replaced
  /// the ticket that the player had when he entered.
  void PayTicket(Call& call, const Cfg::item::Simple& ticket) const;
};
BOOST_DESCRIBE_STRUCT(Battle, (), (id, since, isOver, won))

}  // namespace Backend
