/*
 * Answers what can be claimed in a growth fund and sends the claim requests. Each answer is
 * computed afresh from the model's records and rows together with the unlock system, and nothing
 * is cached here. The fund-wide questions first cut the sorted rows at the first locked one, then
 * test the remaining rows column by column. A claim changes no local record: it only calls the
 * API, so the answers change once the model's record does.
 */
#include "features/shop/funds/GrowthFundSystem.h"

#include "config/economy/GiftPacks.h"
#include "engine/base/Lists.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/gift_packs.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"

namespace App::Runtime::Modules {

using Cfg::GrowthFundRewardCfg;
using Helper::StaticHelper;

bool GrowthFundSystem::IsPurchased(GrowthFundType type, int32_t purchaseCfgId) const {
  const auto& bought = Model().GetGrowthFund(type).purchased_cfg_id_records();
  return Engine::Contains(bought, purchaseCfgId);
}

// The row id and the column must match within the same record. Having claimed column 0 of a row
// says nothing about its column 1.
bool GrowthFundSystem::IsReceivedReward(GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) const {
  return std::ranges::any_of(Model().GetGrowthFund(type).reward_list(), [&](const auto& row) {
    const auto& columns = row.reward_received_records();
    return row.growth_fund_reward_cfg_id() == rewardCfgId && Engine::Contains(columns, columnIndex);
  });
}

bool GrowthFundSystem::IsUnlocked(const GrowthFundRewardCfg& row) const {
  return GetSystem<IUnlockSystem>()->IsUnlocked(row.UnlockCondition);
}

size_t GrowthFundSystem::CountUnlocked(const std::vector<const GrowthFundRewardCfg*>& rows) const {
  // Stops at the first locked row, even if a later one is unlocked: unlocked, unlocked, locked,
  // unlocked gives 2. With no locked row, find_if returns the end and the result is the full size.
  auto locked = std::ranges::find_if(rows, [this](const auto* row) { return !IsUnlocked(*row); });
  return static_cast<size_t>(locked - rows.begin());
}

bool GrowthFundSystem::HasUnreceivedReward(const GrowthFundRewardCfg& row) const {
  const auto* fund = Model().GetGrowthFundCfg(row.Type);
  if (!fund) return false;
  // The two lists may differ in length, so only indices present in both are read.
  for (size_t i = 0; i < std::min(fund->ColumnDataList.size(), row.RewardList.size()); ++i) {
    int32_t purchase = fund->ColumnDataList[i].PurchaseId;
    // A purchase id below 1 marks a free column, which needs no purchase.
    if ((purchase < 1 || IsPurchased(row.Type, purchase)) &&
        !IsReceivedReward(row.Type, row.Id, static_cast<int32_t>(i)))
      return true;
  }
  return false;
}

bool GrowthFundSystem::HasUnreceivedReward(GrowthFundType type) const {
  auto rows = Model().GetAllRewardCfg(type);
  // Shrinks the list to its unlocked rows, because the overload for a single row does not check
  // the unlock condition itself.
  rows.resize(CountUnlocked(rows));
  return std::ranges::any_of(rows, [this](const auto* row) { return HasUnreceivedReward(*row); });
}

bool GrowthFundSystem::HasLockedReward(GrowthFundType type) const {
  auto rows = Model().GetAllRewardCfg(type);
  return CountUnlocked(rows) < rows.size();
}

int32_t GrowthFundSystem::GetCanReceiveRewardFirstIndex(GrowthFundType type) const {
  auto rows = Model().GetAllRewardCfg(type);
  if (rows.empty()) return -1;
  rows.resize(CountUnlocked(rows));
  auto open = std::ranges::find_if(rows, [this](const auto* row) { return HasUnreceivedReward(*row); });
  // With 3 unlocked rows, the second being claimable, this gives 1; with nothing claimable it
  // gives 2. With none unlocked, the signed size makes 0 - 1 = -1, which is raised to 0.
  return static_cast<int32_t>(open != rows.end() ? open - rows.begin() : std::max<ptrdiff_t>(std::ssize(rows) - 1, 0));
}

int32_t GrowthFundSystem::GetUnlockedLastRewardCfgId(GrowthFundType type) const {
  auto rows = Model().GetAllRewardCfg(type);
  // Counts at least one row, so a fund whose rows are all locked gives the id of its first row.
  // Callers that need a reached row have to check the unlock condition too.
  return rows.empty() ? 0 : rows[std::max<size_t>(CountUnlocked(rows), 1) - 1]->Id;
}

void GrowthFundSystem::OneKeyGetReward(GrowthFundType type) {
  if (!HasUnreceivedReward(type)) return StaticHelper::ShowToast("无可领取的奖励");
  GetUtility<ApiEndPoint>()->GrowthFundApi->OneKeyGetReward(type);
}

void GrowthFundSystem::GetRewardByIndex(GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) {
  if (IsReceivedReward(type, rewardCfgId, columnIndex)) return StaticHelper::ShowToast("奖励已领取");
  GetUtility<ApiEndPoint>()->GrowthFundApi->GetRewardByIndex(type, rewardCfgId, columnIndex);
}

}  // namespace App::Runtime::Modules
