#include "modes/Battles.h"

#include "Backend.h"
#include "Players.h"
#include "game/items.pb.h"

namespace Backend {

namespace {

/// Whether this many waves could be fought in this time: even the fastest player needs longer at the highest speed. The
/// first wave comes at once.
bool Fits(int64_t waves, int64_t seconds) {
  constexpr int64_t shortestWave = 2;
  return seconds < 0 || waves - 1 <= (seconds + 1) / shortestWave;  // negative: the clock was set back meanwhile
}

}  // namespace

void Battle::End(Call& call, int32_t what, int64_t waves, const std::function<void()>& reward) {
  if (!since || id != what) throw Refusal("这场战斗已经结算");
  if (isOver) return call.Remind(won);
  // Developers may run battles at any speed.
  if (!call.options.developer && !Fits(waves, call.now - since)) throw Refusal("数据错误");
  isOver = true;
  reward();
  if (const auto* given = call.Replied<App::Protobuf::CommonReward>())
    for (const auto& item : given->items()) won[item.id()] += item.num();
}

void Battle::PayTicket(Call& call, const Cfg::item::Simple& ticket) const {
  if (StartOfDay(since) == StartOfDay(call.now)) call.Pay({ticket});
}

}  // namespace Backend
