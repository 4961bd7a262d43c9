#pragma once
#include "Call.h"
#include "config/units/Heroes.h"

namespace Backend {

struct Bond {
  std::vector<int32_t> steps;  // 1 not reached, 2 reached, 3 its reward is taken
  int32_t awakened = 0;        // how many times, up to 3
};
BOOST_DESCRIBE_STRUCT(Bond, (), (steps, awakened))

struct Skin {
  int32_t star = 0;
  bool worn = false;
};
BOOST_DESCRIBE_STRUCT(Skin, (), (star, worn))

struct Heroes {
  static constexpr std::string_view Record = "heroes";
  std::map<int32_t, int32_t> levels;  // by id
  std::map<int32_t, Bond> bonds;      // by type
  std::map<int32_t, Skin> skins;      // by id
};
BOOST_DESCRIBE_STRUCT(Heroes, (), (levels, bonds, skins))

/// Adds up the levels of those heroes of the player for whose rows `is` is true.
int32_t SumHeroLevels(const Call& call, const std::function<bool(const Cfg::HeroCfg&)>& is);

}  // namespace Backend
