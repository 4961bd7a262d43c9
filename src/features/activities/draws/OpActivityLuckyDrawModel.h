#pragma once
#include "features/activities/hub/ActivityModel.h"
#include "rules/Calendar.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::Modules {

/// A prize that a player has won, for all to see.
struct LuckyDrawRewardData {
  std::string PlayerName;
  int32_t ItemId = 0;
  int64_t ItemCount = 0;
};

/// The tasks of a draw, as the server counts them.
struct ActivityTaskData {
  std::map<int32_t, Protobuf::LuckyDrawTaskInfoData> TaskInfoDatas;  // by row

  /// The progress, and whether the reward has been claimed.
  std::pair<int32_t, bool> GetTaskState(int32_t taskId) const;
  template <class Tasks>
  void UpdateTaskInfoDatas(const Tasks& told) {
    for (const auto& task : told) TaskInfoDatas[task.task_id()] = task;
  }
};

struct OpActivityLuckyDrawData : OperationActivityData {
  static constexpr int64_t SECONDS_OF_DAY = Rules::Day;

  int32_t DrawCount = 0;
  std::vector<LuckyDrawRewardData> LuckyDrawRewards;                     // the newest last
  std::map<int32_t, Protobuf::LuckyDrawPoolItemInfoData> LimitPoolDraw;  // prizes in limited supply, by pool
  int32_t AccruedLuckyDrawRewardReceivedState = 0;  // bit i: whether reward i for the number of draws has been claimed
  int64_t LastFreeSingleDrawTime = 0;               // Unix seconds
  Modules::ActivityTaskData ActivityTaskData;

  /// Null when the tables have no such draw.
  const Cfg::LuckyDrawCfg* LuckyDrawCfg() const;
  std::vector<const Cfg::LuckyDrawTaskCfg*> LuckyDrawTaskCfgs() const;

  /// Seconds until the next free draw, by the server's clock; 0 if there is one now.
  int64_t SecondsToFreeDraw() const;
  /// Whether the prize can still be won, and how often it has been: always 0 if there is no limit.
  std::pair<bool, int32_t> GetPoolIsCanDraw(const Cfg::LuckyDrawPoolCfg& pool) const;
  /// Draws that count towards the guaranteed prize.
  int32_t GetLimitPoolDrawCount(int32_t poolId) const;
  /// State of a reward for the number of draws: -1 not reached, 0 claimable, 1 claimed.
  int32_t GetAccruedLuckyDrawRewardIsReceived(int32_t index) const;

  /// Takes the activity's message, or the answer to a draw.
  template <class Message>
  void UpdateDraws(const Message& told) {
    DrawCount = told.lucky_draw_count();
    LastFreeSingleDrawTime = told.last_free_single_draw_time();
    LimitPoolDraw.clear();
    for (const auto& pool : told.lucky_draw_item_datas()) LimitPoolDraw[pool.pool_id()] = pool;
  }
};

class OpActivityLuckyDrawModel : public ActivityModel<OpActivityLuckyDrawData, Cfg::OperationActivityType::LuckyDraw>,
                                 public IUpdateLuckyDrawNotice {
 public:
  /// The open draw of a feature, or null.
  OpActivityLuckyDrawData* GetOpeningOpActivityLuckyDrawData(Cfg::FeatureType feature) const;
  bool IsLuckyDrawOpen(Cfg::FeatureType feature) const { return GetOpeningOpActivityLuckyDrawData(feature); }
  /// The feature that the open draw belongs to; the lucky draw if none is open.
  Cfg::FeatureType GetFeatureType() const;
  void UpdateOperationActivityNotice(const Protobuf::OperationActivityData& data, const Notices& notices) override;

 protected:
  void Update(OpActivityLuckyDrawData& mine, const Protobuf::OperationActivityData& told) override;
};

/// The number that a task's condition asks for; 0 if it has none.
int32_t TargetOf(const Cfg::Task::ConditionAndRewardByDesc& task);

}  // namespace App::Runtime::Modules
