/*
 * Adds, compares, writes and reads numbers that may be far beyond a double, kept as a mantissa and
 * a power of ten. The constructor brings the size of a finite, nonzero mantissa into the range
 * from 1 to below 10, and the other functions rely on that. Writing and reading share one unit
 * list, so its order decides what a unit means.
 */
#include "framework/base/utils/BigNumber.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "framework/base/extensions/TextExtension.h"

namespace Kestrel::Extension {
namespace {

/// The unit at place i stands for 10^(3 + 3i).
const std::vector<std::string>& Units() {
  static const std::vector<std::string> units = [] {
    // After `T` come `aa` for 10^15 up to `zz`, then `Aa`.
    std::vector<std::string> all{"K", "M", "B", "T"};
    for (size_t length = 2; length <= 4; ++length)
      for (size_t capitals = 0; capitals <= length; ++capitals)
        for (char letter = 'a'; letter <= 'z'; ++letter)
          all.push_back(std::string(capitals, static_cast<char>(letter - 'a' + 'A')) +
                        std::string(length - capitals, letter));
    return all;
  }();
  return units;
}

}  // namespace

BigNumber::BigNumber(double mantissa, int64_t exponent) : mantissa_(mantissa), exponent_(exponent) {
  if (mantissa == 0 || !std::isfinite(mantissa)) {
    exponent_ = 0;
    return;
  }
  // For 1234 the shift is 3: dividing by 10 and then by 100 gives 1.234, and the exponent grows by
  // 3.
  auto shift = static_cast<int>(std::floor(std::log10(std::abs(mantissa))));
  // In two steps, since the smallest doubles would need more than the largest power of ten.
  mantissa_ = mantissa / std::pow(10.0, shift / 2) / std::pow(10.0, shift - shift / 2);
  exponent_ += shift;
  // The logarithm may have been rounded across a power of ten.
  if (std::abs(mantissa_) >= 10) {
    mantissa_ /= 10;
    ++exponent_;
  } else if (std::abs(mantissa_) < 1) {
    mantissa_ *= 10;
    --exponent_;
  }
}

BigNumber::operator double() const { return mantissa_ * std::pow(10.0, static_cast<double>(exponent_)); }

std::string BigNumber::ToString() const {
  if (exponent_ < 17 || !std::isfinite(mantissa_)) return Engine::Format("{0:F0}", static_cast<double>(*this));
  std::string digits = Engine::FormatArg(mantissa_).ToString();
  std::erase(digits, '.');
  // Pads to full length: 1.5 at exponent 20 becomes `15` and 19 zeros. A minus sign needs one
  // place more.
  digits.resize(exponent_ + 1 + (mantissa_ < 0), '0');
  return digits;
}

BigNumber operator+(const BigNumber& a, const BigNumber& b) {
  if (a.mantissa_ == 0) return b;
  if (b.mantissa_ == 0) return a;
  if (a.exponent_ < b.exponent_) return b + a;
  // The larger exponent is first, so the power cannot overflow. 9 and 2 at exponent 3 give 11,
  // which the constructor turns into 1.1 at exponent 4.
  return {a.mantissa_ + b.mantissa_ * std::pow(10.0, static_cast<double>(b.exponent_ - a.exponent_)), a.exponent_};
}

std::partial_ordering BigNumber::operator<=>(const BigNumber& other) const {
  bool comparable = mantissa_ * other.mantissa_ > 0 && std::isfinite(mantissa_) && std::isfinite(other.mantissa_);
  if (!comparable || exponent_ == other.exponent_) return mantissa_ <=> other.mantissa_;
  // Among negative numbers, the one with the larger exponent is less.
  return (exponent_ < other.exponent_) == (mantissa_ > 0) ? std::partial_ordering::less
                                                          : std::partial_ordering::greater;
}

std::string ToHumanReadable(const BigNumber& number, int64_t largestUnit) {
  // 1.25 at exponent 4 has unit 3 and index 0, which gives `12.50K`; exponents below 3 get a
  // negative index and are written out.
  int64_t unit = std::min(largestUnit, number.Exponent() / 3 * 3), index = unit / 3 - 1;
  if (index < 0 || index >= std::ssize(Units())) return number.ToString();
  double value = number.Mantissa() * std::pow(10.0, static_cast<double>(number.Exponent() - unit));
  bool whole = std::abs(value - std::round(value)) < 1e-9;
  return Engine::Format(whole ? "{0:F0}{1}" : "{0:F2}{1}", value, Units()[index]);
}

BigNumber ToBigNumber(std::string_view text) {
  text = Core::Extensions::Trim(text);
  size_t end = std::min(text.find_first_not_of("+-.0123456789"), text.size());
  auto unit = std::ranges::find(Units(), text.substr(end));
  auto number = Engine::ParseNumber<double>(unit == Units().end() ? text : text.substr(0, end));
  // `2.5M` finds its unit at place 1, so the exponent passed is 6.
  if (number) return unit == Units().end() ? *number : BigNumber(*number, 3 * (unit - Units().begin() + 1));
  if (unit != Units().end()) throw Engine::ArgumentError("There is no number before the unit: " + std::string(text));
  Engine::Log::Error("{} -> is not a number", text);
  return 0;
}

}  // namespace Kestrel::Extension
