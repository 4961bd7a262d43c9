/*
 * Writes numbers and fills placeholders in texts. FormatWith cuts a text into literal parts and
 * placeholders and has FormatArg::ToString write each value; that passes numbers to Number, which
 * picks a letter format, a digit pattern or the general form. These all write "." and ",". Only at
 * the end does WithMarks swap in the separators for players, and only while FormatWith has set
 * isShown on this thread.
 */
#include "engine/base/Format.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/NumberSeparators.h"
#include "engine/base/Numbers.h"
#include "engine/base/Utf8.h"

namespace Engine {
namespace {

// Works from the decimal point to the left, so that places still to be visited don't shift:
// "-1234567.89" becomes "-1234,567.89", then "-1,234,567.89".
std::string Group(std::string digits) {
  size_t start = !digits.empty() && digits[0] == '-' ? 1 : 0;
  size_t end = std::min(digits.find('.'), digits.size());
  for (size_t at = end; at > start + 3; at -= 3) digits.insert(at - 3, ",");
  return digits;
}

std::string Fixed(double value, int decimals) {
  std::string text = fmt::format("{:.{}f}", value, decimals);
  // A number that rounds to zero loses its sign.
  if (text[0] == '-' && text.find_first_not_of("-0.") == std::string::npos) text.erase(0, 1);
  return text;
}

std::string Special(double value) { return std::isnan(value) ? "NaN" : value > 0 ? "Infinity" : "-Infinity"; }

std::string General(double value, int digits) {
  if (!std::isfinite(value)) return Special(value);
  // Catches negative zero too, which would otherwise be written "-0".
  if (value == 0) return "0";
  std::string text = fmt::format("{:.{}g}", value, digits);
  // "1e+08" is written "1E+08".
  std::ranges::transform(text, text.begin(), [](char c) { return c == 'e' ? 'E' : c; });
  return text;
}

/// Patterns of digit placeholders: "0.00", "0.##", "#,##0", "00", with text around them.
std::string Custom(double value, std::string_view format) {
  // Number calls this only when the format has a "0" or "#", so both searches succeed. With
  // "#,##0.##", 1234.5 is first written "1234.50", then trimmed to "1234.5" and grouped to
  // "1,234.5".
  size_t first = format.find_first_of("0#"), last = format.find_last_of("0#");
  std::string_view prefix = format.substr(0, first), suffix = format.substr(last + 1);
  std::string_view pattern = format.substr(first, last + 1 - first);
  // The search above starts at a digit, so a leading point has landed in the prefix and is moved
  // back into the pattern.
  if (!prefix.empty() && prefix.back() == '.') {  // ".00"
    prefix.remove_suffix(1);
    pattern = format.substr(first - 1, last + 2 - first);
  }
  size_t dot = std::min(pattern.find('.'), pattern.size());
  std::string_view whole = pattern.substr(0, dot), part = pattern.substr(std::min(dot + 1, pattern.size()));
  auto places = std::ranges::count_if(part, [](char c) { return c == '0' || c == '#'; });
  // Decimals up to the last "0" are kept, those after it only if they aren't trailing zeros:
  // "0.0#" writes 2 as "2.0" and 1.25 as "1.25".
  size_t needed = part.find_last_of('0');
  needed = needed == std::string_view::npos ? 0 : needed + 1;
  if (suffix.find('%') != std::string_view::npos) value *= 100;
  std::string text = Fixed(value, static_cast<int>(places));
  // The sign is set aside so that zeros are padded behind it and the prefix follows it: "$00"
  // writes -5 as "-$05".
  bool negative = text[0] == '-';
  if (negative) text.erase(0, 1);
  size_t point = std::min(text.find('.'), text.size());
  while (text.size() > point + 1 + needed && text.back() == '0') text.pop_back();
  if (!text.empty() && text.back() == '.') text.pop_back();
  point = std::min(text.find('.'), text.size());
  size_t zeros = std::ranges::count(whole, '0');
  // Without a "0" before the point, a lone zero there is dropped: "#.##" writes 0.5 as ".5", and
  // "#" writes 0 as an empty text.
  if (zeros == 0 && text.compare(0, point, "0") == 0) {
    text.erase(0, 1);
    --point;
  }
  if (point < zeros) text.insert(0, zeros - point, '0');
  if (whole.find(',') != std::string_view::npos) text = Group(text);
  return (negative ? "-" : "") + std::string(prefix) + text + std::string(suffix);
}

// Tries a letter with an optional count first, then a digit pattern, and falls back to the general
// form. Infinities and NaN skip the formats, as they have no digits to arrange.
template <class T>
std::string Number(T value, std::string_view format) {
  constexpr bool integer = std::is_integral_v<T>;
  auto general = [&] {
    if constexpr (integer)
      return std::to_string(value);
    else
      return General(static_cast<double>(value), std::is_same_v<T, float> ? 7 : 15);
  };
  if (format.empty()) return general();
  if constexpr (!integer)
    if (!std::isfinite(value)) return Special(value);
  // Clearing this bit makes a small letter a capital. It garbles other characters, so the letter
  // test below looks at format[0] itself.
  char kind = static_cast<char>(format[0] & ~0x20);
  // -1 stands for a letter without a count: "F" then takes 2 decimals, while "F0" takes none.
  std::optional<int> count = format.size() == 1 ? std::optional<int>(-1) : ParseNumber<int>(format.substr(1));
  if (((format[0] >= 'A' && format[0] <= 'Z') || (format[0] >= 'a' && format[0] <= 'z')) && count && *count <= 99 &&
      *count >= -1) {
    int digits = *count;
    switch (kind) {
      case 'D':
        if constexpr (integer) {
          std::string text = std::to_string(value);
          size_t start = text[0] == '-' ? 1 : 0, length = text.size() - start;
          // Zeros go behind the sign and don't count it: "D4" writes -42 as "-0042".
          if (digits > 0 && length < static_cast<size_t>(digits)) text.insert(start, digits - length, '0');
          return text;
        }
        return general();
      case 'F':
        return Fixed(static_cast<double>(value), digits < 0 ? 2 : digits);
      case 'N':
        return Group(Fixed(static_cast<double>(value), digits < 0 ? 2 : digits));
      case 'P':
        return Group(Fixed(static_cast<double>(value) * 100, digits < 0 ? 2 : digits)) + "%";
      // Negative numbers show their two's complement. FormatArg widens signed integers to 64 bits,
      // so an int of -1 comes out as sixteen F's.
      case 'X':
        if constexpr (integer)
          return format[0] == 'X'
                     ? fmt::format("{:0{}X}", static_cast<std::make_unsigned_t<T>>(value), std::max(digits, 1))
                     : fmt::format("{:0{}x}", static_cast<std::make_unsigned_t<T>>(value), std::max(digits, 1));
        return general();
      default:
        return general();
    }
  }
  if (format.find_first_of("0#") == std::string_view::npos) return general();
  return Custom(static_cast<double>(value), format);
}

/// Set while a number is formatted for a text that players read.
thread_local bool isShown = false;

// Swaps in a single pass, so that marks which trade places aren't replaced twice: "1,234.5" can
// become "1.234,5".
std::string WithMarks(std::string number) {
  const NumberSeparators& marks = NumberSeparators::Shown();
  if (!isShown || (marks.decimals == "." && marks.groups == ",")) return number;
  std::string text;
  for (char c : number)
    if (c == '.')
      text += marks.decimals;
    else if (c == ',')
      text += marks.groups;
    else
      text += c;
  return text;
}

}  // namespace

// One set for the whole program, returned by reference so that it can be changed; later calls of
// FormatWith use the new marks.
NumberSeparators& NumberSeparators::Shown() {
  static NumberSeparators marks;
  return marks;
}

std::string FormatArg::ToString(std::string_view format) const {
  return std::visit(
      [&](const auto& value) -> std::string {
        // Text ignores its format and keeps its own points and commas.
        if constexpr (std::is_same_v<std::decay_t<decltype(value)>, std::string_view>)
          return std::string(value);
        else
          return WithMarks(Number(value, format));
      },
      value_);
}

// "{0,6:F1}" splits into index 0, width 6 and format "F1", so 2.5 is written as "2.5" after three
// spaces. A negative width puts the spaces behind the value.
std::string FormatWith(std::string_view format, std::span<const FormatArg> args) {
  std::string text;
  text.reserve(format.size() + args.size() * 8);
  while (!format.empty()) {
    size_t brace = format.find_first_of("{}");
    text += format.substr(0, brace);
    if (brace == std::string_view::npos) break;
    format.remove_prefix(brace);
    if (format.size() > 1 && format[1] == format[0]) {
      text += format[0];
      format.remove_prefix(2);
      continue;
    }
    // A single "}" or a "{" that is never closed is copied as it is, and the scan goes on behind
    // it.
    size_t end = format[0] == '{' ? format.find('}') : std::string_view::npos;
    if (end == std::string_view::npos) {
      text += format[0];
      format.remove_prefix(1);
      continue;
    }
    std::string_view inside = format.substr(1, end - 1);
    // The colon is looked for first, so that the comma in "{0:#,##0}" belongs to the format and
    // isn't taken for a width.
    size_t colon = std::min(inside.find(':'), inside.size());
    std::string_view index = inside.substr(0, colon), width;
    if (size_t comma = index.find(','); comma != std::string_view::npos) {
      width = index.substr(comma + 1);
      index = index.substr(0, comma);
    }
    auto number = ParseNumber<uint32_t>(index);
    auto columns = width.empty() ? std::optional<int>(0) : ParseNumber<int>(width);
    if (number && columns && *number < args.size() && *columns > -1000 && *columns < 1000) {
      isShown = true;
      std::string value = args[*number].ToString(inside.substr(std::min(colon + 1, inside.size())));
      isShown = false;
      // A value longer than its width is kept whole.
      size_t length = Utf8::Length(value), wanted = static_cast<size_t>(std::abs(*columns));
      std::string space(wanted > length ? wanted - length : 0, ' ');
      text += *columns < 0 ? value + space : space + value;
    } else {
      text += format.substr(0, end + 1);
    }
    format.remove_prefix(end + 1);
  }
  return text;
}

}  // namespace Engine
