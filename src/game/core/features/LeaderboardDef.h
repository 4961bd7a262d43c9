#pragma once
#include "config/Shared.h"

namespace App::Runtime::Modules {

/// A ranking that `LeaderboardView` offers. Each feature adds its own with `GameParts::Board`.
struct LeaderboardDef {
  int32_t Place = 0;  // in the list of boards, which come from many features
  Cfg::LeaderboardType LeaderboardType{};
  std::string_view Name;
  std::string_view ValueTitle;     // what the players are ranked by
  Cfg::FeatureType FeatureType{};  // that has to be unlocked; `None`: always there
  std::string_view Part;           // follows the name, where a feature has several boards
};

}  // namespace App::Runtime::Modules
