#pragma once
#include <string>
#include <string_view>

namespace App::Runtime {

/// What players wrote, for texts with markup: a "<" of theirs begins no tag.
inline std::string EscapeMarkup(std::string_view text) {
  std::string escaped;
  for (char c : text) {
    escaped += c;
    if (c == '<') escaped += "\u2060";  // has no width
  }
  return escaped;
}

}  // namespace App::Runtime
