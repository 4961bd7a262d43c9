#pragma once
#include <cstdint>

namespace App::Runtime::View {

/// Opens the levels of a trial.
struct ArtifactDungeonLevelViewParams {
  int32_t DungeonId = 0;
};

/// Opens the shop of a trial.
struct ArtifactDungeonShopViewParams {
  int32_t DungeonId = 0;
};

}  // namespace App::Runtime::View
