/*
 * Rolls items from weighted pools. A reward list passes through a fixed order: draws, then the
 * guaranteed quality, then the replacement of one quality, and last the rewards given outright.
 * The single-pool method shares the pool building and the draw but skips those later passes.
 */
#include "game/core/random/RandomSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "framework/base/utils/RandomUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"

namespace App::Runtime::Modules {

namespace RandomUtil = Kestrel::Core::Utils::RandomUtil;
using Cfg::Items::ItemCfg;

namespace {

using Pool = std::vector<RandomUtil::WeightedObject<const Cfg::PoolWeightItem*>>;

// The pool points into the row's items, so the row has to outlive it.
Pool PoolOf(const Cfg::Items::RandomItemPoolCfg& row) {
  Pool pool;
  for (const auto& item : row.ItemPools) pool.emplace_back(&item, item.Weight);
  return pool;
}

// The pool must hold an item, since the drawn pointer is read at once. A Num below 1 counts as 1.
ItemExtend Draw(Pool& pool) {
  const auto* item = RandomUtil::SampleWeight(pool);
  return {item->ID, item->ID_Ref, std::max(item->Num, 1)};
}

}  // namespace

std::vector<const ItemCfg*> RandomSystem::GetItemsByTypeAndQuality(Cfg::ItemType type, Quality quality) const {
  return GetSystem<IItemSystem>()->GetCfgs(type, quality);
}

std::vector<ItemExtend> RandomSystem::AddRandomItem(
    const std::vector<Cfg::AnyOf<Cfg::item::RandomRewardItem>>& randomRewards, int32_t num, int32_t baoDiNum,
    Quality baoDiQuality, int32_t replaceNum, Quality replaceQuality, int32_t replaceId) const {
  std::vector<RandomUtil::WeightedObject<Pool>> pools;
  std::vector<ItemExtend> items, given;
  for (const auto& reward : randomRewards) {
    if (const auto* pool = dynamic_cast<const Cfg::item::RewardInPools*>(reward.get())) {
      if (pool->Pools.ID_Ref) pools.emplace_back(PoolOf(*pool->Pools.ID_Ref), pool->Pools.Weight);
    } else if (const auto* item = dynamic_cast<const Cfg::item::RewardInTable*>(reward.get())) {
      given.push_back({item->Item.Id, GetSystem<IItemSystem>()->GetCfg(item->Item.Id), item->Item.Num});
    }
  }
  for (int32_t i = 0; i < num && !pools.empty(); ++i) {
    // Two stages: the pool weights choose a pool, then the item weights choose within it. With
    // pool weights 1 and 3, the second pool serves about three draws in four.
    auto pool = RandomUtil::SampleWeight(pools);
    items.push_back(Draw(pool));
  }

  auto isOf = [](Quality quality) {
    return [quality](const ItemExtend& item) { return item.Cfg && item.Cfg->Quality == quality; };
  };
  // The drawn quantity is kept. A null row leaves the item as it was.
  auto become = [](ItemExtend& item, const ItemCfg* row) {
    if (row) item = {row->ID, row, item.Quantity};
  };
  // With baoDiNum 3 and one such draw already, 2 are missing and the first two other draws with a
  // row change. Zero or less changes nothing.
  auto missing = baoDiNum - std::ranges::count_if(items, isOf(baoDiQuality));
  for (auto& item : items)
    if (missing > 0 && item.Cfg && !isOf(baoDiQuality)(item)) {
      become(item, RandomUtil::Sample(GetItemsByTypeAndQuality(item.Cfg->Type, baoDiQuality)));
      --missing;
    }
  for (auto& item : items) {
    // A positive count runs down to 0 and ends the loop, while -1 is never lowered and so covers
    // all matches.
    if (replaceNum == 0) break;
    if (!isOf(replaceQuality)(item)) continue;
    become(item, replaceId == -1 ? RandomUtil::Sample(GetItemsByTypeAndQuality(item.Cfg->Type, replaceQuality))
                                 : GetSystem<IItemSystem>()->GetCfg(replaceId));
    if (replaceNum > 0) --replaceNum;
  }
  // Joined last, so rewards given outright neither count towards the guarantee nor get replaced.
  Engine::Append(items, given);
  return Helper::StaticHelper::CombineItemExtendList(items);
}

void RandomSystem::GeneralRandomItem(int32_t randomItemId, int32_t num, std::vector<ItemExtend>& items) const {
  const auto* row = Rows().RandomItemPool.GetOrDefault(randomItemId);
  // An unknown id or an empty pool leaves the caller's items untouched.
  if (!row || row->ItemPools.empty()) return;
  auto pool = PoolOf(*row);
  for (int32_t i = 0; i < num; ++i) items.push_back(Draw(pool));
}

}  // namespace App::Runtime::Modules
