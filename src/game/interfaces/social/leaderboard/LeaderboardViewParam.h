#pragma once
#include "config/Enumerations.h"

namespace App::Runtime::View {

/// Opens `LeaderboardView` on one of its rankings.
struct LeaderboardViewParam {
  Cfg::LeaderboardType LeaderboardType = Cfg::LeaderboardType::CommonChapter;
};

}  // namespace App::Runtime::View
