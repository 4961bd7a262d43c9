/*
 * Keeps the guide tasks in step with the server. `OnInit` subscribes to four messages, whose
 * handlers pass each task through `SetGuideTaskData` into `taskMap_`; `CurrActiveTask` then looks
 * up the active id there. The full list and the progress message are announced by an event, after
 * the data is stored.
 */
#include "features/tutorial/tasks/GuideTaskModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "engine/base/Lists.h"
#include "game/tasks.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void GuideTaskModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetAllGuideTaskDataResponse>([this](const auto& all) {
    // The full list replaces everything, so tasks it no longer names disappear. The progress
    // message below only updates or adds.
    ClearData();
    for (const auto& info : all.task_list()) SetGuideTaskData(info);
    currActiveTask_ = all.curr_active_task();
    SendEvent<CurrGuideTaskChangeEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GuideTaskProgressUpdateResponse>([this](const auto& changed) {
    for (const auto& info : changed.task_list()) SetGuideTaskData(info);
    SendEvent<GuideTaskProgressChangeEvent>();
  }));
  // Taking a reward and skipping a task end alike: the former task gets its last state and the
  // server's next one becomes active. No event is sent from here.
  auto next = [this](const Protobuf::GuideTaskInfoData& former, int32_t active) {
    SetGuideTaskData(former);
    currActiveTask_ = active;
  };
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::ReceiveGuideTaskRewardResponse>(
      [next](const auto& taken) { next(taken.task_data(), taken.curr_active_task()); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::SkipCurrGuideTaskResponse>(
      [next](const auto& skipped) { next(skipped.last_task_data(), skipped.curr_active_task()); }));
}

void GuideTaskModel::ClearData() {
  taskMap_.clear();
  currActiveTask_ = 0;
}

std::shared_ptr<ITaskData> GuideTaskModel::CurrActiveTask() const { return Engine::At(taskMap_, currActiveTask_); }

void GuideTaskModel::SetGuideTaskData(const Protobuf::GuideTaskInfoData& info) {
  auto& task = taskMap_[info.id()];
  // `taskMap_[...]` has just added an empty entry for a new id. It is erased again if there is no
  // row, so that the map holds no null tasks.
  if (!task) {
    auto tables = Kestrel::App::Config::ConfigManager::Tables();
    const auto* cfg = tables->GuideTask.GetOrDefault(info.id());
    if (!cfg) {
      taskMap_.erase(info.id());
      return;
    }
    // Points at the row but shares ownership of the whole tables, so the row outlives a reload of
    // them.
    task = std::make_shared<GuideTaskData>(std::shared_ptr<const Cfg::GuideTaskCfg>(tables, cfg));
  }
  task->Update(info);
}

}  // namespace App::Runtime::Modules
