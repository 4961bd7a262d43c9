#pragma once
#include <algorithm>

#include "engine/base/Utf8.h"

/// How long a name is: the client warns players before the server would refuse it.
namespace Rules {

/// In columns: 2 for each Chinese, Japanese or Korean character, 4 for one beyond the basic plane, 1 for any other.
inline int32_t Columns(std::string_view text) {
  int32_t columns = 0;
  while (!text.empty()) {
    char32_t code = Engine::Utf8::Next(text);
    columns += code > 0xFFFF ? 4 : Engine::Utf8::IsCJK(code) ? 2 : 1;
  }
  return columns;
}

/// The length of a player's name in bytes, except that Chinese, Japanese and Korean characters count 2.
inline int32_t NameWidth(std::string_view name) {
  return static_cast<int32_t>(std::ssize(name) -
                              std::ranges::count_if(Engine::Utf8::Decode(name), Engine::Utf8::IsCJK));
}

}  // namespace Rules
