#pragma once
#include <compare>
#include <cstdint>
#include <limits>
#include <string>
#include <string_view>

namespace Kestrel::Extension {

/// A number that may lie far beyond the range of a double: mantissa × 10^exponent, the mantissa from 1 up to 10 (or 0).
class BigNumber {
 public:
  BigNumber(double value = 0) : BigNumber(value, 0) {}  // NOLINT: every number is one
  BigNumber(double mantissa, int64_t exponent);

  double Mantissa() const { return mantissa_; }
  int64_t Exponent() const { return exponent_; }
  explicit operator double() const;
  /// The whole number in digits.
  std::string ToString() const;

  friend BigNumber operator+(const BigNumber& a, const BigNumber& b);
  friend BigNumber operator/(const BigNumber& a, const BigNumber& b) {
    return {a.mantissa_ / b.mantissa_, a.exponent_ - b.exponent_};
  }
  BigNumber& operator+=(const BigNumber& other) { return *this = *this + other; }
  std::partial_ordering operator<=>(const BigNumber& other) const;
  bool operator==(const BigNumber& other) const = default;

 private:
  double mantissa_;
  int64_t exponent_;
};

/// "999", "1.50K", "12aa": at most two decimals and a unit for every third power of ten, K, M, B, T, aa … zz, Aa … up
/// to ZZZZ (10^948). With `largestUnit` 9 nothing is written in units above B.
std::string ToHumanReadable(const BigNumber& number, int64_t largestUnit = std::numeric_limits<int64_t>::max());

/// Reads such a text back. Anything else is logged and gives 0, but a unit alone throws `ArgumentError`.
BigNumber ToBigNumber(std::string_view text);

}  // namespace Kestrel::Extension
