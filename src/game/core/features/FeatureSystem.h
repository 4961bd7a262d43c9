/*
 * Declares the feature checks and requests. They work on the feature model and the unlock system,
 * which they look up again at each call.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/features/IFeatureSystem.h"

namespace App::Runtime::Modules {

class FeatureSystem : public Brook::Runtime::AbstractSystem, public IFeatureSystem {
 public:
  bool IsUnlocked(Cfg::FeatureType type) const override;
  std::string GetUnlockDesc(Cfg::FeatureType type) const override;
  void ReceiveUnlockReward(Cfg::FeatureType type) override;
  void AppearUnlockPopup(Cfg::FeatureType type) override;
  bool HasUnreceivedReward() const override;

 protected:
  // Makes the subscriptions that feed the feature model.
  void OnInit() override;
};

}  // namespace App::Runtime::Modules
