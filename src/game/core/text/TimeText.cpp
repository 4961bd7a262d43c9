/*
 * Turns time spans and moments into text in the player's language. The functions for seconds and
 * for remaining time both end in FormatTimeDifference, which does the wording.
 */
#include "game/core/text/TimeText.h"

#include <fmt/format.h>

#include "engine/base/Format.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime {

std::string FormatTimeDifference(Kestrel::Core::Utils::TimeSpan span) {
  std::string text;
  // Zero and negative parts are skipped, and a space goes only before a part that follows another:
  // 86700 seconds give "1天 5分".
  auto add = [&](int64_t value, std::string_view unit) {
    if (value > 0) text += fmt::format("{}{}{}", text.empty() ? "" : " ", value, LocalModel::SwitchLanguage(unit));
  };
  add(span.Days(), "天");
  add(span.Hours(), "时");
  add(span.Minutes(), "分");
  add(span.Seconds(), "秒");
  return text;
}

std::string FormatTimeFromSeconds(int64_t totalSeconds) {
  return FormatTimeDifference(Kestrel::Core::Utils::TimeSpan::FromSeconds(static_cast<double>(totalSeconds)));
}

std::string FormatTimeRemaining(int64_t endTimeStamp) {
  return FormatTimeFromSeconds(endTimeStamp - Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds());
}

std::string MomentText(std::string_view words, const Kestrel::Core::Utils::DateTime& time) {
  auto two = [](int value) { return fmt::format("{:02}", value); };
  // The order of the arguments fixes the placeholders: {0} is the year, so a text that starts at
  // {1} leaves it out.
  return Engine::Format(LocalModel::SwitchLanguage(words), time.Year(), two(time.Month()), two(time.Day()),
                        two(time.Hour()), two(time.Minute()));
}

}  // namespace App::Runtime
