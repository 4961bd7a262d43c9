#pragma once
#include <cstdint>
#include <map>

namespace Cfg {
struct RechargeDayCfg;
}
namespace App::Runtime::View {
enum class GiftPackStatus;
}

namespace App::Runtime::Modules {

/// Rewards for the number of days with a purchase.
class IOpActivityRechargeDaySystem {
 public:
  virtual ~IOpActivityRechargeDaySystem() = default;
  virtual void ReceiveRechargeDayReward(int32_t opActivityId, int32_t id) = 0;
  /// Whether each reward can be claimed; none can while the activity is closed.
  virtual std::map<int32_t, bool> GetRedDots() const = 0;
  /// Days with a purchase since the activity began; 0 if the server has never sent the activity.
  virtual int32_t GetRechargeDays(int32_t opActivityId) const = 0;
  virtual View::GiftPackStatus GetRechargeDayStatus(int32_t opActivityId, const Cfg::RechargeDayCfg& row) const = 0;
};

}  // namespace App::Runtime::Modules
