#pragma once
#include "engine/base/Lists.h"
#include "features/activities/hub/ActivityModel.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime::Modules {

struct ActivityCuriosaData : OperationActivityData {
  int32_t CuriosaReceiveCount = 0;       // days whose reward was claimed
  bool IsReceiveCuriosaReward = false;   // whether today's was claimed
  std::map<int32_t, int32_t> Exchanged;  // number of exchanges, by row

  /// Null when the tables lack it.
  const Cfg::CuriosaCfg* CuriosaCfg() const;
  /// Its offers, in the order of the table.
  std::vector<const Cfg::CuriosaExchangeCfg*> CuriosaExchangeCfgs() const;
  int32_t ExchangeCount(int32_t exchangeId) const { return Engine::At(Exchanged, exchangeId); }
};

class OpActivityCuriosaModel : public ActivityModel<ActivityCuriosaData, Cfg::OperationActivityType::CuriosaExchange> {
 protected:
  void Update(ActivityCuriosaData& mine, const Protobuf::OperationActivityData& told) override {
    mine.CuriosaReceiveCount = told.curiosa().curiosa_receive_count();
    mine.IsReceiveCuriosaReward = told.curiosa().is_receive_curiosa_reward();
    mine.Exchanged.clear();
    for (const auto& info : told.curiosa().curiosa_exchange_info_datas())
      mine.Exchanged.emplace(info.cid(), info.exchange_count());
    SendEvent<GameLogic::OperationActivity::CuriosaRewardRedDotEvent>();
  }
};

}  // namespace App::Runtime::Modules
