#pragma once
#include <cstdint>

/// The server's answers about the wall, on the architecture's bus.
namespace App::Runtime::Modules {

struct DefensiveWallUpgradeLevelEvent {
  bool IsSuccess = false;
};
struct DefensiveWallWearSkinEvent {
  bool IsSuccess = false;
};
struct DefensiveWallStartSkinUpgradeEvent {
  int32_t SkinId = 0;
  bool IsSuccess = false;
};
struct DefensiveWallUseSkinEvent {
  int32_t SkinId = 0;
  bool IsSuccess = false;
};

}  // namespace App::Runtime::Modules
