/*
 * Holds the celebration's state in one struct, so that it can be replaced or cleared as a whole.
 * Getters read it directly, and the small setters record a single claim, purchase or score between
 * two full replies from the server.
 */
#pragma once
#include "features/activities/days/ISevenDayCelebrationSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace Cfg {
struct SevenCelebrationDataCfg;
}

namespace App::Runtime::Modules {

/// The midnight after the last day of a celebration whose current day is `curDay`, in local time.
Kestrel::Core::Utils::DateTime GetCelebrationEnd(const Cfg::SevenCelebrationDataCfg& celebration, int32_t curDay,
                                                 const Kestrel::Core::Utils::DateTime& now);

// The setters in this header send no events; whoever calls them has to tell the screens and red
// dots. The sets and maps are returned by reference and change with the next update, so don't keep
// iterators into them.
class SevenDayCelebrationModel : public Brook::Runtime::AbstractModel,
                                 public ISevenDayCelebrationModel,
                                 public IClearData {
 public:
  using DateTime = Kestrel::Core::Utils::DateTime;

  int32_t CelebrationId() const override { return state_.CelebrationId; }
  int32_t CurDay() const override { return state_.CurDay; }
  bool IsOpen() const override { return state_.CelebrationId != -1; }
  DateTime EndTime() const override;
  // As sent by the server, in local time.
  DateTime StartTime() const { return state_.StartTime; }
  DateTime LoginTime() const { return state_.LoginTime; }
  const std::set<int32_t>& NodeRewardReceiveState() const override { return state_.Nodes; }
  const std::map<int32_t, SevenDayCelebrationTaskData>& TaskDataRewardReceiveState() const override {
    return state_.Tasks;
  }
  int32_t TaskCount() const override { return state_.TaskCount; }
  bool GetWelfareRewardBuyState(int32_t welfareRewardId) const override {
    return state_.Offers.contains(welfareRewardId);
  }
  bool CanReceiveNodeReward(int32_t nodeId) const override;
  bool IsCelebrationOpen(int32_t celebrationId) const override {
    // Without `IsOpen`, asking for -1 would be true while none is on.
    return IsOpen() && state_.CelebrationId == celebrationId;
  }

  void UpdateSevenDayCelebrationData(const Protobuf::SevenDayCelebrationDataResponse& data) override;
  void SetTaskCount(int32_t points) override { state_.TaskCount = points; }
  void UpdateTask(const Protobuf::SevenDayCelebrationTaskInfoData& task) override;
  // Claiming the same prize twice changes nothing, since this is a set.
  void ReceiveSevenDayCelebrationNodeReward(int32_t nodeId) override { state_.Nodes.insert(nodeId); }
  void BuySevenDayCelebrationWelfareReward(int32_t welfareRewardId) override { state_.Offers.insert(welfareRewardId); }
  // Back to the defaults below, so the id is -1 again. This is also the only place where claimed
  // prizes are forgotten: full replies only add to them.
  void ClearData() override { state_ = {}; }

 private:
  struct State {
    // Day 0 comes before every real day, so nothing counts as reached until the server has
    // answered.
    int32_t CelebrationId = -1, CurDay = 0, TaskCount = 0;
    DateTime StartTime, LoginTime;
    std::map<int32_t, SevenDayCelebrationTaskData> Tasks;
    std::set<int32_t> Nodes, Offers;  // claimed prizes and bought packages
  };
  State state_;
};

}  // namespace App::Runtime::Modules
