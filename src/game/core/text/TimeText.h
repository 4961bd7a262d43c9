#pragma once
#include <string>

#include "framework/base/utils/DateTime.h"

namespace App::Runtime {

/// "1天 5分" in the player's language: what is 0 is left out. Empty for less than a second.
std::string FormatTimeDifference(Kestrel::Core::Utils::TimeSpan span);
std::string FormatTimeFromSeconds(int64_t totalSeconds);
/// Until a Unix time.
std::string FormatTimeRemaining(int64_t endTimeStamp);

/// A moment, by a text with places for year, month, day, hour and minute: "{1}月{2}日{3}:{4}". All but the year have
/// two digits.
std::string MomentText(std::string_view words, const Kestrel::Core::Utils::DateTime& time);

}  // namespace App::Runtime
