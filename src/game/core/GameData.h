#pragma once
#include <cstdint>
#include <map>
#include <vector>

namespace App::Runtime {

/// A game in progress, as a save would keep it.
struct GameData {
  int32_t BloodStone = 0;
  std::vector<int32_t> UnLockBloods;
  int32_t LastUpdateTime = 0, Difficult = 0;
  bool IsPlaying = false;
  std::map<int32_t, bool> StartBlood;
};

struct GoodsInfo {
  int32_t ID = 0, Num = 0;
};

}  // namespace App::Runtime
