/*
 * Keeps the latest state of each growth fund as the server sent it, and looks up the matching
 * config rows. Both kinds of reply go through UpdateData and are then announced by events, so
 * listeners that read the model find the new state.
 */
#include "features/shop/funds/GrowthFundModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/GiftPacks.h"
#include "game/interfaces/shop/funds/IGrowthFundSystem.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void GrowthFundModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GrowthFundDataResponse>([this](const auto& reply) {
    for (const auto& fund : reply.list()) UpdateData(fund);
    // Sent once after the whole list, so no listener sees it half updated.
    SendEvent<GrowthFundDataUpdateEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GrowthFundReceiveRewardResponse>([this](const auto& reply) {
    UpdateData(reply.model());
    SendEvent(GrowthCardRefreshEvent{static_cast<GrowthFundType>(reply.model().growth_fund_type())});
    SendEvent<GrowthFundDataUpdateEvent>();
  }));
}

void GrowthFundModel::UpdateData(const Protobuf::GrowthFundDbModelPb& fund) {
  // Replaces the whole record of this type. Funds that a reply doesn't mention keep their old
  // state.
  funds_[static_cast<GrowthFundType>(fund.growth_fund_type())] = fund;
}

const Protobuf::GrowthFundDbModelPb& GrowthFundModel::GetGrowthFund(GrowthFundType type) const {
  auto fund = funds_.find(type);
  // An unknown fund reads as an empty message. The default instance is static, so the reference
  // stays valid.
  return fund == funds_.end() ? Protobuf::GrowthFundDbModelPb::default_instance() : fund->second;
}

const Cfg::GrowthFundCfg* GrowthFundModel::GetGrowthFundCfg(int32_t growthFundId) const {
  return Rows().TbGrowthFund.GetById(growthFundId);
}
const Cfg::GrowthFundCfg* GrowthFundModel::GetGrowthFundCfg(GrowthFundType type) const {
  return Rows().TbGrowthFund.GetByType(type);
}
const Cfg::GrowthFundCfg* GrowthFundModel::GetGrowthFundCfg(Cfg::FeatureType feature) const {
  return Rows().TbGrowthFund.GetByFeatureType(feature);
}
const Cfg::GrowthFundPurchaseCfg* GrowthFundModel::GetPurchaseCfg(int32_t purchaseId) const {
  return Rows().TbGrowthFundPurchase.GetById(purchaseId);
}
const Cfg::GrowthFundRewardCfg* GrowthFundModel::GetRewardCfg(int32_t rewardId) const {
  return Rows().TbGrowthFundReward.GetOrDefault(rewardId);
}

std::vector<const Cfg::GrowthFundRewardCfg*> GrowthFundModel::GetAllRewardCfg(GrowthFundType type) const {
  std::vector<const Cfg::GrowthFundRewardCfg*> rows;
  for (const auto& row : Rows().TbGrowthFundReward.DataList())
    if (row.Type == type) rows.push_back(&row);
  // Sorted by id, so the result doesn't depend on the order of the table.
  std::ranges::sort(rows, {}, [](const auto* row) { return row->Id; });
  return rows;
}

std::vector<IGrowthFundModel::PaidColumn> GrowthFundModel::GetAllPurchaseCfg(GrowthFundType type) const {
  std::vector<PaidColumn> columns;
  const auto* fund = GetGrowthFundCfg(type);
  if (!fund) return columns;
  // Columns without a purchase row are left out, but the others keep their index in the config: if
  // the second of three has none, the result holds 0 and 2.
  for (size_t i = 0; i < fund->ColumnDataList.size(); ++i)
    if (const auto* purchase = GetPurchaseCfg(fund->ColumnDataList[i].PurchaseId))
      columns.push_back({static_cast<int32_t>(i), purchase});
  return columns;
}

}  // namespace App::Runtime::Modules
