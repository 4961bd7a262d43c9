/*
 * Runs the wish box: the player chooses a wish, then draws for a price or for watching an advert.
 * Lottery checks everything that can be known locally and hands over to Ask, which sends the
 * request. The activity's data changes only when an accepted reply arrives, and events then tell
 * the screens about it. Model rows are looked up again in each reply, because the pointers from
 * before the request may no longer hold.
 */
#include "features/activities/draws/OpActivityWishBoxSystem.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "features/activities/draws/OpActivityWishBoxModel.h"
#include "game/activities.pb.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/equipment.pb.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

namespace Events = GameLogic::OperationActivity;
using Api::Reply;
using Cfg::Shop::LotteryDrawType;
using Helper::StaticHelper;

// Two lookups that can each fail: the activity's own row, then the box under that row's
// AcitivtySubId.
const Cfg::WishBoxCfg* OperationActivityWishBoxData::WishBoxCfg() const {
  const auto* row = ActivityCfg();
  return row ? Rows().WishBox.GetOrDefault(row->AcitivtySubId) : nullptr;
}

// Only the open activity counts here, whereas the other methods take the id of the activity they
// mean.
bool OpActivityWishBoxSystem::HasFreeLottery() const {
  const auto* mine = GetModel<OpActivityWishBoxModel>()->FindOpen();
  return mine && mine->FreeSingleLotteryNum > 0;
}

void OpActivityWishBoxSystem::SelectWishItem(int32_t opActivityId, int32_t id) {
  const auto* known = GetModel<OpActivityWishBoxModel>()->Find(opActivityId);
  // Choosing the present wish again sends no request and raises no event.
  if (!known || known->CurrSelectItem == id) return;
  auto take = [this, opActivityId](const Reply& reply) {
    auto chosen = reply.Accepted<Protobuf::SelectWishItemResponse>();
    auto* mine = GetModel<OpActivityWishBoxModel>()->Find(opActivityId);
    if (!chosen || !mine) return;
    // The id comes from the reply, not from the request, so the model holds what the server has
    // confirmed. It is stored before the event, so that listeners already read the new wish.
    mine->CurrSelectItem = chosen->wish_item_id();
    SendEvent<Events::ExchangeWishItemEvent>();
  };
  GetUtility<ApiEndPoint>()->OperationActivityApi->SelectWishItem(opActivityId, id, take);
}

// Empty if the activity or its box is unknown. Every draw type other than SingleLottery gets the
// price of ten.
std::optional<Cfg::item::Simple> OpActivityWishBoxSystem::GetDrawCardCost(int32_t opActivityId,
                                                                          LotteryDrawType drawType) const {
  const auto* mine = GetModel<OpActivityWishBoxModel>()->Find(opActivityId);
  const auto* box = mine ? mine->WishBoxCfg() : nullptr;
  if (!box) return {};
  return PriceOf(drawType == LotteryDrawType::SingleLottery ? box->SingleCost : box->TenCost);
}

void OpActivityWishBoxSystem::Lottery(int32_t opActivityId, bool isAd, LotteryDrawType drawType) {
  const auto* mine = GetModel<OpActivityWishBoxModel>()->Find(opActivityId);
  const auto* box = mine ? mine->WishBoxCfg() : nullptr;
  if (!box) return;
  // Only equipment boxes need room in the equipment bag; the other pools skip this check.
  bool isEquip = box->BoxType == Cfg::LotteryPoolType::EquipPool;
  if (isEquip && GetSystem<IEquipSystem>()->EquipContentIsMax())
    return StaticHelper::ShowToast("装备背包已满请清理后再试");
  auto cost = GetDrawCardCost(opActivityId, drawType);
  const IItemSystem& items = *GetSystem<IItemSystem>();
  // An advert draw costs nothing, so the price is not checked for it. The check is also skipped
  // when there is no price to compare with.
  if (!isAd && cost && !items.IsEnough(cost->Id, cost->Num)) {
    const auto* item = items.GetCfg(cost->Id);
    SendEvent(Events::WishBoxFaildLotteryEvent{item});
    // The event above goes out even if the item is unknown, with a null pointer in it. The gift
    // pack is offered only when gems are what is lacking, not for a shortage of tickets.
    if (item && item->Type == Cfg::ItemType::Gem)
      SendEvent(GiftPackCustomPopEvent{isEquip ? "EquipLottery" : "HeroLottery"});
    return;
  }
  // 0 means that no wish has been made. Since this comes after the price check, a player who lacks
  // both hears about the price first.
  if (!mine->CurrSelectItem) return StaticHelper::ShowToast("请先选择一个心仪物品");
  // A paid draw leaves here; the remaining lines concern adverts only.
  if (!isAd) return Ask(opActivityId, false, drawType);
  if (mine->FreeSingleLotteryNum < 1) return StaticHelper::ShowToast("今日次数已用完");
  // The callback copies the id and the draw type instead of keeping `mine`, which need not outlive
  // the advert. The count of free draws is left alone here, as the reply brings the new one.
  StaticHelper::EarnByAd(Cfg::ADInfoType::ADWishBoxSingleDraw, [=, this] { Ask(opActivityId, true, drawType); });
}

void OpActivityWishBoxSystem::Ask(int32_t opActivityId, bool isAd, LotteryDrawType drawType) {
  auto turn = drawing_.Take();
  if (!turn && !isAd) return;  // who has watched an advert gets his draw in any case
  // The callback owns a copy of the turn, so the turn is held as long as the callback exists, that
  // is, while the answer is awaited. Without this copy it would end with this method.
  auto take = [this, opActivityId, drawType, turn](const Reply& reply) {
    auto drawn = reply.Accepted<Protobuf::WishBoxSingleLotteryResponse>();
    auto* mine = GetModel<OpActivityWishBoxModel>()->Find(opActivityId);
    const auto* box = mine ? mine->WishBoxCfg() : nullptr;
    // After a refused request, or if the activity has gone meanwhile, counts stay as they were and
    // no result is announced.
    if (!drawn || !box) return;
    mine->FreeSingleLotteryNum = drawn->free_single_lottery_num();
    mine->AccumulateLotteryNum = drawn->accumulate_lottery_num();
    Events::WishBoxSuccessLotteryEvent result;
    result.PoolType = box->BoxType;
    result.LotteryDrawType = drawType;
    // Both parts of the reply are optional, and the result carries whichever came. Of generated
    // equipment it passes on the uids only.
    if (auto reward = reply.Get<Protobuf::CommonReward>()) result.Reward = *reward;
    if (auto pieces = reply.Get<Protobuf::EquipGenerateResponse>())
      for (const auto& piece : pieces->equip_datas()) result.EquipIds.push_back(piece.uid());
    // Both events follow the update of the counts, so a listener that asks HasFreeLottery gets the
    // new answer.
    SendEvent(result);
    SendEvent<Events::FreeSingleLotteryNumRedDotEvent>();
  };
  GetUtility<ApiEndPoint>()->OperationActivityApi->Lottery(opActivityId, isAd, drawType, std::move(take));
}

}  // namespace App::Runtime::Modules
