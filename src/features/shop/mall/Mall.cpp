/*
 * Enters the mall's models, systems, screens and widgets into the game, together with its red dots
 * and one unlock condition. AddMall does all the registering; the helpers above it are rules that
 * look up a system or model when they run and treat a missing one as nothing to show. The dots of
 * the cards and those of the first purchases are tied to separate events.
 */
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "features/shop/mall/ActivitySystem.h"
#include "features/shop/mall/CardEvents.h"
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
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/shop/mall/ICardSystem.h"
#include "game/interfaces/shop/mall/IFirstChargeModel.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

// The card type is a template argument, so that each instance is a plain function that fits into
// AddMall's table of paths and rules.
template <Cfg::MonthCardType type>
bool HasCardReward(const RedDotRule::Game& game) {
  ICardSystem* cards = game.GetSystem<ICardSystem>();
  return cards && cards->HaveCanReceiveReward(type);
}

void ShowFirstCharge(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  IFirstChargeModel* charge = game.GetModel<IFirstChargeModel>();
  if (!charge) return;
  // Rows without anything to claim are reported too, with false. The path must stay the same as
  // the one ChargeView builds in DotOf, or its tabs and button listen to another dot.
  for (const auto& gift : Rows().ChargeGiftActivity.DataList())
    show(fmt::format("{}/{}", FIRST_CHARGE, gift.ChargeGiftId), charge->CanReceive(gift.ChargeGiftId));
}

}  // namespace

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

  game.RedDot(On<CardRewardStatusChangeEvent>(
      {{CARD_MONTHCARD_RECEIVE, HasCardReward<Cfg::MonthCardType::MonthCard>},
       {CARD_PERMANENTCARD_RECEIVE, HasCardReward<Cfg::MonthCardType::PermanentCard>}}));
  game.RedDot(OnEach<FirstRechargeReddotEvent>(ShowFirstCharge));
  // The condition holds only while the offer is incomplete, so it turns false once the offer is
  // finished.
  game.Unlock<Cfg::FirstChargeUnlock>(
      Of<IFirstChargeModel>([](const IFirstChargeModel& charge) { return !charge.IsComplete(); }));
}

}  // namespace App::Runtime
