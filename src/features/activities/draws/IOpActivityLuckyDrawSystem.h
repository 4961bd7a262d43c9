#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/core/Task.h"

namespace App::Protobuf {
class CommonReward;
}

namespace App::Runtime::Modules {

/// Draws from a dozen prizes. Two features have them: the lucky draw and the mystical draw.
class IOpActivityLuckyDrawSystem {
 public:
  using OnDrawn = std::function<void(const std::vector<int32_t>& poolIds, const Protobuf::CommonReward& reward)>;

  virtual ~IOpActivityLuckyDrawSystem() = default;
  /// Draws once or ten times. The caller has to show the reward.
  virtual Engine::Task<> SignLuckyDrawCard(int32_t activityId, bool isSingleDraw, OnDrawn onCallback) = 0;
  /// Claims a reward for the number of draws made, by its index in the draw's row.
  virtual void SignLuckyAccruedLuckyDraw(int32_t activityId, int32_t index) = 0;
  virtual void ReceivedActivityTaskReward(int32_t taskId) = 0;

  // Red dots of the open draw
  virtual bool HasFreeSingleDraw() const = 0;
  virtual bool HasAccumulatedReward() const = 0;
  virtual bool HasTaskReward() const = 0;
};

}  // namespace App::Runtime::Modules
