#pragma once
#include <cstdint>
#include <vector>

/// Events about artifacts, on the architecture's bus.
namespace App::Runtime::Modules {

struct ArtifactUpLevelSuccessEvent {
  int32_t ArtifactId = 0;
  float UpLevelPreAttrValue = 0, UpLevelAfterAttrValue = 0;
};
struct ArtifactUpStarSuccessEvent {
  int32_t ArtifactId = 0;
};
/// An artifact was put into a battle slot or taken out of one.
struct ArtifactToBattleEvent {
  int32_t ArtifactId = 0;
  std::vector<int32_t> InBattleArtifacts;
};
struct GetNewArtifactEvent {
  bool IsNewArtifact = false;
};
/// The red dots of artifacts have to be updated.
struct ArtifactCanUpLevelOrStarEvent {};

}  // namespace App::Runtime::Modules
