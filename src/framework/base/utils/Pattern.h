#pragma once
#include <memory>
#include <optional>
#include <string_view>
#include <utility>

namespace Kestrel::Core::Utils {

/// A compiled regular expression, with support for look-behind.
class Pattern {
 public:
  /// What counts as a letter for "\w" and "\b".
  enum class Letters { Ascii, Unicode };

  /// Throws `ArgumentError` when it is broken.
  explicit Pattern(std::string_view text, Letters letters = Letters::Ascii);
  /// Start and end of the first match at or after `from` that isn't empty.
  std::optional<std::pair<size_t, size_t>> Find(std::string_view text, size_t from = 0) const;

 private:
  std::shared_ptr<void> code_;
};

}  // namespace Kestrel::Core::Utils
