#pragma once
#include <string>
#include <string_view>

namespace App::Runtime {

/// Escapes what players wrote, for texts with markup, so that their "<" doesn't begin a tag.
inline std::string EscapeMarkup(std::string_view text) {
  std::string escaped;
  for (char c : text) {
    escaped += c;
    if (c == '<') escaped += "\u2060";  // a joiner without width
  }
  return escaped;
}

}  // namespace App::Runtime
