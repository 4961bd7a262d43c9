#pragma once
#include <string_view>

#include "framework/base/utils/DateTime.h"

/// The week of the endless trials, by local times: each Sunday it is settled from 23:00 to 23:20.
namespace App::Runtime::Modules {

using Kestrel::Core::Utils::DateTime;

/// That hour of the next Sunday, or of today if it is one. `isNextWeek` leaves today out.
DateTime GetNextSunday(const DateTime& now, int hour, int minute, bool isNextWeek = false);
/// Nobody may enter meanwhile.
bool IsSettling(const DateTime& now);

/// What the trials' screen counts down to.
struct SettlementCountdown {
  std::string_view Title;
  Kestrel::Core::Utils::TimeSpan Left;
};
SettlementCountdown GetSettlementCountdown(const DateTime& now);

}  // namespace App::Runtime::Modules
