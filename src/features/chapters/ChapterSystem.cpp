/*
 * Moves the player through the chapters, starts their battles and collects their rewards, with
 * progress kept in IChapterModel and requests sent through ApiEndPoint. A battle takes two steps:
 * EnterDungeon checks and asks, and the server's response, subscribed to in OnInit, makes
 * StartBattle fill in a battle and send it as an event. Idle and quick rewards store the server's
 * new value in the model first, then run the callback, then send ChapterIdleChangedEvent. Two
 * flags carry a purchase reward after a lost battle over to the next normal battle.
 */
#include "features/chapters/ChapterSystem.h"

#include "battle/core/Battle.h"
#include "battle/world/PrepareBattle.h"
#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "config/modes/Chapters.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "features/chapters/ChapterWeights.h"
#include "features/chapters/DefaultBattleDropDataProvider.h"
#include "game/chapters.pb.h"
#include "game/core/StaticHelper.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/Text.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/heroes/runes/IRuneSystem.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"
#include "game/items.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "net/feature_api/DungeonApis.h"
#include "net/platform/IPaymentSystem.h"

namespace App::Runtime::Modules {

using Cfg::ChapterType;
using Helper::StaticHelper;
using Kestrel::App::Api::Reply;
namespace Battle = Game::Runtime::System::Battle;

namespace {

// For callers that cannot go on without the row: an unknown id throws instead of giving null.
const Cfg::ChapterCfg& RowOf(const IChapterModel& chapters, int32_t chapterId) {
  const auto* row = chapters.GetCfg(chapterId);
  if (!row) throw Engine::ArgumentError(fmt::format("There is no chapter {}.", chapterId));
  return *row;
}

}  // namespace

void ChapterSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::ChapterEnterDungeonResponse>(
      [this](const Protobuf::ChapterEnterDungeonResponse& accepted) { StartBattle(accepted); }));
  // The flag stays set until the next normal battle takes it in StartBattle. While lastBattleWin_
  // is true, a reward event changes nothing.
  handlers_.Add(Brook::Runtime::TypeEventSystem::Global().Register<Kestrel::App::IAP::GetRewardEvent>([this] {
    if (!lastBattleWin_) isUseChargeAddWeight_ = true;
  }));
}

void ChapterSystem::ClearData() {
  // Starting from true keeps a purchase reward from raising the next battle's weights before any
  // battle has been lost.
  lastBattleWin_ = true;
  isUseChargeAddWeight_ = false;
  entering_ = {};
}

// --- Moving through the chapters

int32_t ChapterSystem::OpenableChapterUpperLimit(ChapterType type) const {
  const auto& chapters = *GetModel<IChapterModel>();
  int32_t last = chapters.GetMaxChapterId(type);
  // One chapter past the highest unlocked one can be opened, but not past the last in the table.
  if (type == ChapterType::Elite) return std::min(HighestUnlockedEliteChapter() + 1, last);
  // With normal ids 1 to 50, nothing passed gives 1, 7 passed gives 8, and 50 passed gives 50
  // rather than 51. Both bounds come from the same rows, so the lower never exceeds the upper, as
  // std::clamp requires.
  return std::clamp(chapters.NormalChapterData().HighestPassedChapterCfgId + 1, chapters.GetMinChapterId(type), last);
}

int32_t ChapterSystem::OpenableChapterUpperLimit(int32_t chapterId) const {
  return OpenableChapterUpperLimit(RowOf(*GetModel<IChapterModel>(), chapterId).Type);
}

// Differs from the openable limit only for elite chapters, where it leaves out the extra locked
// one.
int32_t ChapterSystem::AlreadyUnlockChapterUpperLimit(ChapterType type) const {
  return type == ChapterType::Elite ? HighestUnlockedEliteChapter() : OpenableChapterUpperLimit(type);
}

/// The first elite chapter as long as none is unlocked.
int32_t ChapterSystem::HighestUnlockedEliteChapter() const {
  const auto& chapters = *GetModel<IChapterModel>();
  // Starting from the lowest id gives a result even if no condition is met. A row without a
  // condition counts as unlocked, and a gap does not end the search: with 1 and 3 unlocked the
  // result is 3.
  int32_t highest = chapters.GetMinChapterId(ChapterType::Elite);
  for (const auto* row : chapters.GetCfgs(ChapterType::Elite))
    if (!row->UnlockCondition || GetSystem<IUnlockSystem>()->IsUnlocked(ToConditionPtr(*row->UnlockCondition)))
      highest = std::max(highest, row->Id);
  return highest;
}

void ChapterSystem::JumpToChapter(int32_t chapterId) {
  // Set before the event, so listeners read the new chapter. The id is not checked here; callers
  // pass one within the limits.
  GetModel<IChapterModel>()->SetCurrentChapter(chapterId);
  SendEvent<ChapterSwitchEvent>();
}

void ChapterSystem::SwitchChapter(SwitchDirection direction) {
  const auto& chapters = *GetModel<IChapterModel>();
  const auto* current = chapters.CurrentChapterCfg();
  if (!current) return;
  // Steps by id, so the chapters of a type need consecutive ids. At either end the call does
  // nothing.
  int32_t next = current->Id + (direction == SwitchDirection::Forward ? 1 : -1);
  if (next >= chapters.GetMinChapterId(current->Type) && next <= OpenableChapterUpperLimit(current->Type))
    JumpToChapter(next);
}

void ChapterSystem::ChangeChapterType(ChapterType type) { JumpToChapter(AlreadyUnlockChapterUpperLimit(type)); }

// Compares ids, so within a type they must rise in the order of play. With 12 as the highest
// passed, 12 counts as passed and 13 does not. An unknown id throws.
bool ChapterSystem::IsPassed(int32_t chapterId) const {
  const auto& chapters = *GetModel<IChapterModel>();
  return chapters.GetChapterData(RowOf(chapters, chapterId).Type).HighestPassedChapterCfgId >= chapterId;
}

// --- Battles

std::vector<ChapterEnemyData> ChapterSystem::GetChapterEnemyDataList(int32_t chapterId) const {
  return EnemiesOf<ChapterEnemyData>(RowOf(*GetModel<IChapterModel>(), chapterId).EnemyChapterId_Ref);
}

void ChapterSystem::EnterDungeon(int32_t chapterId) {
  // The turn is a local, so each early return below gives it up, while a request that is sent
  // hands it to the reply callback.
  auto turn = entering_.Take();
  // Until the loading screen covers the lobby, another tap there would enter, and pay for, a second battle.
  if (!turn || Battle::Battle::Current().Entry.EnemyChapterData) return;
  const auto& row = RowOf(*GetModel<IChapterModel>(), chapterId);
  if (!CanChallenge(chapterId)) return StaticHelper::ShowToast("章节未解锁");
  if (!GetSystem<IItemSystem>()->IsEnough(row.EnterCost.Id, row.EnterCost.Num))
    return StaticHelper::ShowToast("体力不足");
  // The callback only shows a refusal and, by capturing turn, keeps it as long as the callback
  // itself lives. It does not start the battle, so nothing here may assume that one has begun.
  GetUtility<ApiEndPoint>()->ChapterApi->EnterDungeon(chapterId, row.Type,
                                                      [turn](const Reply& reply) { reply.ShowRefusal(); });
}

// Uses the chapter id from the response, not the one last asked for. The battle is sent only at
// the end, once each field has been set.
void ChapterSystem::StartBattle(const Protobuf::ChapterEnterDungeonResponse& accepted) {
  const auto& chapters = *GetModel<IChapterModel>();
  const auto& row = RowOf(chapters, accepted.chapter_id());
  const auto& limits = *chapters.ChapterConstant();
  SendEvent(ChapterEnterChallengeEvent{row.Id});

  bool isElite = row.Type == ChapterType::Elite;
  auto battle = Battle::PrepareBattle(isElite ? Battle::LevelType::Elite : Battle::LevelType::Normal);
  battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(*row.EnemyChapterId_Ref);
  battle.LevelSkillList = chapters.GetWordEntrySkillIds(row.Id);
  battle.DropDataProvider = std::make_shared<DefaultBattleDropDataProvider>();
  battle.ExtraData = std::to_string(row.Id);
  battle.ChapterWordEntryCfgList = chapters.GetWordEntryCfgs(row.Id);
  // The number shown within the type, while ChapterId below is the table id.
  battle.Chapter = chapters.GetChapterNumber(row.Id);
  battle.ChapterId = row.Id;
  // Read before the battle, so it tells whether the chapter had been passed earlier.
  battle.IsPassLevel = IsPassed(row.Id);
  battle.LeaveAction = Battle::LeaveTo(Cfg::FeatureType::Main);
  if (auto guide = GetSystem<IGuideTempSystem>()) {
    battle.IsGuide = guide->IsGuideLevel(row.Id);
    // The earlier leave action is moved into the new one, so leaving first makes sure the guide
    // has opened its view and then goes to the main screen.
    battle.LeaveAction = [guide, leave = std::move(battle.LeaveAction)] {
      // The inner lambda is a coroutine and captures nothing. Its by-value leave is stored in the
      // coroutine's own frame, whereas a capture would be lost if the closure were destroyed
      // before the task resumed. The guide is passed by reference and must outlive the task.
      return [](IGuideTempSystem& guide, auto leave) -> Engine::Task<> {
        co_await guide.MakeSureOpenView();
        co_await leave();
      }(*guide, leave);
    };
  }

  int32_t hours = accepted.last_passed_level_hours();
  if (!isElite) {
    // Needs all four: an amount paid so far, a row that uses it, a positive weight, and enough
    // challenges. With a limit of 3, a count of 3 qualifies and 2 does not.
    bool hasPaid = GetModel<IPlayerModel>()->AccumulatedAmount() > 0 && row.UseInAmountAdd && row.AmountAddWeight > 0 &&
                   accepted.add_weight_challenge_count() >= limits.AmountAddWeightChallengeTimes;
    // The exchange must stand on the left: behind hasPaid it would be skipped when that is true,
    // and the flag would last into another battle. Elite battles do not reach this line and leave
    // the flag set.
    bool isPaid = std::exchange(isUseChargeAddWeight_, false) || hasPaid;
    battle.AddWeightData =
        std::make_shared<ChapterAddWeightData>(CreateChapterAddWeightData(row, limits, hours, isPaid));
    battle.MeantPower = MeantBattlePower(row);
  }
  battle.Power = GetSystem<IAttrSystem>()->GetBattlePower();
  int64_t power = AdjustedBattlePower(battle.Power, GetModel<IPrivilegeModel>()->PrivilegeValue(), row.Id);
  // Applies to both types, unlike the added weight above. With a chapter power of 1000, an
  // adjusted power of 999 gets the reduction and 1000 does not.
  if (power < row.ChapterPower)
    battle.ReduceWeightData = std::make_shared<ChapterAddWeightData>(
        ChapterAddWeightData{.HeroIdList = row.ReduceWeightHeroIdList,
                             .ReduceFactor = GetReduceWeightFactor(row, limits, hours),
                             .JokerList = row.AddWeightJokerList});
  Engine::Log::Info("玩家当前战斗力计算后：{}，本章节配置战斗力{}", power, row.ChapterPower);
  SendEvent(battle);
}

void ChapterSystem::DungeonInfoSync(int32_t chapterId, int32_t highestWave,
                                    std::function<void(std::optional<std::vector<GeneralItemData>>)> callback) {
  ChapterType type = RowOf(*GetModel<IChapterModel>(), chapterId).Type;
  GetUtility<ApiEndPoint>()->ChapterApi->DungeonInfoSync(
      chapterId, highestWave, type, [this, callback = std::move(callback)](auto earned) {
        if (!callback) return;
        // Passes an empty optional, so the caller can tell a failed sync from a successful one
        // without rewards, which gives an empty list.
        if (!earned) return callback({});
        std::vector<Kestrel::Protobuf::RewardsInfo> rewards(earned->rewards().begin(), earned->rewards().end());
        callback(GetSystem<IItemSystem>()->ToGeneralItems(rewards));
      });
}

void ChapterSystem::DungeonResult(const Api::ChapterDungeonResultRequestData& data,
                                  std::function<void(bool)> callback) {
  GetUtility<ApiEndPoint>()->ChapterApi->DungeonResult(
      data, [this, callback = std::move(callback), isWin = data.IsWin, type = data.ChapterType](const Reply& reply) {
        bool isAccepted = !reply.ShowRefusal();
        if (callback) callback(static_cast<bool>(reply));
        // Leaderboards are told only about wins that were not refused.
        if (isAccepted && isWin)
          SendEvent(ForceLeaderboardUpdateEvent{type == ChapterType::Elite ? Cfg::LeaderboardType::EliteChapter
                                                                           : Cfg::LeaderboardType::CommonChapter});
      });
}

// --- Rewards outside of battles

void ChapterSystem::DungeonSweep(ChapterType type) {
  const auto& chapters = *GetModel<IChapterModel>();
  // A sweep repeats the highest passed chapter of the type, so without a passed one there is no
  // row.
  const auto* row = chapters.GetCfg(chapters.GetChapterData(type).HighestPassedChapterCfgId);
  if (!row) return StaticHelper::ShowToast("章节未通关，不能扫荡");
  // Both types share one count.
  if (!GetSystem<IPrivilegeSystem>()->HasPrivilege<Cfg::Privilege::NormalChapterQuickChellage>() &&
      chapters.NormalChapterData().SweepCount >= row->SweepCount)
    return StaticHelper::ShowToast("购买月卡后可不限次扫荡！");
  if (!GetSystem<IItemSystem>()->IsEnough(std::array{row->SweepCost})) return StaticHelper::ShowToast("资源不足");
  GetUtility<ApiEndPoint>()->ChapterApi->DungeonSweep(row->Id, type);
}

void ChapterSystem::GetIdleRewards(RewardCallback callback) {
  constexpr int64_t shortest = 60;  // seconds
  // At 59 seconds the call ends silently and the callback never runs; at 60 the request is sent.
  if (GetModel<IChapterModel>()->IdleTotalSeconds() < shortest) return;
  GetUtility<ApiEndPoint>()->ChapterApi->GetIdleRewards([this, callback = std::move(callback)](const Reply& reply) {
    auto collected = reply.Accepted<Protobuf::GetIdleRewardsResponse>();
    if (!collected) return;
    // Stored before the callback and the event, so both see the idle time counted from the new
    // start.
    GetModel<IChapterModel>()->SetIdleStartTimestamp(collected->idle_start_timestamp());
    auto rewards = reply.Get<Protobuf::CommonReward>();
    // A reply without rewards still runs the callback, with an empty message. A refused one does
    // not run it.
    if (callback) callback(rewards ? *rewards : Protobuf::CommonReward::default_instance());
    SendEvent<ChapterIdleChangedEvent>();
  });
}

// The allowance minus the used count: 5 allowed and 2 used leave 3.
int32_t ChapterSystem::GetQuickHangUpGainCount() const {
  return GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::HangUpGainSpeedUpTimes>() -
         GetModel<IChapterModel>()->NormalChapterData().QuickHangUpRewardUsedCount;
}

void ChapterSystem::GetQuickHangUpReward(RewardCallback callback) {
  if (!CanQuickHangUpGain()) return StaticHelper::ShowToast("本日快速挂机次数已用完！");
  GetUtility<ApiEndPoint>()->ChapterApi->GetQuickHangUpReward(
      [this, callback = std::move(callback)](const Reply& reply) {
        auto collected = reply.Accepted<Protobuf::GetQuickHangUpRewardResponse>();
        if (!collected) return;
        // Must come before the toast, whose remaining count is worked out from this value.
        GetModel<IChapterModel>()->SetQuickHangUpRewardUsedCount(collected->quick_hang_up_reward_used_count());
        StaticHelper::ShowToast(Text("本日快速挂机次数剩余：{0}次！", GetQuickHangUpGainCount()));
        auto rewards = reply.Get<Protobuf::CommonReward>();
        if (callback) callback(rewards ? *rewards : Protobuf::CommonReward::default_instance());
        SendEvent<ChapterIdleChangedEvent>();
      });
}

// Taken from the reward row of the highest passed normal chapter. The result is 0 if there is no
// such row or it holds no gold.
int64_t ChapterSystem::GetIdleGoldEarningsPerMinute() const {
  const auto& chapters = *GetModel<IChapterModel>();
  const auto* rewards = chapters.GetRewardCfg(chapters.NormalChapterData().HighestPassedChapterCfgId);
  const auto* gold = GetSystem<IItemSystem>()->GetCfg(Cfg::ItemType::Gold);
  if (!rewards || !gold) return 0;
  auto earned = std::ranges::find(rewards->IdleRewards, gold->ID, [](const auto& entry) { return entry.Item.Id; });
  return earned == rewards->IdleRewards.end() ? 0 : earned->Item.Num;
}

float ChapterSystem::GetIdleGoldEarningsAdditionPercent() const {
  // Gives a fraction, not a percentage: a privilege number of 20 becomes 0.2. The cast comes
  // before the division, so the fraction is not cut off.
  float addition =
      static_cast<float>(GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::HangUpGainGoldAddPercent>()) /
      100;
  if (auto runes = GetSystem<IRuneSystem>()) {
    auto values = runes->GetAllRuneAttrValue();
    if (auto value = values.find(Cfg::Role::AttrType::GJSYP); value != values.end())
      addition += static_cast<float>(value->second / 10000);
  }
  return addition;
}

// The 1 stands for the base income: 500 with an addition of 0.2 gives 600.
int64_t ChapterSystem::GetIdleGoldEarningsPerMinuteWithAddition() const {
  return Engine::Saturate<int64_t>((GetIdleGoldEarningsAdditionPercent() + 1) *
                                   static_cast<float>(GetIdleGoldEarningsPerMinute()));
}

void ChapterSystem::GetChapterBoxReward(int32_t chapterId, int32_t rewardBoxIndex) {
  const auto& chapters = *GetModel<IChapterModel>();
  // An unknown chapter or box gives None and must stop here, because the loop below uses the
  // chapter's status without a null check.
  if (chapters.GetChapterProgressBoxStatus(chapterId, rewardBoxIndex) < RewardStatus::Reached)
    return StaticHelper::ShowToast("未达到领取条件！");
  // Built before the request, because the model will have changed by the time the callback runs.
  Kestrel::App::Stats::OpenChapterBoxEventData event{.ChapterId = std::to_string(chapterId)};
  for (RewardStatus status : chapters.GetChapterStatus(chapterId)->ProgressBoxRewardStatusList) {
    // The size is read before the push, so the names start at box0 and follow the order of the
    // list.
    event.boxTypes.push_back(fmt::format("box{}", event.boxTypes.size()));
    event.boxStatus.push_back(status == RewardStatus::Received);
  }
  auto track = [event = std::move(event)](const Reply& reply) {
    if (!reply.ShowRefusal()) Kestrel::App::Stats::StatsService::Instance().Track(event);
  };
  GetUtility<ApiEndPoint>()->ChapterApi->GetBoxReward(chapterId, rewardBoxIndex, std::move(track));
}

// Looks past the current chapter, nearest first, for one with a box reached but not collected.
// From 5 with a limit of 8, forward tries 6, 7 and 8. The result is 0 if none is found, no chapter
// is current, or the current one is elite.
int32_t ChapterSystem::GetClosestUnreceivedBoxRewardChapterId(SwitchDirection direction) const {
  const auto& chapters = *GetModel<IChapterModel>();
  const auto* current = chapters.CurrentChapterCfg();
  if (!current || current->Type == ChapterType::Elite) return 0;
  int32_t step = direction == SwitchDirection::Forward ? 1 : -1;
  int32_t first = chapters.GetMinChapterId(ChapterType::Normal), last = OpenableChapterUpperLimit(ChapterType::Normal);
  for (int32_t id = current->Id + step; id >= first && id <= last; id += step) {
    const auto* status = chapters.GetChapterStatus(id);
    // A chapter without a status is skipped and does not end the search.
    if (status && Engine::Contains(status->ProgressBoxRewardStatusList, RewardStatus::Reached)) return id;
  }
  return 0;
}

void ChapterSystem::GMChapterSetHighestPassed(int32_t chapterId) {
  const auto* row = GetModel<IChapterModel>()->GetCfg(chapterId);
  if (!row) return StaticHelper::ShowToast("章节不存在");
  // Comes after the null check because IsPassed throws for an unknown chapter.
  if (IsPassed(chapterId)) return StaticHelper::ShowToast("章节已通关");
  GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(chapterId, row->Type);
}

}  // namespace App::Runtime::Modules
