#pragma once
#include "engine/core/Task.h"
#include "framework/base/architecture/Architecture.h"
#include "net/feature_api/ShopApis.h"

namespace Cfg {
enum class ItemType : int32_t;
}

namespace App::Runtime::Modules {

class RechargeRebatesSystem : public Brook::Runtime::AbstractSystem {
 public:
  void ReceiveReward();
  /// The refund in one kind of item: gems, hero tickets or VIP experience.
  int64_t GetRechargeRewardCount(Cfg::ItemType type) const;
  /// Whether its entry is visible now.
  Engine::Task<bool> IsShowRechargeRebates() const;

 protected:
  void OnInit() override;

 private:
  Api::RechargeRebatesApi api_;
};

}  // namespace App::Runtime::Modules
