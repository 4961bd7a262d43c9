#pragma once
#include "config/Shared.h"

namespace Cfg::Shop {

/// What a draw costs: `PriorityCost` while the player can pay it.
struct LotteryCostItem {
  item::Simple CommonCost;
  item::Simple PriorityCost;
};
BOOST_DESCRIBE_STRUCT(LotteryCostItem, (), (CommonCost, PriorityCost))

}  // namespace Cfg::Shop
