/*
 * Turns the server's replies into the celebration's state and answers from it together with the
 * config tables. A full reply replaces most of the state and then tells the listeners; an update
 * of a single task is silent.
 */
#include "features/activities/days/SevenDayCelebrationModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/events.pb.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::DateTime;
using Kestrel::Core::Utils::TimeUtil;

DateTime GetCelebrationEnd(const Cfg::SevenCelebrationDataCfg& celebration, int32_t curDay, const DateTime& now) {
  // `curDay` counts from the celebration's own first day. From day 8 to 14, day 1 gives 14 - 8 - 1
  // + 2 = 7 midnights ahead, and day 7 gives 1, the coming midnight.
  return now.Date().AddDays(celebration.EndDay - celebration.StartDay - curDay + 2);
}

DateTime SevenDayCelebrationModel::EndTime() const {
  // Computed on each call, because the clock is only synchronised after the reply has been processed.
  const auto* row = Rows().TbSevenCelebrationData.GetOrDefault(state_.CelebrationId);
  return row ? GetCelebrationEnd(*row, state_.CurDay, TimeUtil::LocalNow()) : DateTime();
}

bool SevenDayCelebrationModel::CanReceiveNodeReward(int32_t nodeId) const {
  const auto* node = Rows().TbSevenDayCelebrationNodeReward.GetOrDefault(nodeId);
  // Exactly the target is enough: 20 points win a prize at 20.
  return node && IsCelebrationOpen(node->CelebrationId) && !state_.Nodes.contains(nodeId) &&
         state_.TaskCount >= node->TargetNode;
}

void SevenDayCelebrationModel::UpdateSevenDayCelebrationData(const Protobuf::SevenDayCelebrationDataResponse& data) {
  const auto* row = Rows().TbSevenCelebrationData.GetOrDefault(data.celebration_id());
  if (!row) {  // over, or missing in these tables
    // Only the id is reset; the rest stays but no longer counts as open.
    state_.CelebrationId = -1;
  } else {
    auto local = [](int64_t time) { return TimeUtil::UnixTimeToLocalDateTime(static_cast<double>(time)); };
    // The new state is complete before it replaces the old one, so `Nodes` can be moved out of it.
    // Claimed prizes are kept and added to, packages are replaced, and tasks start empty.
    state_ = {.CelebrationId = row->Id,
              .CurDay = data.cur_day(),
              .TaskCount = data.node_point(),
              .StartTime = local(data.start_time()),
              .LoginTime = local(data.login_time()),
              .Nodes = std::move(state_.Nodes),
              .Offers = {data.welfare_reward_buy_state().begin(), data.welfare_reward_buy_state().end()}};
    state_.Nodes.insert(data.node_reward_receive_state().begin(), data.node_reward_receive_state().end());
    for (const auto& task : data.task_infos()) UpdateTask(task);
  }
  // Sent last, because listeners read the model.
  SendEvent<UnlockChangedEvent>();
  SendEvent<RefreshNewDayDataEvent>();
}

void SevenDayCelebrationModel::UpdateTask(const Protobuf::SevenDayCelebrationTaskInfoData& task) {
  state_.Tasks[task.task_id()] = {task.task_id(), task.progress(), task.is_receive()};
}

}  // namespace App::Runtime::Modules
