#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

/// What the server keeps of one hero. One that the player doesn't own has level 1.
struct HeroDbModel {
  int32_t CfgId = 0;
  int32_t Level = 1;
  bool IsOwned = false;
};

}  // namespace App::Runtime::Modules
