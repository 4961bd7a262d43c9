/*
 * Rounds numbers and writes durations as text. The pattern with days is checked first, then loses
 * the parts that are not wanted, and is filled in last.
 */
#include "framework/base/extensions/NumberExtension.h"

#include <fmt/format.h>

#include <cmath>

#include "engine/base/Format.h"

namespace Brook {
namespace {

/// Takes out a placeholder and the unit behind it.
void RemovePart(std::string& format, std::string_view placeholder) {
  // The placeholder must be there. The unit reaches to the next digit or brace, or to the end:
  // taking "{0}" from "{0}D {1}H" leaves "{1}H".
  size_t start = format.find(placeholder), end = format.find_first_of("0123456789{}", start + placeholder.size());
  format.erase(start, std::min(end, format.size()) - start);
}

}  // namespace

double Round(double value, int digits) {
  double scale = std::pow(10.0, digits), scaled = value * scale;
  // A product that is infinite or not a number would spoil the result, so the value returns
  // unrounded.
  return std::isfinite(scaled) ? std::nearbyint(scaled) / scale : value;
}

std::string ToCountdownTime(int64_t seconds, bool autoHideHour) {
  if (seconds < 0) return "00:00:00";
  int64_t hours = seconds / 3600, minutes = seconds / 60 % 60;
  if (autoHideHour && hours == 0) return fmt::format("{:02}:{:02}", minutes, seconds % 60);
  return fmt::format("{:02}:{:02}:{:02}", hours, minutes, seconds % 60);
}

std::string ToCountdownTimeWithDay(int64_t seconds, std::string_view format, bool isShowSeconds) {
  int64_t days = seconds / 86400, hours = seconds / 3600 % 24, minutes = seconds / 60 % 60, rest = seconds % 60;
  bool hasDays = seconds >= 86400;
  std::string text(format);
  if (!IsValidCountdownFormat(format)) {
    text = "{0}D {1}H{2}M{3}S";
    // Zero seconds vanish from the built-in pattern alone: 3600 gives "1H0M".
    isShowSeconds = isShowSeconds && rest > 0;
  }
  if (!hasDays) RemovePart(text, "{0}");
  if (!isShowSeconds) RemovePart(text, "{3}");
  return Engine::Format(text, days, hours, minutes, rest);
}

bool IsValidCountdownFormat(std::string_view format) {
  for (std::string_view part : {"{0}", "{1}", "{2}", "{3}"})
    if (format.find(part) == format.npos) return false;
  return true;
}

}  // namespace Brook
