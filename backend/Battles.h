#pragma once
#include "Call.h"

namespace Backend {

/// The battle of a mode that the player has entered last; a part of the mode's record. Only its result counts, and it
/// is rewarded once. An answer can get lost, though: whoever tells the same result again learns what he has won.
struct Battle {
  int32_t id = 0;     // of what is fought, as the mode counts
  int64_t since = 0;  // entered; 0: never
  bool isOver = false;
  std::map<int32_t, int64_t> won;  // what it has brought, by item

  void Begin(const Call& call, int32_t what) { *this = {.id = what, .since = call.now}; }
  /// Gives by `reward`, which also keeps what was reached; the second time it isn't called. Refuses a result of another
  /// battle, and one with more waves than fit into the time since the entry.
  void End(Call& call, int32_t what, int64_t waves, const std::function<void()>& reward);
};
BOOST_DESCRIBE_STRUCT(Battle, (), (id, since, isOver, won))

}  // namespace Backend
