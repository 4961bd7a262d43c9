/*
 * Declares the system that receives celebration data, claims rewards and buys packages.
 * GetWelfareRewardState isn't part of the interface, so only code that knows this class can call
 * it.
 */
#pragma once
#include "features/activities/days/ISevenDayCelebrationSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "net/feature_api/ActivityApis.h"

namespace App::Runtime::Modules {

class SevenDayCelebrationSystem : public Brook::Runtime::AbstractSystem, public ISevenDayCelebrationSystem {
 public:
  void ReceiveSevenDayCelebrationTaskReward(int32_t taskId) override;
  void BuySevenDayCelebrationWelfareReward(int32_t welfareRewardId) override;
  void ReceiveSevenDayCelebrationNodeReward(int32_t nodeId) override;
  bool IsTaskDayReward(int32_t day) const override;
  /// 1: can be bought; 2: already bought; -1: no celebration is on.
  int32_t GetWelfareRewardState(int32_t welfareRewardId) const;

 protected:
  void OnInit() override;

 private:
  // Returns a model that can be changed even from const methods. The model has to be registered
  // before the first call.
  ISevenDayCelebrationModel& Model() const { return *GetModel<ISevenDayCelebrationModel>(); }
  void RefreshRedDots();

  Api::SevenDayCelebrationApi api_;
};

}  // namespace App::Runtime::Modules
