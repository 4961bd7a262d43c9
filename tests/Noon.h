#pragma once
#include <cstdint>
#include <ctime>

/// Where tests begin: they are the same on every day, and no hour ends while they run.
inline int64_t Noon(int year, int month, int day) {
  std::tm noon{.tm_hour = 12, .tm_mday = day, .tm_mon = month - 1, .tm_year = year - 1900, .tm_isdst = -1};
  return std::mktime(&noon);
}

/// A clock that runs, for whoever lives in real time. It begins on a Monday.
inline int64_t SinceNoon() {
  static const std::time_t begin = std::time(nullptr);
  return Noon(2026, 5, 4) + std::time(nullptr) - begin;
}
