#pragma once
#include <string>
#include <string_view>

namespace App::Runtime {

/// Words that players must not write. Upper and lower case count as the same.
struct ProfanityFilter {
  /// One word a line, in place of the words before. They are taken as they stand, spaces included.
  static void Init(std::string_view words);
  /// Whether the text is free of all of them, also where a word of several parts is written together.
  static bool Test(std::string_view text);
  /// Puts a "*" for each character of a listed word; true when there was one.
  static bool Filter(std::string& text);
  /// Puts a "*" for each digit from the `length`th of a row on, so that nobody leaves a telephone number.
  static std::string FilterContinueFigure(std::string_view text, int length);
};

}  // namespace App::Runtime
