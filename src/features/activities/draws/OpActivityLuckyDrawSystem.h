/*
 * Declares the system behind the lucky draw: it makes draws, claims the rewards for accumulated
 * draws and for tasks, and tells whether something free or claimable is waiting.
 */
#pragma once
#include "features/activities/draws/IOpActivityLuckyDrawSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"

namespace App::Runtime::Modules {

class OpActivityLuckyDrawSystem : public Brook::Runtime::AbstractSystem,
                                  public IOpActivityLuckyDrawSystem,
                                  public IClearData {
 public:
  // The task itself carries no value; onCallback is the caller's way to the result.
  Engine::Task<> SignLuckyDrawCard(int32_t activityId, bool isSingleDraw, OnDrawn onCallback) override;
  void SignLuckyAccruedLuckyDraw(int32_t activityId, int32_t index) override;
  void ReceivedActivityTaskReward(int32_t taskId) override;
  bool HasFreeSingleDraw() const override;
  bool HasAccumulatedReward() const override;
  bool HasTaskReward() const override;
  // Replaces the guard with a fresh one, so no turn taken earlier remains stored here.
  void ClearData() override { drawing_ = {}; }

 protected:
  void OnInit() override;

 private:
  OneAtATime drawing_;  // a second tap on a free draw would cost something
};

}  // namespace App::Runtime::Modules
