/*
 * Declares the system behind the daily coin and its shop; it adds no fields, as counts and claims
 * are kept in the model.
 */
#pragma once
#include "features/activities/hub/IOpActivityCuriosaSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class OpActivityCuriosaSystem : public Brook::Runtime::AbstractSystem, public IOpActivityCuriosaSystem {
 public:
  void ExchangeCuriosa(int32_t opActivityId, int32_t exchangeId) override;
  void ReceiveCuriosaReward(int32_t opActivityId) override;
  bool HasReward() const override;
};

}  // namespace App::Runtime::Modules
