/*
 * Turns one field of a schedule into the set of numbers it allows. The constructor cuts the text
 * at commas and hands each piece to Parse, which works out a first value, a last value and a step,
 * then adds what they cover to both the list and the bit mask. Next answers from the mask alone,
 * without searching the list.
 */
#include "framework/services/cron/CronEntry.h"

#include <bit>

#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"
#include "framework/base/extensions/TextExtension.h"

namespace Kestrel::Core::Cron {
namespace {

using Engine::Error;
using Extensions::Trim;

int ReadNumber(std::string_view number, std::string_view entry) {
  if (auto value = Engine::ParseNumber<int>(Trim(number))) return *value;
  throw Error("Found unexpected character. entry=" + std::string(entry));
}

/// The text before the separator, and the text between it and the next one, which may be missing.
std::pair<std::string_view, std::string_view> Split(std::string_view text, char separator) {
  size_t at = text.find(separator);
  if (at == std::string_view::npos) return {text, {}};
  std::string_view rest = text.substr(at + 1);
  return {text.substr(0, at), rest.substr(0, rest.find(separator))};
}

}  // namespace

CronEntry::CronEntry(std::string expression, int minValue, int maxValue)
    : expression_(std::move(expression)), minValue_(minValue), maxValue_(maxValue) {
  if (expression_.empty()) throw Error("Expression cannot be null or empty.");
  bool list = expression_.find(',') != std::string::npos;
  std::string_view rest = expression_;
  // A trailing comma, as in "5,", leaves an empty rest for one more round; Parse throws on it
  // before the subtraction from a size of 0 could wrap.
  for (size_t comma = 0; comma != std::string_view::npos; rest.remove_prefix(std::min(comma, rest.size() - 1) + 1)) {
    comma = rest.find(',');
    std::string_view entry = rest.substr(0, comma);
    Parse(list ? Trim(entry) : entry, minValue, maxValue);
  }
}

void CronEntry::Parse(std::string_view entry, int minValue, int maxValue) {
  int first = minValue, last = maxValue, step = 1;
  bool stepped = entry.find('/') != std::string_view::npos;
  auto [values, interval] = Split(entry, '/');
  if (values.empty()) throw Error("Entry is empty.");
  if (stepped && (step = ReadNumber(interval, values)) <= 0) throw Error("Interval out of bounds.");

  if (values.find('-') != std::string_view::npos) {
    auto [from, to] = Split(values, '-');
    if ((first = ReadNumber(from, values)) < minValue) throw Error("Minimum value less than expected.");
    if ((last = ReadNumber(to, values)) > maxValue) throw Error("Maximum value greater than expected.");
    if (last < first) throw Error("Maximum value less than minimum value.");
  } else if (values != "*") {
    first = ReadNumber(values, values);
    if (first < minValue) throw Error("Value is less than minimum expected.");
    if (first > maxValue) throw Error("Value is greater than maximum expected.");
    // With a step, a single value is just the start: "5/15" in 0 to 59 gives 5, 20, 35 and 50.
    if (!stepped) last = first;
  }
  // Counting in 64 bits keeps a huge step from overflowing when it is added to the last match.
  for (int64_t value = first; value <= last; value += step) {
    if (!Has(static_cast<int>(value))) values_.push_back(static_cast<int>(value));
    mask_ |= 1ull << value;
  }
}

int CronEntry::Next(int start) const {
  // Shifting right and back clears the bits below start: with 0, 15, 30 and 45 set, Next(16) finds
  // 30. A shift by 64 would be undefined, hence the test. A start below 0 is not allowed either.
  uint64_t left = start < 64 ? mask_ >> start << start : 0;
  return left ? std::countr_zero(left) : RolledOver;
}

}  // namespace Kestrel::Core::Cron
