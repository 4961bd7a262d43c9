/*
 * Sells draws from boxes, singly or by ten, for a price or for an advert. A draw is checked and
 * paid, then its items are picked one after another while the count towards a guaranteed quality
 * is kept. At the end the draws are added to the box's level, and the reply shows the new state of
 * all boxes. The functions outside the inner namespace can be used by other code that draws from
 * the same boxes.
 */
#include "shop/Boxes.h"

#include "Chance.h"
#include "Features.h"
#include "Players.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "game/items.pb.h"
#include "game/records_shop.pb.h"
#include "game/requests_items.pb.h"
#include "game/shop.pb.h"
#include "growth/Equipment.h"
#include "modes/Chapters.h"
#include "rules/Equipment.h"

/// Boxes to draw heroes and equipment from.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LotteryPoolType;
using Cfg::QualityType;
using Cfg::ShopLotteryCfg;
using Kestrel::Protobuf::ErrorCode;

/// Several boxes may share a level, or the count towards the next guaranteed draw.
struct Box {
  // One entry can serve several pools: adverts is looked up by a pool's own type, level and draws
  // by its LevelupType, unlucky and sure by its BaodiType.
  int32_t level = 1, draws = 0;  // since that level
  int32_t unlucky = 0;           // draws since the last one of the guaranteed quality
  int32_t sure = 0;              // how many guaranteed draws there were
  int32_t adverts = 0;           // free draws for adverts today
};
BOOST_DESCRIBE_STRUCT(Box, (), (level, draws, unlucky, sure, adverts))

struct Boxes {
  static constexpr std::string_view Record = "boxes";
  std::map<int32_t, Box> boxes;  // by type of pool
};
BOOST_DESCRIBE_STRUCT(Boxes, (), (boxes))

Box& Of(Call& call, LotteryPoolType type) { return call.My<Boxes>().boxes[static_cast<int32_t>(type)]; }
// Returns a copy, so changes to it are lost. To store something, call the version above with a
// Call that isn't const.
Box Of(const Call& call, LotteryPoolType type) {
  return Engine::At(call.My<Boxes>().boxes, static_cast<int32_t>(type));
}

void Tell(const Call& call, const ShopLotteryCfg& row, G::ShopLotteryInfoData& info) {
  info.set_lottery_pool_type(static_cast<int32_t>(row.Type));
  // Kept from going below 0 in case the table allows fewer adverts than were already used.
  info.set_free_lottery_num(std::max(row.FreeAdLotteryNum - Of(call, row.Type).adverts, 0));
  Box level = Of(call, row.LevelupType);
  info.set_lottery_level(level.level);
  info.set_lottery_level_num(level.draws);
  const auto& steps = call.tables.TbLotteryPoolLevelTimes;
  if (!steps.Get(level.level + 1, row.LevelupType))  // at the last level, the count is shown as full
    if (const auto* last = steps.Get(level.level, row.LevelupType)) info.set_lottery_level_num(last->LotteryTimes);
  info.set_accumulate_lottery_num(Of(call, row.BaodiType).unlucky);
  info.set_used_bao_di_count(Of(call, row.BaodiType).sure);
}

void TellAll(Call& call) {
  auto& info = *call.Reply<G::GetShopDataResponse>().mutable_shop_data()->mutable_shop_lottery_info();
  // Lets this run twice on the same reply without listing each box twice.
  info.Clear();
  for (const auto& row : call.tables.TbShopLottery.DataList()) Tell(call, row, *info.add_lottery_info_data());
}

const Cfg::Shop::LotteryCostItem& PriceOf(const Call& call, const ShopLotteryCfg& row, bool ten) {
  // The price depends either on the level of the box or on the player's step in the shop. A
  // missing row in either table ends in the refusal below.
  if (row.CostItemCalc == Cfg::CostItemCalcType::LotteryCostCalcPoolLevel) {
    if (const auto* price = call.tables.TbPoolLevelLotteryCost.Get(Of(call, row.LevelupType).level, row.Type))
      return ten ? price->TenCost : price->SingleCost;
  } else {
    if (const auto* price = call.tables.TbEquipStepLotteryCost.GetOrDefault(ShopStep(call)))
      return ten ? price->TenCost : price->SingleCost;
  }
  throw Refusal("The box has no price.");
}

/// The current rule for guaranteed draws: after how many draws one comes, and its quality.
const Cfg::LotteryBaoDiCfg* SureStep(const Call& call, LotteryPoolType type) {
  // Takes the last row in table order whose AlreadyBaoDiCount has been reached, so rows must
  // ascend. With rows for 0, 1 and 5, a player with 3 guaranteed draws is on the row for 1. The
  // first row of the type is accepted in any case; null means that the type has no guarantee.
  const Cfg::LotteryBaoDiCfg* found = nullptr;
  for (const auto& step : call.tables.TbLotteryBaoDi.DataList())
    if (step.Type == type && (!found || step.AlreadyBaoDiCount <= Of(call, type).sure)) found = &step;
  return found;
}

void Draw(Call& call) {
  const auto& request = call.Get<G::ShopLotteryRequest>();
  const auto* row = call.tables.TbShopLottery.GetByType(static_cast<LotteryPoolType>(request.lottery_pool_type()));
  if (!row || !Rules::IsBoxOpen(*row, DayOf(call))) throw Refusal("宝箱未开放", ErrorCode::LevelLow);
  // Throws for an unknown kind of draw, so it comes before the payment.
  bool ten = IsTen(request.lottery_draw_type());
  if (row->Type == LotteryPoolType::EquipPool) CheckBag(call);
  if (request.is_ad()) {
    // Adverts pay for single draws only, and each box has its own daily number.
    int32_t& adverts = Of(call, row->Type).adverts;
    if (ten || adverts >= row->FreeAdLotteryNum) throw Refusal("今日次数已用完", ErrorCode::TimesLimit);
    ++adverts;
  } else {
    call.PayDraw(PriceOf(call, *row, ten));
  }

  call.Reply<G::CommonReward>().set_is_hide(true);  // the result has its own screen
  Box& luck = Of(call, row->BaodiType);
  int32_t draws = ten ? 10 : 1;
  QualityType best = QualityType::N;
  for (int32_t i = 1; i <= draws; ++i) {
    // Looked up for every draw, as a guaranteed one raises sure and can lead to the next step in
    // the middle of ten.
    const auto* step = SureStep(call, row->BaodiType);
    // Counts the draw about to be made: with a LotteryCount of 10, nine unlucky draws make the
    // tenth sure.
    bool isSure = step && luck.unlucky + 1 >= step->LotteryCount;
    // Ten draws contain at least one SR.
    QualityType least = isSure                                        ? step->Quality
                        : ten && i == draws && best < QualityType::SR ? QualityType::SR
                                                                      : QualityType::N;
    const auto& pool = DrawFromBox(call, row->Type, least);
    QualityType quality = pool.ID_Ref->Quality;
    // Decides on the tenth draw: if nine gave nothing of SR or above, the last is picked from SR
    // upwards.
    best = std::max(best, quality);
    if (isSure) ++luck.sure;
    // A lucky draw of the step's quality also restarts the count, but doesn't raise sure. Without
    // a step the count just grows.
    luck.unlucky = step && quality >= step->Quality ? 0 : luck.unlucky + 1;
    call.Give({Cfg::item::MakeSimple(pool.ID, pool.Num)});  // one by one, as each is a card on the result's screen
  }
  // Comes after the loop, so all ten draws use the level that the box had when they were paid.
  CountDraws(call, row->Type, draws);
}

}  // namespace

bool IsTen(int32_t drawType) {
  auto type = static_cast<Cfg::Shop::LotteryDrawType>(drawType);
  if (type == Cfg::Shop::LotteryDrawType::TenLottery) return true;
  if (type == Cfg::Shop::LotteryDrawType::SingleLottery) return false;
  throw Refusal("There is no such draw.");
}

int32_t ShopStep(const Call& call) { return Rules::SoldStep(call.tables, HighestPassed(*call.account, call.world)); }

const Cfg::RewardPool& DrawFromBox(const Call& call, LotteryPoolType type, QualityType least) {
  const auto* row = call.tables.TbShopLottery.GetByType(type);
  // The level comes from the shared counter, but the contents belong to the box's own type.
  const auto* box = row ? call.tables.TbLotteryPoolLevelBox.Get(Of(call, row->LevelupType).level, type) : nullptr;
  std::vector<const Cfg::RewardPool*> pools;
  // Entries below the wanted quality drop out before the pick, so weights count among the rest: of
  // 70, 25 and 5 without the 70, the 25 has 25 in 30. An unknown box or level leaves the list
  // empty and is refused as well.
  if (box && box->BoxPool_Ref)
    for (const auto& entry : box->BoxPool_Ref->ItemPools)
      if (entry.Pools.ID_Ref && entry.Pools.ID_Ref->Quality >= least) pools.push_back(&entry.Pools);
  if (pools.empty()) throw Refusal("The box is empty.");
  return *PickByWeight(pools, &Cfg::RewardPool::Weight);
}

// The type must be in the table, as its row is used without a test.
void CountDraws(Call& call, LotteryPoolType type, int32_t draws) {
  LotteryPoolType shared = call.tables.TbShopLottery.GetByType(type)->LevelupType;
  Box& level = Of(call, shared);
  level.draws += draws;
  // Many draws can gain several levels, and the surplus is carried over. At level 1 with 25 draws,
  // if level 2 takes 10 and level 3 takes 20, 15 are left at level 2. At the last level there is
  // no next row, and draws keeps growing.
  while (const auto* next = call.tables.TbLotteryPoolLevelTimes.Get(level.level + 1, shared)) {
    if (level.draws < next->LotteryTimes) break;
    level.draws -= next->LotteryTimes;
    ++level.level;
  }
  if (type == LotteryPoolType::EquipPool)
    call.Progress<Cfg::Task::LotteryEquip>(draws);
  else
    call.Progress<Cfg::Task::LotteryHero>(draws);
  auto& reply = call.Reply<G::ShopLotteryResponse>();
  // Tells all boxes, since others may share the counters that have just changed.
  for (const auto& row : call.tables.TbShopLottery.DataList()) Tell(call, row, *reply.add_lottery_info_datas());
}

void AddBoxes(Features& all) {
  // Only adverts are daily; levels and the count towards a guaranteed draw carry on.
  all.newDay.push_back([](Call& call) {
    for (auto& [type, box] : call.My<Boxes>().boxes) box.adverts = 0;
  });
  all.tell.push_back(TellAll);
  all.tellDay.push_back(TellAll);
  all.Add("api/v1/shop/Lottery", Draw);
}

}  // namespace Backend
