#pragma once
#include "engine/base/Lists.h"
#include "features/activities/hub/ActivityModel.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime::Modules {

struct ActivityVitalityData : OperationActivityData {
  std::vector<int32_t> Received;           // claimed today, by row
  std::map<int32_t, int32_t> ReceiveLeft;  // further claims left over from earlier days, by row
  bool IsReceived(int32_t id) const { return Engine::Contains(Received, id); }
  int32_t ReceiveLeftNum(int32_t id) const { return Engine::At(ReceiveLeft, id); }

  /// Takes the activity's message, or the answer to a claim.
  template <class Message>
  void Update(const Message& told) {
    Received.assign(told.received_vitality_ids().begin(), told.received_vitality_ids().end());
    for (const auto& left : told.receive_datas()) ReceiveLeft[left.vitality_id()] = left.left_num();
  }
};

class OpActivityVitalityModel : public ActivityModel<ActivityVitalityData, Cfg::OperationActivityType::VitalityType> {
 protected:
  void Update(ActivityVitalityData& mine, const Protobuf::OperationActivityData& told) override {
    mine.Update(told.vitality());
    SendEvent<GameLogic::OperationActivity::RefreshVitalityStateEvent>();
  }
};

}  // namespace App::Runtime::Modules
