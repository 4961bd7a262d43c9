/*
 * Plugs the activity hub into the game: its models, systems, screens, widgets and red dots. The
 * red dot rules tie an event to a question put to a system: a model or system changes its records,
 * sends the event, and the rule asks the system again which dots to show. Three of the four kinds
 * answer with a map of reward ids, which EachReward turns into one dot per id, and the fourth with
 * a single yes or no.
 */
#include "features/activities/hub/IOpActivityAccruedRechargeSystem.h"
#include "features/activities/hub/IOpActivityCuriosaSystem.h"
#include "features/activities/hub/IOpActivityRechargeDaySystem.h"
#include "features/activities/hub/IOpActivityVitalitySystem.h"
#include "features/activities/hub/IOperationActivityModel.h"
#include "features/activities/hub/OpActivityAccruedRechargeModel.h"
#include "features/activities/hub/OpActivityAccruedRechargeSystem.h"
#include "features/activities/hub/OpActivityCuriosaModel.h"
#include "features/activities/hub/OpActivityCuriosaSystem.h"
#include "features/activities/hub/OpActivityRechargeDayModel.h"
#include "features/activities/hub/OpActivityRechargeDaySystem.h"
#include "features/activities/hub/OpActivityVitalityModel.h"
#include "features/activities/hub/OpActivityVitalitySystem.h"
#include "features/activities/hub/OperationActivityModel.h"
#include "features/activities/hub/OperationActivitySystem.h"
#include "features/activities/hub/screens/AccruedRechargeView.h"
#include "features/activities/hub/screens/ActivityVitalityView.h"
#include "features/activities/hub/screens/CuriosaExchangeView.h"
#include "features/activities/hub/screens/CuriosaView.h"
#include "features/activities/hub/screens/OperationActivityView.h"
#include "features/activities/hub/screens/RechargeDayView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"
#include "game/interfaces/activities/hub/OperationActivityEvents.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// A red dot for each reward of an activity, below the path of its tab.
template <class Event, class System>
RedDotRule EachReward(std::string_view path) {
  // The rule keeps a view of the path and not a copy, so the characters must live as long as the
  // rule does.
  return OnEach<Event>([path](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    System* system = game.GetSystem<System>();
    // Without the system no dot is reported at all, neither as shown nor as hidden.
    if (!system) return;
    // Ids with false are reported too, which is how the dot of a claimed reward goes out. Id 12
    // below a path "a/b" becomes "a/b/12".
    for (auto [id, isShown] : system->GetRedDots()) show(fmt::format("{}/{}", path, id), isShown);
  });
}

}  // namespace

void AddActivityHub(GameParts& game) {
  // This model is registered under its interface, whereas the four below go by their own class,
  // the type with which their systems ask for them.
  game.Model<IOperationActivityModel, OperationActivityModel>();
  game.Model<OpActivityVitalityModel>();
  game.Model<OpActivityRechargeDayModel>();
  game.Model<OpActivityAccruedRechargeModel>();
  game.Model<OpActivityCuriosaModel>();
  // Systems are registered under their interfaces, and the red dot rules below ask for them by
  // those same types.
  game.System<IOperationActivitySystem, OperationActivitySystem>();
  game.System<IOpActivityVitalitySystem, OpActivityVitalitySystem>();
  game.System<IOpActivityRechargeDaySystem, OpActivityRechargeDaySystem>();
  game.System<IOpActivityAccruedRechargeSystem, OpActivityAccruedRechargeSystem>();
  game.System<IOpActivityCuriosaSystem, OpActivityCuriosaSystem>();
  game.Screen<AccruedRechargeView>("AccruedRechargeView");
  game.Screen<ActivityVitalityView>("ActivityVitalityView");
  game.Screen<CuriosaExchangeView>("CuriosaExchangeView");
  game.Screen<CuriosaView>("CuriosaView");
  game.Screen<OperationActivityView>("OperationActivityView");
  game.Screen<RechargeDayView>("RechargeDayView");
  game.Widgets<DailyRewardItem, DailyRewardList, VitalityItem>();

  game.RedDot(EachReward<GameLogic::OperationActivity::RefreshVitalityStateEvent, IOpActivityVitalitySystem>(
      OPERATION_ACTIVITY_VITALITY));
  // One coin a day needs one dot, so this rule asks HasReward instead of walking a map. An
  // exchange in the shop does not send this event, because HasReward does not depend on exchanges.
  game.RedDot(On<GameLogic::OperationActivity::CuriosaRewardRedDotEvent>(
      {{OPERATION_ACTIVITY_CURIOSA_REWARD, If<IOpActivityCuriosaSystem>(&IOpActivityCuriosaSystem::HasReward)}}));
  game.RedDot(EachReward<RechargeDayRedDotEvent, IOpActivityRechargeDaySystem>(OPERATION_ACTIVITY_RECHARGE_DAY));
  // The event follows a full update, a new total and a claim, since the total and the claimed list
  // both decide these dots.
  game.RedDot(EachReward<GameLogic::OperationActivity::AccruedRechageRewardRedEvent, IOpActivityAccruedRechargeSystem>(
      OPERATION_ACTIVITY_ACCRUED_RECHARGE));
}

}  // namespace App::Runtime
