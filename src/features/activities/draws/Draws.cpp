/*
 * Plugs the lucky draw, the lucky cat and the wish box into the game: models, systems, screens,
 * widgets, red dots and unlock conditions. AddDraws does it all in one pass over GameParts. Red
 * dots tie an event to a path and a question to a system, so a system has to send the event after
 * its state has changed. Unlock conditions ask the models directly whether an activity is open.
 */
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "features/activities/draws/IOpActivityLuckyCatSystem.h"
#include "features/activities/draws/IOpActivityLuckyDrawSystem.h"
#include "features/activities/draws/OpActivityLuckyCatModel.h"
#include "features/activities/draws/OpActivityLuckyCatSystem.h"
#include "features/activities/draws/OpActivityLuckyDrawModel.h"
#include "features/activities/draws/OpActivityLuckyDrawSystem.h"
#include "features/activities/draws/OpActivityWishBoxModel.h"
#include "features/activities/draws/OpActivityWishBoxSystem.h"
#include "features/activities/draws/screens/LuckyCatView.h"
#include "features/activities/draws/screens/LuckyDrawRuleView.h"
#include "features/activities/draws/screens/LuckyDrawTaskView.h"
#include "features/activities/draws/screens/LuckyDrawView.h"
#include "features/activities/draws/screens/WishBoxSelectView.h"
#include "features/activities/draws/screens/WishBoxView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/activities/draws/IOpActivityWishBoxSystem.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

// The feature is a template argument, which leaves a plain function of the model alone, the form
// that Unlock is given below. The bool becomes 1 or 0.
template <Cfg::FeatureType feature>
static int32_t IsDrawOpen(const OpActivityLuckyDrawModel& draws) {
  return draws.IsLuckyDrawOpen(feature);
}

void AddDraws(GameParts& game) {
  game.Model<OpActivityLuckyDrawModel>();
  game.Model<OpActivityLuckyCatModel>();
  game.Model<OpActivityWishBoxModel>();
  // Systems are registered under their interfaces, and the red dots below name those interfaces
  // too, not the classes behind them.
  game.System<IOpActivityLuckyDrawSystem, OpActivityLuckyDrawSystem>();
  game.System<IOpActivityLuckyCatSystem, OpActivityLuckyCatSystem>();
  game.System<IOpActivityWishBoxSystem, OpActivityWishBoxSystem>();
  game.Screen<LuckyCatView>("LuckyCatView");
  game.Screen<LuckyDrawRuleView>("LuckyDrawRuleView");
  game.Screen<LuckyDrawTaskView>("LuckyDrawTaskView");
  game.Screen<LuckyDrawView>("LuckyDrawView");
  game.Screen<MysticalDrawView>("MysticalDrawView");
  game.Screen<WishBoxSelectEquipView>("WishBoxSelectEquipView");
  game.Screen<WishBoxSelectHeroView>("WishBoxSelectHeroView");
  game.Screen<WishBoxView>("WishBoxView");
  game.Widgets<LuckyCatRotaryScript, LuckyDrawInfoItem, LuckyDrawItem, LuckyDrawReward, LuckyDrawRewardItem,
               LuckyDrawRuleItem, WishBoxSelectController, WishEquipItem, WishHeroItem>();

  game.RedDot(On<GameLogic::OperationActivity::FreeSingleLotteryNumRedDotEvent>(
      {{OPERATION_ACTIVITY_WISHBOX_FREELOTTERY,
        If<IOpActivityWishBoxSystem>(&IOpActivityWishBoxSystem::HasFreeLottery)}}));
  game.RedDot(On<GameLogic::OperationActivity::UpdateLuckyDrawTaskDataEvent>(
      {{LUCKY_DRAW_TASK, If<IOpActivityLuckyDrawSystem>(&IOpActivityLuckyDrawSystem::HasTaskReward)}}));
  // Claiming a reward for the number of draws can only change this dot, so the free draw is not
  // asked about again here.
  game.RedDot(On<GameLogic::OperationActivity::SignLuckyAccruedLuckyDrawEvent>(
      {{LUCKY_DRAW_RECEIVE, If<IOpActivityLuckyDrawSystem>(&IOpActivityLuckyDrawSystem::HasAccumulatedReward)}}));
  // One draw can change two dots: it may use up the free draw, and it raises the count that
  // accumulated rewards depend on.
  game.RedDot(On<GameLogic::OperationActivity::SignLuckyDrawCardEvent>(
      {{LUCKY_DRAW_FREE, If<IOpActivityLuckyDrawSystem>(&IOpActivityLuckyDrawSystem::HasFreeSingleDraw)},
       {LUCKY_DRAW_RECEIVE, If<IOpActivityLuckyDrawSystem>(&IOpActivityLuckyDrawSystem::HasAccumulatedReward)}}));
  game.RedDot(On<GameLogic::OperationActivity::LuckyCatCanGetRewardEvent>(
      {{LUCKY_CAT_RECEIVE, If<IOpActivityLuckyCatSystem>(&IOpActivityLuckyCatSystem::CanDraw)}}));
  // The lucky draw and the mystical draw share one activity type and are told apart by the feature
  // in their table row, hence one model with two conditions.
  game.Unlock<Cfg::LuckyDrawUnlock>(Of<OpActivityLuckyDrawModel>(IsDrawOpen<Cfg::FeatureType::LuckyDraw>));
  game.Unlock<Cfg::MysticalDrawUnlock>(Of<OpActivityLuckyDrawModel>(IsDrawOpen<Cfg::FeatureType::MysticalDraw>));
  // The cat has an activity type to itself, so the general activity model can answer without
  // looking at any row.
  game.Unlock<Cfg::LuckyCatUnlock>(Of<IOperationActivityModel>([](const IOperationActivityModel& activities) {
    return activities.OperationActivityIsOpen(Cfg::OperationActivityType::LuckyCat);
  }));
}

}  // namespace App::Runtime
