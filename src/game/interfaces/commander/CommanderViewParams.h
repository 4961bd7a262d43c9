#pragma once
#include <cstdint>

/// Parameters of the commander and artifact screens that other features open by name.
namespace App::Runtime::View {

/// Opens `CommanderView` on a commander; 0: the one who goes into battles.
struct CommanderViewParam {
  int32_t CommanderId = 0;
};

/// Opens `ArtifactView` on an artifact; 0: the first one.
struct ArtifactViewParam {
  int32_t ArtifactId = 0;
};

/// Opens `ArtifactUpgradeStarSuccessView` for an artifact or a skin of the wall; the other id is 0.
struct ArtifactUpgradeStarSuccessViewParam {
  int32_t ArtifactId = 0;
  int32_t WallSkinId = 0, WallSkinStar = 0;
};

}  // namespace App::Runtime::View
