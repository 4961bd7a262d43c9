#pragma once
#include <fmt/format.h>

#include <string>
#include <string_view>

namespace App::Runtime {

/// The color is a name, or begins with "#".
inline std::string InColor(std::string_view color, std::string_view text) {
  return fmt::format("<color={}>{}</color>", color, text);
}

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
