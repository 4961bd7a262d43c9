/*
 * Decides whether a draw may go ahead, sends it to the server and announces the outcome by events.
 * `SingleLottery` makes the checks and follows either the advert or the price; both ways end in
 * `Ask`, which calls the server. Prices and pools come from config rows, picked mostly by the
 * level that `IShopLotteryModel` reports. Nothing here changes that level: the model takes its new
 * counters from the server's messages by itself.
 */
#include "features/shop/boxes/ShopLotterySystem.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "config/modes/Chapters.h"
#include "features/shop/boxes/IShopLotteryModel.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/equipment.pb.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Cfg::LotteryPoolType;
using Cfg::Shop::LotteryDrawType;
using Helper::StaticHelper;

// Filters a copy of the model's list, so the model stays as it is and the server's order is kept.
// A box without a config row drops out as well.
std::vector<LotteryPoolType> ShopLotterySystem::GetActiveLotteryPoolType() const {
  int32_t day = GetSystem<IPlayerSystem>()->GetCreatePlayerDays();
  auto types = GetModel<IShopLotteryModel>()->GetShopLotteryItems();
  std::erase_if(types, [day](LotteryPoolType type) {
    const auto* row = Rows().TbShopLottery.GetByType(type);
    return !row || !Rules::IsBoxOpen(*row, day);
  });
  return types;
}

std::optional<ShopLotterySystem::Simple> ShopLotterySystem::GetDrawCardCost(LotteryPoolType type,
                                                                            LotteryDrawType drawType) const {
  const auto* box = Rows().TbShopLottery.GetByType(type);
  if (!box) return {};
  auto choose = [&](const auto* row) -> std::optional<Simple> {
    if (!row) return {};
    return PriceOf(drawType == LotteryDrawType::SingleLottery ? row->SingleCost : row->TenCost);
  };
  // The price row is found by the level of the box or, for boxes with another way of pricing, by
  // the step of equipment, which counts as 1 while there is no equipment system.
  if (box->CostItemCalc == Cfg::CostItemCalcType::LotteryCostCalcPoolLevel)
    return choose(Rows().TbPoolLevelLotteryCost.Get(GetModel<IShopLotteryModel>()->GetLotteryPoolLevel(type), type));
  IEquipSystem* equipment = GetSystem<IEquipSystem>();
  return choose(Rows().TbEquipStepLotteryCost.GetOrDefault(equipment ? equipment->ShopEquipStep() : 1));
}

// Looks at the priority cost alone: a player who could pay for ten draws only in the other way
// gets false.
bool ShopLotterySystem::IsHeroLotteryTenCanUseSpecialItem() const {
  const auto* row = Rows().TbPoolLevelLotteryCost.Get(
      GetModel<IShopLotteryModel>()->GetLotteryPoolLevel(LotteryPoolType::HeroPool), LotteryPoolType::HeroPool);
  return row && GetSystem<IItemSystem>()->IsEnough(row->TenCost.PriorityCost.Id, row->TenCost.PriorityCost.Num);
}

void ShopLotterySystem::SingleLottery(LotteryPoolType type, bool isAd, LotteryDrawType drawType) {
  IEquipSystem* equipment = GetSystem<IEquipSystem>();
  // Stands before the advert branch, so that the player doesn't watch an advert just to learn that
  // the bag is full.
  if (type == LotteryPoolType::EquipPool && equipment && equipment->EquipContentIsMax())
    return StaticHelper::ShowToast("装备背包已满请清理后再试");
  if (isAd) {
    if (GetModel<IShopLotteryModel>()->GetFreeLotteryNumByType(type) < 1)
      return StaticHelper::ShowToast("今日次数已用完");
    return StaticHelper::EarnByAd(Cfg::ADInfoType::ADShopSingleDraw, [=, this] { Ask(type, true, drawType); });
  }
  auto cost = GetDrawCardCost(type, drawType);
  if (!cost) return Engine::Log::Error("The box {} has no price.", static_cast<int>(type));
  IItemSystem& items = *GetSystem<IItemSystem>();
  if (items.IsEnough(cost->Id, cost->Num)) return Ask(type, false, drawType);
  const auto* item = items.GetCfg(cost->Id);
  if (!item) return;
  // The first event names the missing item, whatever it is. Only missing gems also call up a gift
  // pack, with one name for the equipment box and another for all other boxes.
  SendEvent(FaildLotteryEvent{item});
  if (item->Type == Cfg::ItemType::Gem)
    SendEvent(GiftPackCustomPopEvent{type == LotteryPoolType::EquipPool ? "EquipLottery" : "HeroLottery"});
}

void ShopLotterySystem::Ask(LotteryPoolType type, bool isAd, LotteryDrawType drawType) {
  // The callback below holds a copy of `turn`, so the turn lasts until the reply has been dealt
  // with and not just until this method returns.
  auto turn = drawing_.Take();
  if (!turn && !isAd) return;  // who has watched an advert gets his draw in any case
  GetUtility<ApiEndPoint>()->ShopApi->SingleLottery(
      type, isAd, drawType, false, [this, type, drawType, turn](const Kestrel::App::Api::Reply& reply) {
        if (reply.ShowRefusal()) return;
        SuccessLotteryEvent result{.PoolType = type, .LotteryDrawType = drawType};
        // Rewards and pieces of equipment are read separately; whichever the reply lacks stays
        // empty in the event.
        if (auto reward = reply.Get<Protobuf::CommonReward>()) result.Reward = *reward;
        if (auto pieces = reply.Get<Protobuf::EquipGenerateResponse>())
          for (const auto& piece : pieces->equip_datas()) result.EquipIds.push_back(piece.uid());
        SendEvent(result);
        SendEvent<UpdateShopLotteryRedDotEvent>();
      });
}

const Cfg::LotteryPoolCfg* ShopLotterySystem::GetCurrVipLevelBoxByType(LotteryPoolType type) const {
  const auto* box = Rows().TbLotteryPoolLevelBox.Get(GetModel<IShopLotteryModel>()->GetLotteryPoolLevel(type), type);
  return box ? box->BoxPool_Ref : nullptr;
}

std::map<int32_t, int32_t> ShopLotterySystem::GetAllCardPoolCfgByType(LotteryPoolType type) const {
  std::map<int32_t, int32_t> pools;
  for (const auto& row : Rows().TbLotteryPoolLevelBox.DataList())
    if (row.Type == type) pools[row.Level] = row.BoxPool;
  return pools;
}

std::map<int32_t, int32_t> ShopLotterySystem::GetChapterEquipStepInfos() const {
  std::map<int32_t, int32_t> chapters;
  // `try_emplace` keeps the first row in table order. Chapters 1 and 2 with step 1 and chapter 3
  // with step 2 give {1: 1, 2: 3}.
  for (const auto& row : Rows().TbChapter.DataList())
    if (row.Type == Cfg::ChapterType::Normal) chapters.try_emplace(row.ShopEquipStep, row.Id);
  return chapters;
}

}  // namespace App::Runtime::Modules
