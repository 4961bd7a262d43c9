/*
 * Keeps a label in step with the clock. Forward and Backward differ only in the function they hand
 * to Count, which stores it and ticks at once; each tick writes the text and, until the end,
 * starts the timer for the next.
 */
#include "ui/kit/Countdown.h"

#include "framework/base/extensions/NumberExtension.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/text/Text.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

void Countdown::Forward(int64_t start, int64_t end, std::function<void()> onEnd) {
  // Stops growing at the end: from 100 to 160, a tick at 170 still writes 60 seconds.
  Count(end, [this, start, end](int64_t now) { return Write(std::min(now, end) - start, false); }, std::move(onEnd));
}

void Countdown::Backward(int64_t end, std::function<void()> onEnd, bool hideHours) {
  Count(end, [this, end, hideHours](int64_t now) { return Write(end - now, hideHours); }, std::move(onEnd));
}

std::string Countdown::Write(int64_t seconds, bool hideHours) const {
  seconds = std::max<int64_t>(seconds, 0);
  // Each part is what the larger ones leave over: 1 day, 2 hours, 3 minutes and 4 seconds give 1,
  // 2 and 3.
  if (!Format.empty())
    return Text(Format, seconds / Rules::Day, seconds / Rules::Hour % 24, seconds / Rules::Minute % 60);
  if (!IsChinese) return Brook::ToCountdownTime(seconds, hideHours);
  return Brook::ToCountdownTimeWithDay(seconds, Text("{0}d {1}h {2}m {3}s"), IsShowSeconds);
}

void Countdown::Count(int64_t end, std::function<std::string(int64_t)> write, std::function<void()> onEnd) {
  timer_.Cancel();
  end_ = end;
  write_ = std::move(write);
  onEnd_ = std::move(onEnd);
  Tick();
}

void Countdown::Tick() {
  double time = Kestrel::Core::Utils::TimeUtil::CurrentUnixTime();
  auto now = static_cast<int64_t>(std::floor(time));
  Label().text = write_(now);
  if (now < end_) {
    // Waits only for the rest of the current second, so delays don't add up: at 100.25 it is 0.75,
    // and the next tick is due at 101.
    timer_ = Engine::StartTimer(static_cast<double>(now) + 1 - time, [this] { Tick(); },
                                {.mode = Engine::TimeMode::Real, .owner = this});
  } else if (auto onEnd = std::exchange(onEnd_, {})) {
    // `onEnd_` was emptied before this call, so the action runs once and may itself start a new
    // count.
    onEnd();
  }
}

Engine::Text& Countdown::Label() {
  if (!txtCountdown) txtCountdown = Object().GetOrAdd<Engine::Text>();
  return *txtCountdown;
}

}  // namespace App::Runtime::View
