/*
 * Looks once a second, in real time, whether the settlement is due, and starts a request if no
 * other is running.
 */
#include "game/core/schedule/SettlementPoll.h"

#include "framework/base/utils/TimeUtil.h"

namespace App::Runtime::Modules {

void SettlementPoll::Start(std::function<int64_t()> due, std::function<Engine::Task<>()> ask) {
  constexpr int pause = 60;
  auto look = [this, due = std::move(due), ask = std::move(ask)] {
    if (wait_ > 0) --wait_;
    int64_t time = due();
    if (wait_ > 0 || time <= 0) return;
    if (Kestrel::Core::Utils::TimeUtil::CurrentUnixTime() <= static_cast<double>(time)) return;
    auto turn = asking_.Take();
    if (!turn) return;
    // Counted down by one per look: after a request, the 60th look reaches 0 and may ask again.
    wait_ = pause;
    Engine::Start([turn, ask]() -> Engine::Task<> { co_await ask(); }).Forget();
  };
  timer_.Cancel();
  timer_ = Engine::StartTimer(1, std::move(look), {.mode = Engine::TimeMode::Real, .loop = true});
}

}  // namespace App::Runtime::Modules
