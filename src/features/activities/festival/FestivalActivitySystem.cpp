/*
 * Keeps track of which festival is current by the device's calendar and talks to the server about
 * it. CheckCurrentActivity runs on ClockStruckEvent and whenever it is called: it sets current_
 * and, while the festival is running, asks for its data. The subscription in OnInit handles the
 * answer: it sends the refresh events and, if there was no data, schedules another check. The
 * requests and queries go by current_, where 0 means no festival.
 */
#include "features/activities/festival/FestivalActivitySystem.h"

#include "battle/cards/CardEvents.h"
#include "battle/core/Battle.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "engine/core/Loop.h"
#include "game/core/GameEvents.h"
#include "game/core/items/IItemSystem.h"
#include "game/festivals.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Cfg::FestivalActivityCfg;
namespace Battle = ::Game::Runtime::System::Battle;

/// Festivals go by the device's own calendar.
static int64_t Now() { return static_cast<int64_t>(Engine::GetClock().unixTime()); }

const FestivalActivityCfg* FindFestival(const Cfg::Tables& tables, int64_t now) {
  constexpr int64_t preview = 2 * Rules::Day;
  for (const auto& row : tables.FestivalActivity.DataList()) {
    auto days = Rules::FestivalDays(row, now);
    // The end is exclusive, while the preview's first moment counts: a festival that starts on the
    // 10th at midnight is found from midnight on the 8th.
    if (now < days.end && now >= days.start - preview) return &row;
  }
  return nullptr;
}

void FestivalActivitySystem::OnInit() {
  handlers_.Add(RegisterEvent<GameConfigLoadedEvent>([] {
    // An end of 0 marks a row without dates. FindFestival passes over it, since a present-day time
    // is not below 0.
    for (const auto& row : Rows().FestivalActivity.DataList())
      if (!Rules::FestivalDays(row, Now()).end) Engine::Log::Error("The festival {} has no dates.", row.ID);
  }));
  handlers_.Add(RegisterEvent<ClockStruckEvent>([this] { CheckCurrentActivity(); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetFestivalActivityDataResponse>([this](const auto& reply) {
    // Whatever the answer says, it replaces a check that is still waiting, so at most one timer is
    // pending.
    again_.Cancel();
    if (!reply.has_data()) {  // not on by the server's clock, which may differ slightly from the device's
      current_ = 0;
      constexpr float pause = 60;
      again_ = Engine::StartTimer(pause, [this] { CheckCurrentActivity(); }, {.mode = Engine::TimeMode::Real});
    }
    SendEvent<RefreshFestivalActivityEntryEvent>();
    SendEvent<RefreshFestivalActivityRodDotEvent>();
  }));
  handlers_.Add(RegisterEvent<Battle::ActivateFetterEvent>([this](const Battle::ActivateFetterEvent& event) {
    auto level = Battle::Battle::Current().Entry.LevelType;
    if (event.Fetter && (level == Battle::LevelType::Normal || level == Battle::LevelType::Elite))
      CountBond(event.Fetter->BondType);
  }));
}

void FestivalActivitySystem::CheckCurrentActivity() {
  const auto* festival = FindFestival(Rows(), Now());
  // The former id matters when nothing is found: if it was set, a festival has just gone and its
  // entry must be refreshed once more; if it was 0 too, there is nothing to tell.
  int32_t former = std::exchange(current_, festival ? festival->ID : 0);
  if (!festival && !former) return;
  if (!festival || !Rules::FestivalDays(*festival, Now()).Contains(Now()))
    return SendEvent<RefreshFestivalActivityEntryEvent>();
  // A request under way is not repeated. With current_ 7 and asked_ 0 this asks and stores 7; a
  // second check finds 7 and stays quiet until the answer sets 0.
  if (std::exchange(asked_, current_) != current_)
    api_.GetFestivalActivityData(current_, [this](const auto&) { asked_ = 0; });
}

const FestivalActivityCfg* FestivalActivitySystem::GetCurActivityCfg() const {
  return current_ ? Rows().FestivalActivity.GetOrDefault(current_) : nullptr;
}

void FestivalActivitySystem::CountBond(Cfg::HeroBondType bond) {
  // The return ends the search at the first match, so one bond counts for one task at most.
  for (const auto& task : Rows().FestivalActivityTask.DataList())
    if (current_ && task.ActivityID == current_ && task.TaskType == bond)
      return api_.AddTaskFinishCount(current_, task.ID);
}

void FestivalActivitySystem::RequestClaimTaskReward(int32_t taskId) { api_.ClaimTaskReward(current_, taskId); }
void FestivalActivitySystem::RequestBoardGameMove(int32_t moveCount) { api_.BoardGameMove(current_, moveCount); }
void FestivalActivitySystem::RequestClaimRoundReward(int32_t rewardIndex) {
  api_.ClaimRoundReward(current_, rewardIndex);
}
void FestivalActivitySystem::RequestBuyToken(int64_t buyNum) { api_.BuyToken(current_, buyNum); }

bool FestivalActivitySystem::HasUnclaimedTaskReward() const {
  const IFestivalActivityModel& model = *GetModel<IFestivalActivityModel>();
  return std::ranges::any_of(Rows().FestivalActivityTask.DataList(), [&](const auto& row) {
    const auto* task = current_ && row.ActivityID == current_ ? model.GetTaskData(row.ID) : nullptr;
    // Each completion can be claimed once: finished 3 times and claimed 2 leaves one open.
    return task && task->claim_count() < task->finish_count();
  });
}

bool FestivalActivitySystem::HasBoardGameCostItem() const {
  const auto* festival = GetCurActivityCfg();  // it may only be announced so far
  return festival && Rules::FestivalDays(*festival, Now()).Contains(Now()) &&
         GetSystem<IItemSystem>()->GetItemCount(festival->BoardGameCost.Id) > 0;
}

std::string FestivalActivitySystem::GetTaskRuleIntro() const { return Rows().FestivalActivitySetting->TaskRuleIntro; }
std::string FestivalActivitySystem::GetBoardGameRuleIntro() const {
  return Rows().FestivalActivitySetting->BoradGameRuleIntro;
}

}  // namespace App::Runtime::Modules
