#pragma once
#include <cstdint>
#include <ctime>

/// The time at which tests start: they run the same on every day, and no hour ends meanwhile.
inline int64_t Noon(int year, int month, int day) {
  std::tm noon{.tm_hour = 12, .tm_mday = day, .tm_mon = month - 1, .tm_year = year - 1900, .tm_isdst = -1};
  return std::mktime(&noon);
}

/// A running clock, for tests in real time. It starts on a Monday.
inline int64_t SinceNoon() {
  static const std::time_t begin = std::time(nullptr);
  return Noon(2026, 5, 4) + std::time(nullptr) - begin;
}
