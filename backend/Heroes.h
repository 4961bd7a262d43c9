#pragma once
#include "Call.h"
#include "config/units/Heroes.h"

namespace Backend {

struct Heroes {
  static constexpr std::string_view Record = "heroes";
  std::map<int32_t, int32_t> levels;  // by id
};
BOOST_DESCRIBE_STRUCT(Heroes, (), (levels))

/// Adds a hero at level 1, and tells it; false when the player has him already.
bool GainHero(Call& call, const Cfg::HeroCfg& hero);

}  // namespace Backend
