#pragma once
#include "features/activities/hub/ActivityModel.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime::Modules {

struct OperationActivityWishBoxData : OperationActivityData {
  int32_t FreeSingleLotteryNum = 0;  // draws left today for watching an advert
  int32_t AccumulateLotteryNum = 0;  // draws towards the guaranteed prize
  int32_t CurrSelectItem = 0;        // the wish; 0 if none has been made

  /// Null when the tables have no such box.
  const Cfg::WishBoxCfg* WishBoxCfg() const;
};

class OpActivityWishBoxModel : public ActivityModel<OperationActivityWishBoxData, Cfg::OperationActivityType::WishBox> {
 protected:
  void Update(OperationActivityWishBoxData& mine, const Protobuf::OperationActivityData& told) override {
    mine.FreeSingleLotteryNum = told.wish_box().free_single_lottery_num();
    mine.AccumulateLotteryNum = told.wish_box().accumulate_lottery_num();
    mine.CurrSelectItem = told.wish_box().curr_select_item();
    SendEvent<GameLogic::OperationActivity::FreeSingleLotteryNumRedDotEvent>();
  }
};

}  // namespace App::Runtime::Modules
