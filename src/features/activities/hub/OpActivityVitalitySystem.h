/*
 * Offers the claim of a meal and the red dots of the meals, keyed by row id, behind an interface.
 */
#pragma once
#include "features/activities/hub/IOpActivityVitalitySystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class OpActivityVitalitySystem : public Brook::Runtime::AbstractSystem, public IOpActivityVitalitySystem {
 public:
  void ReceiveVitality(int32_t vitalityId) override;
  std::map<int32_t, bool> GetRedDots() const override;
};

}  // namespace App::Runtime::Modules
