#pragma once
#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>

namespace Brook {

/// Rounds to `digits` decimals; halves go to the even neighbour.
double Round(double value, int digits);

/// "01:02:05", with as many hours as it takes. With `autoHideHour` less than an hour is "02:05". Less than nothing is
/// "00:00:00".
std::string ToCountdownTime(int64_t seconds, bool autoHideHour = false);

/// "1D 1H1M1S"; without days below one day, and without seconds when there are none. Less than nothing has negative
/// parts.
std::string ToCountdownTimeWithDay(int64_t seconds, std::same_as<bool> auto isShowSeconds);
/// Uses a pattern such as "{0}天{1}时{2}分{3}秒". Zero days and unwanted seconds are left out, together with the unit
/// behind them. A pattern that lacks one of the four counts as none.
std::string ToCountdownTimeWithDay(int64_t seconds, std::string_view format = {}, bool isShowSeconds = true);
/// Whether it has a place for days, hours, minutes and seconds.
bool IsValidCountdownFormat(std::string_view format);

std::string ToCountdownTimeWithDay(int64_t seconds, std::same_as<bool> auto isShowSeconds) {
  return ToCountdownTimeWithDay(seconds, std::string_view(), isShowSeconds);
}

}  // namespace Brook
