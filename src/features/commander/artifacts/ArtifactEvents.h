#pragma once
#include <cstdint>
#include <vector>

/// What happens to artifacts, on the architecture's bus.
namespace App::Runtime::Modules {

struct ArtifactUpLevelSuccessEvent {
  int32_t ArtifactId = 0;
  float UpLevelPreAttrValue = 0, UpLevelAfterAttrValue = 0;
};
struct ArtifactUpStarSuccessEvent {
  int32_t ArtifactId = 0;
};
/// An artifact was put into a battle slot or taken out.
struct ArtifactToBattleEvent {
  int32_t ArtifactId = 0;
  std::vector<int32_t> InBattleArtifacts;
};
struct GetNewArtifactEvent {
  bool IsNewArtifact = false;
};
/// The red dots of artifacts have to be looked at again.
struct ArtifactCanUpLevelOrStarEvent {};

}  // namespace App::Runtime::Modules
