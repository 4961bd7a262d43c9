#include "features/AllFeatures.h"
#include "features/shop/mall/ActivitySystem.h"
#include "features/shop/mall/CardModel.h"
#include "features/shop/mall/CardSystem.h"
#include "features/shop/mall/FirstChargeModel.h"
#include "features/shop/mall/MallModel.h"
#include "features/shop/mall/MallSystem.h"
#include "features/shop/mall/RechargeRebatesModel.h"
#include "features/shop/mall/RechargeRebatesSystem.h"
#include "features/shop/mall/screens/CardView.h"
#include "features/shop/mall/screens/ChargeView.h"
#include "features/shop/mall/screens/RechargeRebatesView.h"
#include "features/shop/mall/screens/WatchADCostItem.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddMall(GameParts& game) {
  game.Model<MallModel>();
  game.Model<ICardModel, CardModel>();
  game.Model<IFirstChargeModel, FirstChargeModel>();
  game.Model<RechargeRebatesModel>();
  game.System<IMallSystem, MallSystem>();
  game.System<ICardSystem, CardSystem>();
  game.System<RechargeRebatesSystem>();
  game.System<IActivitySystem, ActivitySystem, IIosScoreReward>();
  game.Screen<CardView>("CardView");
  game.Screen<ChargeView>("ChargeView");
  game.Screen<RechargeRebatesView>("RechargeRebatesView");
  game.Widgets<MonthCardItem, WatchADCostItem, WatchADCostItemBtn>();
}

}  // namespace App::Runtime
