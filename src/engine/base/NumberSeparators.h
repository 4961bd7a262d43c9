#pragma once
#include <string_view>

namespace Engine {

/// The decimal and group marks in numbers that `Format` puts into texts: "1,234.5" until the player's language has
/// others. What is written for files and servers (`FormatArg::ToString`, fmt) never changes.
struct NumberSeparators {
  std::string_view decimals = ".", groups = ",";

  static NumberSeparators& Shown();
};

}  // namespace Engine
