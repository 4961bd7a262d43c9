#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
struct GrowthFundCfg;
struct GrowthFundPurchaseCfg;
struct GrowthFundRewardCfg;
enum class FeatureType : int32_t;
enum class GrowthFundType : int32_t;
}  // namespace Cfg
namespace App::Protobuf {
class GrowthFundDbModelPb;
}

namespace App::Runtime::Modules {

/// The player's purchases and claims of each growth fund, and the funds' rows.
class IGrowthFundModel {
 public:
  using GrowthFundType = Cfg::GrowthFundType;

  virtual ~IGrowthFundModel() = default;
  /// Returns an empty record if the server hasn't sent the fund.
  virtual const Protobuf::GrowthFundDbModelPb& GetGrowthFund(GrowthFundType type) const = 0;

  // Rows; null or empty if the tables lack them
  virtual const Cfg::GrowthFundCfg* GetGrowthFundCfg(int32_t growthFundId) const = 0;
  virtual const Cfg::GrowthFundCfg* GetGrowthFundCfg(GrowthFundType type) const = 0;
  virtual const Cfg::GrowthFundCfg* GetGrowthFundCfg(Cfg::FeatureType feature) const = 0;
  virtual const Cfg::GrowthFundPurchaseCfg* GetPurchaseCfg(int32_t purchaseId) const = 0;
  virtual const Cfg::GrowthFundRewardCfg* GetRewardCfg(int32_t rewardId) const = 0;
  /// Sorted by id, which is also the order in which they unlock.
  virtual std::vector<const Cfg::GrowthFundRewardCfg*> GetAllRewardCfg(GrowthFundType type) const = 0;

  /// A column that can be bought, with its index in the fund.
  struct PaidColumn {
    int32_t ColumnIndex = 0;
    const Cfg::GrowthFundPurchaseCfg* Purchase = nullptr;
  };
  virtual std::vector<PaidColumn> GetAllPurchaseCfg(GrowthFundType type) const = 0;
};

}  // namespace App::Runtime::Modules
