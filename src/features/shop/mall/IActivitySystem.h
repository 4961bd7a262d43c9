#pragma once
#include <cstdint>
#include <functional>

#include "engine/core/Task.h"

namespace App::Runtime::Modules {

/// First purchases may be offered as soon as `IsOverBattleAct` answers yes.
struct OpenFirstRechargeGiftEvent {
  std::function<bool()> IsOverBattleAct;
};

/// The activities that stand on their own: first purchases, and the reward for rating the game.
class IActivitySystem {
 public:
  virtual ~IActivitySystem() = default;
  /// The lobby is there: from then on first purchases are offered, once a day. Once is enough.
  virtual void Register() = 0;
  /// A day's goods of a first purchase.
  virtual void ReceiveChargeAward(int32_t giftId, int32_t activityId) = 0;
  /// Whether the reward for rating is still to be had.
  virtual Engine::Task<bool> CheckIosScoreReward() = 0;
};

}  // namespace App::Runtime::Modules
