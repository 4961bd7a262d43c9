/*
 * Keeps the player's growth fund records in one map keyed by fund type, next to lookups of the
 * configured rows that describe the funds. The record lookup returns a const reference and the row
 * lookups return const pointers, so callers read through this class and cannot change its state.
 * The map is what UpdateData and ClearData exist for, as it is the only state declared here.
 */
#pragma once
#include <map>

#include "features/shop/funds/IGrowthFundModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/gift_packs.pb.h"

namespace App::Runtime::Modules {

class GrowthFundModel : public Brook::Runtime::AbstractModel, public IGrowthFundModel, public IClearData {
 public:
  const Protobuf::GrowthFundDbModelPb& GetGrowthFund(GrowthFundType type) const override;
  const Cfg::GrowthFundCfg* GetGrowthFundCfg(int32_t growthFundId) const override;
  const Cfg::GrowthFundCfg* GetGrowthFundCfg(GrowthFundType type) const override;
  const Cfg::GrowthFundCfg* GetGrowthFundCfg(Cfg::FeatureType feature) const override;
  const Cfg::GrowthFundPurchaseCfg* GetPurchaseCfg(int32_t purchaseId) const override;
  const Cfg::GrowthFundRewardCfg* GetRewardCfg(int32_t rewardId) const override;
  std::vector<const Cfg::GrowthFundRewardCfg*> GetAllRewardCfg(GrowthFundType type) const override;
  std::vector<PaidColumn> GetAllPurchaseCfg(GrowthFundType type) const override;

  // Clearing destroys every stored record, so a reference to one of them must not be kept across
  // this call.
  void ClearData() override { funds_.clear(); }

 protected:
  void OnInit() override;

 private:
  void UpdateData(const Protobuf::GrowthFundDbModelPb& fund);

  std::map<GrowthFundType, Protobuf::GrowthFundDbModelPb> funds_;
};

}  // namespace App::Runtime::Modules
