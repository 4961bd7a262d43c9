#pragma once
#include <string>
#include <string_view>

namespace App::Runtime {

/// Words that players must not write. Upper and lower case count as the same.
struct ProfanityFilter {
  /// Replaces the list with these words, one on each line. Spaces count.
  static void Init(std::string_view words);
  /// Whether the text contains none of them, not even with the spaces within a word left out.
  static bool Test(std::string_view text);
  /// Replaces each character of a listed word with "*"; returns whether there was one.
  static bool Filter(std::string& text);
  /// Replaces digits with "*" from the `length`th in a row on, so that nobody leaves a telephone number.
  static std::string FilterContinueFigure(std::string_view text, int length);
};

}  // namespace App::Runtime
