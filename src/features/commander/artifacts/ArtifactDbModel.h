#pragma once
#include <cstdint>

namespace Cfg {
struct ArtifactCfg;
}

namespace App::Runtime::Modules {

/// What the server keeps of one artifact. One that the player doesn't own has star 1 and level 0.
struct ArtifactDbModel {
  int32_t CfgId = 0;
  int32_t Level = 0;
  int32_t Star = 1;
  int64_t Num = 0;                        // spare copies, for the next stars
  int32_t SkillLevel = 0;                 // of a passive artifact
  const Cfg::ArtifactCfg* Cfg = nullptr;  // none for an artifact that the tables lack
  bool IsOwned = false;
};

}  // namespace App::Runtime::Modules
