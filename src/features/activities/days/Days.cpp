/*
 * Wires the celebration and the login days into the game: models and systems under their
 * interfaces, then screens, widgets, red dots and an unlock condition. `AddDays` only registers.
 * The red dot rules are tied to events and read the state through the interfaces when they run.
 */
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Activities.h"
#include "features/activities/days/ISevenDayCelebrationSystem.h"
#include "features/activities/days/ISevenDayLoginSystem.h"
#include "features/activities/days/SevenDayCelebrationModel.h"
#include "features/activities/days/SevenDayCelebrationSystem.h"
#include "features/activities/days/SevenDayLoginModel.h"
#include "features/activities/days/SevenDayLoginSystem.h"
#include "features/activities/days/screens/SevenDayCelebrationView.h"
#include "features/activities/days/screens/SevenDayLoginView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

void ShowCelebrationTasks(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  ISevenDayCelebrationSystem* celebration = game.GetSystem<ISevenDayCelebrationSystem>();
  if (!celebration) return;
  int32_t today = game.GetModel<ISevenDayCelebrationModel>()->CurDay();
  // Tasks of the same day share one dot, and each gives it the same answer because the system is
  // asked about the day. On day 2 the dot of `Day3/Task` stays off, even if one of its tasks could
  // be claimed.
  for (const auto& task : Rows().TbSevenDayCelebrationTaskData.DataList())
    show(fmt::format("{}/Day{}/Task", SEVEN_DAY_CELEBRATION, task.Day),
         today >= task.Day && celebration->IsTaskDayReward(task.Day));
}

void ShowCelebrationPrizes(const RedDotRule::Game& game, const RedDotRule::Show& show) {
  ISevenDayCelebrationModel* celebration = game.GetModel<ISevenDayCelebrationModel>();
  if (!celebration) return;
  // Goes through the prizes of all celebrations, not just the current one. The model answers false
  // for the others, which turns their dots off when a celebration ends.
  for (const auto& node : Rows().TbSevenDayCelebrationNodeReward.DataList())
    show(fmt::format("{}/Node{}", SEVEN_DAY_CELEBRATION, node.Id), celebration->CanReceiveNodeReward(node.Id));
}

}  // namespace

void AddDays(GameParts& game) {
  game.Model<ISevenDayCelebrationModel, SevenDayCelebrationModel>();
  game.Model<ISevenDayLoginModel, SevenDayLoginModel>();
  game.System<ISevenDayCelebrationSystem, SevenDayCelebrationSystem>();
  game.System<ISevenDayLoginSystem, SevenDayLoginSystem>();
  game.Screen<SevenDayCelebrationView>("SevenDayCelebrationView");
  game.Screen<SevenDayLoginView>("SevenDayLoginView");
  game.Widgets<SevenDayCelebrationDayItem, SevenDayCelebrationNodeItem, SevenDayCelebrationWelfareItem>();

  game.RedDot(OnEach<SevenDayCelebrationTaskRewardRedDotEvent>(ShowCelebrationTasks));
  game.RedDot(OnEach<SevenDayCelebrationNodeRewardRedDotEvent>(ShowCelebrationPrizes));
  // One fixed path needs no function of its own: the system's answer is the dot's state.
  game.RedDot(On<SevenDayLoginDataUpdateEvent>(
      {{SEVEN_DAY_LOGIN_RECEIVE, If<ISevenDayLoginSystem>(&ISevenDayLoginSystem::HasReward)}}));
  // Compares with the celebration named in the condition, so another one being open does not
  // unlock it. The model sends `UnlockChangedEvent` when the server's data arrives.
  game.Unlock<Cfg::SevenDayCelebrationUnlock>(Of<ISevenDayCelebrationModel>(
      [](const ISevenDayCelebrationModel& celebration, const Cfg::SevenDayCelebrationUnlock& c) {
        return celebration.IsCelebrationOpen(c.CelebrationId);
      }));
}

}  // namespace App::Runtime
