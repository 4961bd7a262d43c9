#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Kestrel::Core::Cron {

/// One field of a schedule: "*", "5", "1-5", each with "/step" behind it if wanted, or several of them with ","
/// between.
class CronEntry {
 public:
  /// Throws `Engine::Error` for a text that is malformed or outside the range, which may extend to 63.
  CronEntry(std::string expression, int minValue, int maxValue);

  const std::string& Expression() const { return expression_; }
  /// Each value once, in the order in which the field names them.
  const std::vector<int>& Values() const { return values_; }
  int First() const { return values_.front(); }
  int MinValue() const { return minValue_; }
  int MaxValue() const { return maxValue_; }
  bool Has(int value) const { return mask_ >> value & 1; }

  static constexpr int RolledOver = -1;
  /// The smallest value from `start` on, or `RolledOver`.
  int Next(int start) const;

 private:
  void Parse(std::string_view entry, int minValue, int maxValue);

  std::string expression_;
  std::vector<int> values_;
  uint64_t mask_ = 0;
  int minValue_, maxValue_;
};

}  // namespace Kestrel::Core::Cron
