#pragma once
#include "Call.h"

namespace Backend {

/// What other players see of a player.
struct Looks {
  static constexpr std::string_view Record = "looks";
  std::string name;
  int32_t portrait = 0, frame = 0, title = 0, renamesLeft = 0;  // ids of items
  bool renamed = false;
  std::vector<int32_t> portraits, frames, titles;  // those that he can choose from
};
BOOST_DESCRIBE_STRUCT(Looks, (), (name, portrait, frame, title, renamesLeft, renamed, portraits, frames, titles))

/// Adds the portrait, frame or title that an item stands for, and informs the client. Returns false if the player has
/// it already.
bool GainLook(Call& call, int32_t item);

/// Prepares texts that others will read. `CodesOfName` returns the characters of a name, and refuses markup and control
/// characters. `Clean` removes only the latter, and returns one line of at most `longest` characters.
std::u32string CodesOfName(std::string_view name);
std::string Clean(std::string_view text, size_t longest);
/// Whether nothing of a text is seen. Some characters look like a space, or like nothing at all.
bool IsBlank(std::u32string_view codes);

}  // namespace Backend
