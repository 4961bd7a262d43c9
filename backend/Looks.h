#pragma once
#include "Call.h"

namespace Backend {

/// How others see the player.
struct Looks {
  static constexpr std::string_view Record = "looks";
  std::string name;
  int32_t portrait = 0, frame = 0, title = 0, renamesLeft = 0;  // by their items
  bool renamed = false;
  std::vector<int32_t> portraits, frames, titles;  // that he can choose from
};
BOOST_DESCRIBE_STRUCT(Looks, (), (name, portrait, frame, title, renamesLeft, renamed, portraits, frames, titles))

/// Adds the portrait, frame or title that an item stands for, and tells it; false when the player has it already.
bool GainLook(Call& call, int32_t item);

/// What others read: a name's characters, unless it holds markup or control characters, and one line of text without
/// them, cut to at most `longest` characters.
std::u32string CodesOfName(std::string_view name);
std::string Clean(std::string_view text, size_t longest);

}  // namespace Backend
