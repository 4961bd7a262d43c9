/*
 * Supplies the row types of the shared tables as one of the five lists that AllRows merges by
 * record name, and names the kinds that a RandomRewardItem can be.
 */
#include "config/Attributes.h"
#include "config/ClientConstants.h"
#include "config/Enumerations.h"
#include "config/Families.h"
#include "config/FeatureType.h"
#include "config/Features.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "config/Schema.h"
#include "config/Services.h"
#include "config/Texts.h"
#include "config/Vertical.h"

namespace Cfg {
namespace item {
KINDS(RandomRewardItem, RewardInPools, RewardInTable, Chapter::GuaJiGain, Chapter::GuaJiGainRelayActivity)
}

// A record used in the table list has to appear here or in one of the other four lists, or AllRows
// throws while it builds its map.
std::vector<RowType> SharedRows() {
  return Schema::RowTypes<ColorConstantCfg, AudioConstantCfg, DialogConstantCfg, QualityConstantCfg,
                          GeneralButtonBgConstantCfg, FeatureCfg, TextTable, VerticalDefine, Items::ItemCfg,
                          Items::RandomItemPoolCfg, Items::ItemDropPoolCfg, Auto::ExpressionDefine,
                          Auto::GameRunStateDefine, GMCfg, LogicServerCfg, LocalMoneyCfg, ExChangeRateCfg,
                          item::RewardInPools>();
}

}  // namespace Cfg
