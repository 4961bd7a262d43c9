#pragma once
#include <cstdint>
#include <map>

namespace App::Runtime::Modules {

/// Rewards for so many days with a purchase.
class IOpActivityRechargeDaySystem {
 public:
  virtual ~IOpActivityRechargeDaySystem() = default;
  virtual void ReceiveRechargeDayReward(int32_t opActivityId, int32_t id) = 0;
  /// Whether each can be claimed. None can while the activity is closed.
  virtual std::map<int32_t, bool> GetRedDots() const = 0;
};

}  // namespace App::Runtime::Modules
