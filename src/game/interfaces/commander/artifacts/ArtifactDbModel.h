#pragma once
#include <cstdint>

namespace Cfg {
struct ArtifactCfg;
}

namespace App::Runtime::Modules {

/// The server's record of one artifact; star 1 and level 0 if the player doesn't own it.
struct ArtifactDbModel {
  int32_t CfgId = 0;
  int32_t Level = 0;
  int32_t Star = 1;
  int64_t Num = 0;                        // spare copies, for the next stars
  int32_t SkillLevel = 0;                 // for passive artifacts
  const Cfg::ArtifactCfg* Cfg = nullptr;  // null if the tables lack the artifact
  bool IsOwned = false;
};

}  // namespace App::Runtime::Modules
