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

}  // namespace Backend
