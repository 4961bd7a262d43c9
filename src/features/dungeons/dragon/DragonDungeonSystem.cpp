/*
 * Runs the dragon dungeon: it fetches the day's data, spends a try to enter, starts the battle,
 * reports the damage and handles the reward for the daily rank. Answers are written to the model
 * first and then announced by events, because the red dots and screens read the model when they
 * hear of a change. The system also hands itself to the battle as the provider of its rewards, so
 * the battle calls back into it.
 */
#include "features/dungeons/dragon/DragonDungeonSystem.h"

#include "battle/world/PrepareBattle.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/battle/Enemies.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Unowned.h"
#include "features/dungeons/dragon/DragonEvents.h"
#include "game/chapters.pb.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/events.pb.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DungeonApis.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;
namespace Battle = Game::Runtime::System::Battle;

void DragonDungeonSystem::OnInit() {
  // The first function tells the poll when the next settlement is due, read from the stored
  // reward; the second fetches the reward anew.
  poll_.Start([this] { return Model().DayReward().NextSettlement; }, [this] { return UpdateDayReward(); });
}

void DragonDungeonSystem::ClearData() {
  ready_.Clear();
  // Drops any turn still marked as taken, so entering is possible again after a reset.
  entering_ = {};
}

void DragonDungeonSystem::GetReady(std::function<void()> callback) {
  // The request needs three things: a test whether data is there, a way to ask for it, and the
  // event that refreshes the red dots.
  ready_.Run(std::move(callback),
             {.isReady = [this] { return Model().IsReady(); },
              .send = [this](auto done) { GetUtility<ApiEndPoint>()->DragonDungeonApi->GetDungeonData(done); },
              .tell = [this] { SendEvent<DragonRedDotEvent>(); }});
}

bool DragonDungeonSystem::IsUnlocked() const {
  return GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::ConquerDragon);
}
// On a new day the model gives the full allowance before any data has come, so this can be true
// without a request.
bool DragonDungeonSystem::IsCanChallenge() const { return IsUnlocked() && Model().GetChallengeLeftTimes() > 0; }
bool DragonDungeonSystem::IsCanGetDayReward() const { return IsUnlocked() && Model().IsCanGetDayReward(); }

// --- Battles

const Cfg::EnemyCfg* DragonDungeonSystem::GetBossCfg() const {
  const auto* level = Model().GetChallengeCfg();
  const auto* enemies = level ? level->EnemyChapterId_Ref : nullptr;
  // Just the first boss of the chapter is given. The result is null if the level, its chapter or
  // its bosses are absent.
  return enemies && !enemies->BossList_Ref.empty() ? enemies->BossList_Ref.front() : nullptr;
}

Engine::Task<> DragonDungeonSystem::EnterDungeon() {
  // Fetches the data and then starts over from the top, so the tries are checked against today's
  // number.
  if (!Model().IsReady()) co_return GetReady([this] { EnterDungeon().Forget(); });  // a new day has begun
  if (Model().GetChallengeLeftTimes() < 1) co_return StaticHelper::ShowToast("今日挑战次数已用完");
  // Held until this coroutine ends, so a second tap while the answer is awaited does not spend
  // another try. It is taken after the checks above, which return without needing it.
  auto turn = entering_.Take();
  if (!turn) co_return;
  Answer answer;
  GetUtility<ApiEndPoint>()->DragonDungeonApi->EnterDungeon(answer);
  auto entered = (co_await answer).Accepted<Protobuf::EnterDragonDungeonResponse>();
  if (!entered || !entered->is_suc()) co_return;
  // The server's numbers are stored, not a local decrement, and the dots are told before the
  // battle takes over.
  Model().SetChallengeData(entered->challenge_left_times(), entered->challenge_times());
  SendEvent<DragonRedDotEvent>();
  StartBattle();
}

void DragonDungeonSystem::StartBattle() {
  const auto* level = Model().GetChallengeCfg();
  if (!level || !level->EnemyChapterId_Ref) return StaticHelper::ShowToast("数据错误");
  auto battle = Battle::PrepareBattle(Battle::LevelType::ConquerDragon);
  battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(*level->EnemyChapterId_Ref);
  // The day's word entries take effect in the battle as level skills.
  for (const auto* word : Model().GetDungeonWordEntryCfgList()) battle.LevelSkillList.push_back(word->SkillId);
  // The battle gets a reference without ownership, so this system has to outlive it.
  battle.DropDataProvider = Engine::Unowned(*this);
  // The level id as text, so level 12 gives "12".
  battle.ExtraData = std::to_string(level->Id);
  battle.ChapterId = level->Id;
  battle.LeaveAction = Battle::LeaveTo(Cfg::FeatureType::Challenge, {"DragonDungeonView"});
  SendEvent(battle);
}

// Just the damage and the extra data are sent on; success, doubling, progress and score play no
// part in this reward.
Engine::Task<bool> DragonDungeonSystem::GetReward(std::string extraData, bool, bool, int, float, int64_t damage) {
  Answer answer;
  GetUtility<ApiEndPoint>()->DragonDungeonApi->GetReward(damage, extraData, answer);
  Reply reply = co_await answer;
  // The leaderboard ranks by boss damage, so it is asked to update unless a refusal was shown.
  if (!reply.ShowRefusal()) SendEvent(ForceLeaderboardUpdateEvent{Cfg::LeaderboardType::ConquerDragon});
  co_return static_cast<bool>(reply);  // without an answer, the player may try again
}

Engine::Task<std::vector<GeneralItemData>> DragonDungeonSystem::GetCurDropRewardList(int treasureCount) {
  Answer<std::shared_ptr<const Protobuf::ChapterDungeonInfoSyncResponse>> answer;
  GetUtility<ApiEndPoint>()->DragonDungeonApi->DungeonInfoSync(
      Model().ChallengeLevelId(), static_cast<int32_t>(Battle::LevelType::ConquerDragon), treasureCount, answer);
  auto won = co_await answer;
  std::vector<Kestrel::Protobuf::RewardsInfo> rewards;
  // Without an answer the list stays empty, and the caller gets no items rather than an error.
  if (won) rewards.assign(won->rewards().begin(), won->rewards().end());
  co_return GetSystem<IItemSystem>()->ToGeneralItems(rewards);
}

// --- The reward for yesterday's rank

Engine::Task<> DragonDungeonSystem::UpdateDayReward() {
  Answer answer;
  GetUtility<ApiEndPoint>()->DragonDungeonApi->UpdateDayReward(answer);
  auto data = (co_await answer).IfSucceeded<Protobuf::DragonDungeonUpdateDayRewardResponse>();
  // On failure the stored reward stays as it is and no event is sent.
  if (!data) co_return;
  // Must come before the events, as IsCanGetDayReward reads the reward from the model.
  Model().SetDayReward({data->last_day_rank(), ToSimples(data->daily_rewards()), data->is_received_daily_reward(),
                        data->day_reward_record_time()});
  SendEvent<DragonUpdateDayRewardEvent>();
  SendEvent<DragonRedDotEvent>();
}

// An already received reward gives a toast and no request. Otherwise the reward is marked as
// received just after the server has confirmed it, so a failed request leaves it open to another
// attempt.
void DragonDungeonSystem::ReceivedDayReward() {
  if (Model().DayReward().IsReceived) return StaticHelper::ShowToast("奖励已领取！");
  GetUtility<ApiEndPoint>()->DragonDungeonApi->ReceivedDayReward([this](const Reply& reply) {
    if (!reply.Succeeded()) return;
    // The model gives out a const reference, so a copy is changed and stored back; rank and items
    // stay the same.
    RankReward reward = Model().DayReward();
    reward.IsReceived = true;
    Model().SetDayReward(std::move(reward));
    SendEvent<DragonUpdateDayRewardEvent>();
    SendEvent<DragonRedDotEvent>();
  });
}

}  // namespace App::Runtime::Modules
