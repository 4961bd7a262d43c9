#pragma once
#include "Call.h"

namespace Backend {

/// How others see the player.
struct Looks {
  static constexpr std::string_view Record = "looks";
  std::string name;
  int32_t portrait = 0, frame = 0, renamesLeft = 0;
  bool renamed = false;
};
BOOST_DESCRIBE_STRUCT(Looks, (), (name, portrait, frame, renamesLeft, renamed))

}  // namespace Backend
