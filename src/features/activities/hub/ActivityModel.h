#pragma once
#include "features/activities/hub/IOperationActivityModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/activity_records.pb.h"

namespace App::Runtime::Modules {

/// Base of the models of all kinds of activities: it keeps the records in the order in which the server first sent
/// them. Each kind has a record type, and a model that reads the server's messages into it:
///
///   class OpActivityCuriosaModel
///       : public ActivityModel<ActivityCuriosaData, Cfg::OperationActivityType::CuriosaExchange> {
///     void Update(ActivityCuriosaData& mine, const Protobuf::OperationActivityData& told) override { … }
///   };
template <std::derived_from<OperationActivityData> Record, Cfg::OperationActivityType type>
class ActivityModel : public Brook::Runtime::AbstractModel, public IOperationActivityDataHandler {
 public:
  /// Null if the server has never sent it.
  Record* Find(int32_t activityId) const {
    auto found = std::ranges::find(records_, activityId, &Record::Id);
    return found == records_.end() ? nullptr : *found;
  }
  /// The first one that is open, or null.
  Record* FindOpen() const {
    auto found = std::ranges::find_if(records_, [](const Record* record) { return record->OpenState.IsOpen; });
    return found == records_.end() ? nullptr : *found;
  }
  /// The id of the first open one, or 0.
  int32_t OpenId() const {
    const Record* open = FindOpen();
    return open ? open->Id : 0;
  }
  const std::vector<Record*>& Records() const { return records_; }

  Cfg::OperationActivityType ActivityType() const override { return type; }
  std::unique_ptr<OperationActivityData> CreateOperationActivityData(const Cfg::OperationActivityCfg&) override {
    return std::make_unique<Record>();
  }
  void AddOperationActivityData(OperationActivityData& data) override {
    if (!Find(data.Id)) records_.push_back(static_cast<Record*>(&data));
  }
  void RemoveOperationActivityData(const OperationActivityData& data) override {
    std::erase_if(records_, [&](const Record* record) { return record->Id == data.Id; });
  }
  void UpdateOperationActivityData(const Protobuf::OperationActivityData& data) override {
    if (Record* mine = Find(data.open_state().id())) Update(*mine, data);
  }

 protected:
  /// Reads a message into a record, whose open state is already up to date.
  virtual void Update(Record& mine, const Protobuf::OperationActivityData& told) = 0;

 private:
  std::vector<Record*> records_;
};

}  // namespace App::Runtime::Modules
