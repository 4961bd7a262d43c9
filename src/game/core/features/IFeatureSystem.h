#pragma once
#include <cstdint>
#include <string>

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::Modules {

/// Whether a feature is open to the player, what is still missing, and the reward for having opened it.
class IFeatureSystem {
 public:
  virtual ~IFeatureSystem() = default;

  virtual bool IsUnlocked(Cfg::FeatureType type) const = 0;
  virtual std::string GetUnlockDesc(Cfg::FeatureType type) const = 0;
  /// Claims the reward, or shows a toast that says why it can't be claimed.
  virtual void ReceiveUnlockReward(Cfg::FeatureType type) = 0;
  /// The popup that announces the feature has been shown.
  virtual void AppearUnlockPopup(Cfg::FeatureType type) = 0;
  virtual bool HasUnreceivedReward() const = 0;
};

}  // namespace App::Runtime::Modules
