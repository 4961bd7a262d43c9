#pragma once
#include <cstdint>
#include <functional>

#include "engine/core/Task.h"

namespace App::Runtime::Modules {

/// First purchases may be offered once `IsOverBattleAct` returns true.
struct OpenFirstRechargeGiftEvent {
  std::function<bool()> IsOverBattleAct;
};

/// Activities outside the activity hub: first purchases, and the reward for rating the game.
class IActivitySystem {
 public:
  virtual ~IActivitySystem() = default;
  /// Call this once the lobby is open: first purchases are then offered there, unless they already were today. Further
  /// calls do nothing.
  virtual void Register() = 0;
  /// Claims one day's goods of a first purchase.
  virtual void ReceiveChargeAward(int32_t giftId, int32_t activityId) = 0;
  /// Whether the reward for rating has yet to be claimed.
  virtual Engine::Task<bool> CheckIosScoreReward() = 0;
};

}  // namespace App::Runtime::Modules
