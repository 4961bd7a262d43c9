#pragma once
#include <string>

#include "framework/base/utils/DateTime.h"

namespace App::Runtime {

/// "1天 5分" in the player's language, without parts that are 0. Empty for less than a second.
std::string FormatTimeDifference(Kestrel::Core::Utils::TimeSpan span);
std::string FormatTimeFromSeconds(int64_t totalSeconds);
/// The same for the time until a Unix time.
std::string FormatTimeRemaining(int64_t endTimeStamp);

/// A moment, formatted by a text with placeholders for year, month, day, hour and minute: "{1}月{2}日{3}:{4}". All but
/// the year have two digits.
std::string MomentText(std::string_view words, const Kestrel::Core::Utils::DateTime& time);

}  // namespace App::Runtime
