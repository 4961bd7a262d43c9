/*
 * Keeps one record for each activity the server has named and a known kind can handle. A reply is
 * matched with the config table by id, and the row's type picks the handler that creates, keeps
 * and updates the data of that kind. Handlers must therefore be added before the first reply
 * arrives. The records live here, and the queries lend out plain pointers to them.
 */
#include "features/activities/hub/OperationActivityModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Log.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/activity_records.pb.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;

static const Cfg::OperationActivityCfg* RowOf(int32_t id) { return FindRow(&Cfg::Tables::OperationActivity, id); }

const Cfg::OperationActivityCfg* OperationActivityData::ActivityCfg() const { return RowOf(Id); }

int64_t OperationActivityData::SecondsLeft() const {
  return std::max<int64_t>(EndsAt() - TimeUtil::CurrentUnixSeconds(), 0);
}

// The map keeps the handler's address, so the handler must outlive this model. A second handler
// for the same type throws and leaves the first in place.
void OperationActivityModel::AddHandler(Type type, IOperationActivityDataHandler& handler) {
  if (!kinds_.emplace(type, &handler).second)
    throw Engine::Error(fmt::format("The activities of kind {} have a handler already.", static_cast<int32_t>(type)));
}

std::vector<const OperationActivityData*> OperationActivityModel::InitOperationActivityData(
    const Protobuf::OperationActivityDataResponse& data) {
  std::vector<const OperationActivityData*> changed;
  for (const Protobuf::OperationActivityData& told : data.activity_data()) {
    const auto& state = told.open_state();
    const Cfg::OperationActivityCfg* row = RowOf(state.id());
    // An id without a row and a row without a handler end alike: a warning, and the rest of the
    // reply is still processed.
    auto handler = row ? kinds_.find(row->ActivityType) : kinds_.end();
    if (handler == kinds_.end()) {
      Engine::Log::Warning("Nobody knows the activity {}.", state.id());
      continue;
    }
    auto record = std::ranges::find(records_, row->ID, &OperationActivityData::Id);
    if (record == records_.end()) {
      // Inserting at the end keeps the order of arrival. The handler picks the concrete type of
      // the record, and later replies reuse it.
      record = records_.insert(record, handler->second->CreateOperationActivityData(*row));
      (*record)->Id = row->ID;
      (*record)->ActivityType = row->ActivityType;
      // Happens once per record, after its id and type are set, so the handler can rely on both.
      handler->second->AddOperationActivityData(**record);
    }
    // Must be compared before OpenState is overwritten below, or no change would be seen.
    if ((*record)->OpenState.IsOpen != state.is_open()) changed.push_back(record->get());
    auto local = [](int64_t time) { return TimeUtil::UnixTimeToLocalDateTime(static_cast<double>(time)); };
    (*record)->OpenState = {local(state.start_time()), local(state.end_time()), state.is_open()};
    handler->second->UpdateOperationActivityData(told);
    // Just the handlers that also implement this interface get the lottery notices of the reply.
    if (auto* notices = dynamic_cast<IUpdateLuckyDrawNotice*>(handler->second))
      notices->UpdateOperationActivityNotice(told, data.lottery_notice_list());
  }
  return changed;
}

// If two activities of a type are open, the one that arrived first wins.
const OperationActivityData* OperationActivityModel::GetOpenOperationActivityData(Type type) const {
  for (const auto& record : records_)
    if (record->ActivityType == type && record->OpenState.IsOpen) return record.get();
  return nullptr;
}

std::vector<const OperationActivityData*> OperationActivityModel::GetAllOperationActivity() const {
  std::vector<const OperationActivityData*> all;
  for (const auto& record : records_) all.push_back(record.get());
  return all;
}

std::vector<const OperationActivityData*> OperationActivityModel::GetOperationActivityDatas(Type type) const {
  auto datas = GetAllOperationActivity();
  std::erase_if(datas, [type](const auto* data) { return data->ActivityType != type; });
  return datas;
}

const Cfg::OperationActivityCfg* OperationActivityModel::GetOperationActivityCfg(int32_t activityId) const {
  return RowOf(activityId);
}

// Records are closed, not erased, so pointers lent out stay valid, and an activity that the next
// reply opens counts as changed again.
void OperationActivityModel::ClearData() {
  for (auto& record : records_) record->OpenState.IsOpen = false;
}

}  // namespace App::Runtime::Modules
