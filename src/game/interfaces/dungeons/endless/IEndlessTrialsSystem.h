#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "engine/core/Task.h"

namespace App::Runtime::Modules {

class IEndlessTrialsSystem {
 public:
  virtual ~IEndlessTrialsSystem() = default;
  /// Whether a trial is unlocked. Each has its own feature for that.
  virtual bool IsUnlock(int32_t id) const = 0;
  virtual std::string GetUnlockDesc(int32_t id) const = 0;
  /// The callback runs once today's data is there.
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  /// Starts a run once the server has agreed; offers to sell a ticket if the player has none.
  virtual Engine::Task<> EnterEndlessTrial(int32_t levelId) = 0;
  /// Claims all rewards for points that are due.
  virtual Engine::Task<> ReceivedReward() = 0;
  virtual Engine::Task<> ReceivedWeeklyReward() = 0;
  virtual bool IsCanPointsReward() const = 0;
  virtual bool CanGetReward() const = 0;  // the weekly reward
};

}  // namespace App::Runtime::Modules
