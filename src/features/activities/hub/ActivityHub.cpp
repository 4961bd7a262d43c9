#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "features/AllFeatures.h"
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
#include "features/activities/hub/OperationActivityEvents.h"
#include "features/activities/hub/OperationActivityModel.h"
#include "features/activities/hub/OperationActivitySystem.h"
#include "features/activities/hub/screens/AccruedRechargeView.h"
#include "features/activities/hub/screens/ActivityVitalityView.h"
#include "features/activities/hub/screens/CuriosaExchangeView.h"
#include "features/activities/hub/screens/CuriosaView.h"
#include "features/activities/hub/screens/OperationActivityView.h"
#include "features/activities/hub/screens/RechargeDayView.h"
#include "features/heroes/IHeroModel.h"
#include "game/core/GameParts.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotRules.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// The rewards of an activity, below the path of its tab.
template <class Event, class System>
RedDotRule EachReward(std::string_view path) {
  return OnEach<Event>([path](const RedDotRule::Game& game, const RedDotRule::Show& show) {
    System* system = game.GetSystem<System>();
    if (!system) return;
    for (auto [id, isShown] : system->GetRedDots()) show(fmt::format("{}/{}", path, id), isShown);
  });
}

/// Whether the lucky draw is on that has this screen.
template <Cfg::FeatureType screen>
int32_t IsDrawOpen(const IOperationActivityModel& activities) {
  auto open = activities.GetAllOperationActivity();
  std::erase_if(open, [](const auto* activity) { return !activity->OpenState.IsOpen; });
  return std::ranges::any_of(Rows().TbLuckyDraw.DataList(), [&](const Cfg::LuckyDrawCfg& row) {
    return row.Type == screen && std::ranges::count(open, row.ActivityId, &OperationActivityData::Id);
  });
}

}  // namespace

void AddActivityHub(GameParts& game) {
  game.Model<IOperationActivityModel, OperationActivityModel>();
  game.Model<OpActivityVitalityModel>();
  game.Model<OpActivityRechargeDayModel>();
  game.Model<OpActivityAccruedRechargeModel>();
  game.Model<OpActivityCuriosaModel>();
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
  game.RedDot(On<GameLogic::OperationActivity::CuriosaRewardRedDotEvent>(
      {{OPERATION_ACTIVITY_CURIOSA_REWARD, If<IOpActivityCuriosaSystem>(&IOpActivityCuriosaSystem::HasReward)}}));
  game.RedDot(EachReward<RechargeDayRedDotEvent, IOpActivityRechargeDaySystem>(OPERATION_ACTIVITY_RECHARGE_DAY));
  game.RedDot(EachReward<GameLogic::OperationActivity::AccruedRechageRewardRedEvent, IOpActivityAccruedRechargeSystem>(
      OPERATION_ACTIVITY_ACCRUED_RECHARGE));
  game.Unlock<Cfg::LuckyDrawUnlock>(Of<IOperationActivityModel>(IsDrawOpen<Cfg::FeatureType::LuckyDraw>));
  game.Unlock<Cfg::MysticalDrawUnlock>(Of<IOperationActivityModel>(IsDrawOpen<Cfg::FeatureType::MysticalDraw>));
  game.Unlock<Cfg::LuckyCatUnlock>(Of<IOperationActivityModel>([](const IOperationActivityModel& activities) {
    return activities.OperationActivityIsOpen(Cfg::OperationActivityType::LuckyCat);
  }));
}

}  // namespace App::Runtime
