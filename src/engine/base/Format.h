#pragma once
#include <cstdint>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

/// One value to be put into a text.
class FormatArg {
 public:
  FormatArg(std::string_view text) : value_(text) {}                             // NOLINT: every argument becomes one
  FormatArg(const std::string& text) : value_(std::string_view(text)) {}         // NOLINT
  FormatArg(const char* text) : value_(std::string_view(text ? text : "")) {}    // NOLINT
  FormatArg(bool value) : value_(std::string_view(value ? "True" : "False")) {}  // NOLINT
  template <class T>
    requires(std::is_integral_v<T> || std::is_enum_v<T>)
  FormatArg(T value) {  // NOLINT
    if constexpr (std::is_same_v<T, uint64_t>)
      value_ = value;
    else
      value_ = static_cast<int64_t>(value);
  }
  FormatArg(float value) : value_(value) {}   // NOLINT
  FormatArg(double value) : value_(value) {}  // NOLINT

  /// With a format such as "D2", "F1", "N0", "X4", "P0", "0.00", "0.##", "#,##0" or none (general form: up to 7
  /// significant digits for a float, 15 for a double). Always "." for decimals and "," for groups. A format that is not
  /// understood counts as none.
  std::string ToString(std::string_view format = {}) const;

 private:
  std::variant<std::string_view, int64_t, uint64_t, float, double> value_;
};

/// Fills "{0}", "{1:D2}", "{0,8}" … in a text that usually comes from a table or template. "{{" and "}}" stand for the
/// braces. Never throws: a placeholder that is malformed or has no argument stays as it is written.
std::string FormatWith(std::string_view format, std::span<const FormatArg> args);

template <class... Args>
std::string Format(std::string_view format, const Args&... args) {
  if constexpr (sizeof...(Args) == 0) {
    return FormatWith(format, {});
  } else {
    const FormatArg list[] = {FormatArg(args)...};
    return FormatWith(format, list);
  }
}

}  // namespace Engine
