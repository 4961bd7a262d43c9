#include "features/AllFeatures.h"
#include "features/shop/funds/GrowthFundModel.h"
#include "features/shop/funds/GrowthFundSystem.h"
#include "features/shop/funds/screens/GrowthFundPurchaseView.h"
#include "features/shop/funds/screens/GrowthFundView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddGrowthFunds(GameParts& game) {
  game.Model<IGrowthFundModel, GrowthFundModel>();
  game.System<IGrowthFundSystem, GrowthFundSystem>();
  game.Screen<GrowthFundPurchaseView>("GrowthFundPurchaseView");
  game.Screen<GrowthFundView>("GrowthFundView");
  game.Widgets<GrowthFundBuyItem, GrowthFundHeaderItem, GrowthFundItem, GrowthFundItemNode>();
}

}  // namespace App::Runtime
