#pragma once
#include <cstdint>
#include <vector>

#include "game/interfaces/RewardStatus.h"

namespace Cfg {
enum class ChapterType : int32_t;
}

/// What the server keeps of the chapters. These are plain values: a reply replaces them, so ask the model again instead
/// of keeping one.
namespace App::Runtime::Modules {

/// How far the player has got in the normal or the elite chapters. All 0 until the server has sent it.
struct ChapterData {
  int32_t CurrentChapterCfgId = 0;
  int64_t IdleStartTimestamp = 0;          // Unix time when idle earnings began; only that of normal chapters counts
  int32_t QuickHangUpRewardUsedCount = 0;  // today
  int32_t HighestPassedChapterCfgId = 0;   // 0 for none
  int32_t SweepCount = 0;                  // today
  int64_t SweepTimestamp = 0;
  int32_t DropDoubleRewardCount = 0;  // today
  int64_t DropDoubleRewardTimestamp = 0;
  Cfg::ChapterType ChapterType{};
  bool operator==(const ChapterData&) const = default;
};

struct ChapterStatusDbModel {
  int32_t ChapterCfgId = 0;
  float RewardProgress = 0;  // the most that was left of the wall, up to 1
  int32_t HighestWave = 0;
  std::vector<RewardStatus> ProgressBoxRewardStatusList;  // one for each box of the chapter
  bool operator==(const ChapterStatusDbModel&) const = default;
};

}  // namespace App::Runtime::Modules
