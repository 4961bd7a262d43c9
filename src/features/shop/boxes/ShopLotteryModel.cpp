/*
 * Keeps the latest record of each box from the server and answers from it and from the config
 * tables. The shop data and the reply to a draw both feed the list through `Store`. Levels and
 * guarantee counts are read from the box that the config row points to, which may be another one.
 * Counters of a box that isn't in the list read as zero.
 */
#include "features/shop/boxes/ShopLotteryModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/shop.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Cfg::LotteryPoolType;
using Kestrel::Core::Utils::TimeUtil;

static const Cfg::ShopLotteryCfg* RowOf(LotteryPoolType type) { return Rows().TbShopLottery.GetByType(type); }

void ShopLotteryModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetShopDataResponse>([this](const auto& reply) {
    for (const Box& box : reply.shop_data().shop_lottery_info().lottery_info_data()) Store(box, true);
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::ShopLotteryResponse>([this](const auto& reply) {
    for (const Box& box : reply.lottery_info_datas()) Store(box, false);
  }));
}

// Replaces a known box in place, which keeps the order of the list. Only the shop data may append;
// an unknown box in the reply to a draw is dropped.
void ShopLotteryModel::Store(const Box& box, bool mayAdd) {
  auto known = std::ranges::find(boxes_, box.lottery_pool_type(), &Box::lottery_pool_type);
  if (known != boxes_.end())
    *known = box;
  else if (mayAdd)
    boxes_.push_back(box);
}

// The reference points into `boxes_`, so it must not be kept across `Store` or `ClearData`.
const ShopLotteryModel::Box& ShopLotteryModel::Find(LotteryPoolType type) const {
  auto box = std::ranges::find(boxes_, static_cast<int32_t>(type), &Box::lottery_pool_type);
  return box == boxes_.end() ? Box::default_instance() : *box;
}

std::vector<LotteryPoolType> ShopLotteryModel::GetShopLotteryItems() const {
  std::vector<LotteryPoolType> types;
  for (const Box& box : boxes_) types.push_back(static_cast<LotteryPoolType>(box.lottery_pool_type()));
  return types;
}

int32_t ShopLotteryModel::GetFreeLotteryNumByType(LotteryPoolType type) const { return Find(type).free_lottery_num(); }
int32_t ShopLotteryModel::GetDefaultFreeLotteryNumByType(LotteryPoolType type) const {
  const auto* row = RowOf(type);
  return row ? row->FreeAdLotteryNum : 0;
}

// Boxes from `SpadesHeroPool` to `DiamondsHeroPool` in the order of the enum close at the next
// local midnight: at 15:00 on the 3rd this gives 0:00 on the 4th.
int64_t ShopLotteryModel::GetEntTime(LotteryPoolType type) const {
  if (type < LotteryPoolType::SpadesHeroPool || type > LotteryPoolType::DiamondsHeroPool) return 0;
  return static_cast<int64_t>(TimeUtil::LocalNow().AddDays(1).Date().ToUnixTime());
}

int32_t ShopLotteryModel::GetLotteryPoolLevel(LotteryPoolType type) const {
  const auto* row = RowOf(type);
  return row ? Find(row->LevelupType).lottery_level() : 0;
}
int32_t ShopLotteryModel::GetLotteryPoolLevelNum(LotteryPoolType type) const {
  const auto* row = RowOf(type);
  return row ? Find(row->LevelupType).lottery_level_num() : 0;
}
int32_t ShopLotteryModel::GetAccumulateLotteryNum(LotteryPoolType type) const {
  const auto* row = RowOf(type);
  return row ? Find(row->BaodiType).accumulate_lottery_num() : 0;
}

int32_t ShopLotteryModel::GetCurrBaoDiNeedLotteryCount(LotteryPoolType type) const {
  const auto* row = RowOf(type);
  // Comparing addresses tells a box that isn't in the list from one whose counters are all zero.
  if (!row || &Find(row->BaodiType) == &Box::default_instance()) return 0;
  const Cfg::LotteryBaoDiCfg* found = nullptr;
  // The last fitting row wins, so this relies on rows of a type standing in rising
  // `AlreadyBaoDiCount`. With rows for 0, 1 and 3 and a used count of 2, the row for 1 is taken.
  // The first row of the type is the fallback.
  for (const auto& step : Rows().TbLotteryBaoDi.DataList())
    if (step.Type == row->BaodiType && (!found || step.AlreadyBaoDiCount <= Find(row->BaodiType).used_bao_di_count()))
      found = &step;
  return found ? found->LotteryCount : 0;
}

}  // namespace App::Runtime::Modules
