#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "engine/core/Task.h"

namespace App::Runtime::Modules {

class IEndlessTrialsSystem {
 public:
  virtual ~IEndlessTrialsSystem() = default;
  /// Of a trial. Each opens by a feature of its own.
  virtual bool IsUnlock(int32_t id) const = 0;
  virtual std::string GetUnlockDesc(int32_t id) const = 0;
  /// Runs the callback once today's data are there.
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  /// Starts a run, once the server agrees; offers a ticket to who has none.
  virtual Engine::Task<> EnterEndlessTrial(int32_t levelId) = 0;
  /// All steps of the points' ladder that are due.
  virtual Engine::Task<> ReceivedReward() = 0;
  virtual Engine::Task<> ReceivedWeeklyReward() = 0;
  virtual bool IsCanPointsReward() const = 0;
  virtual bool CanGetReward() const = 0;  // the weekly one
};

}  // namespace App::Runtime::Modules
