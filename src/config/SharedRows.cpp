#include "config/ClientConstants.h"
#include "config/Families.h"
#include "config/Items.h"
#include "config/Schema.h"

namespace Cfg {
namespace item {
KINDS(RandomRewardItem, RewardInPools, RewardInTable, Chapter::GuaJiGain, Chapter::GuaJiGainRelayActivity)
}

std::vector<RowType> SharedRows() {
  return Schema::RowTypes<Items::ItemCfg, Items::RandomItemPoolCfg, Items::ItemDropPoolCfg, item::RewardInPools,
                          ColorConstantCfg>();
}

}  // namespace Cfg
