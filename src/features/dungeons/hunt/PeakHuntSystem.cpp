/*
 * Talks to the server for the hunt and leads the player into battle. Requests are awaited, and the
 * model stores the info reply through its own subscription, so events are sent after the reload
 * and listeners read fresh data. Entering runs from the stage check over the ticket, bought if
 * needed, to the server's permission and the start of the battle. After the fight the system is
 * asked for the result, uploads the damage and refreshes the screens. entering_ lets one purchase
 * or entry run at a time.
 */
#include "features/dungeons/hunt/PeakHuntSystem.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "config/modes/Chapters.h"
#include "engine/base/Unowned.h"
#include "features/dungeons/hunt/PeakHuntEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/player/IPlayerModel.h"
#include "game/events.pb.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DungeonApis.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;
using Kestrel::App::Api::Reply;
using enum Protobuf::EPeakHuntStageState;
namespace Battle = ::Game::Runtime::System::Battle;

// --- Data

Engine::Task<> PeakHuntSystem::GetPeakHuntDungeonInfoResponse() {
  // The model subscribes to the reply itself.
  (co_await GetUtility<ApiEndPoint>()->PeakHuntDungeonApi->GetPeakHuntDungeonInfoResponse()).ShowRefusal();
}

Engine::Task<> PeakHuntSystem::GetPreselectionRankList() {
  const auto& player = *GetModel<IPlayerModel>();
  Reply reply = co_await GetUtility<ApiEndPoint>()->PeakHuntDungeonApi->GetPreselectionRankList(
      player.WorldId(), player.PlayerId(), 1, 100);
  // A refused or missing reply leaves the previous ranking in place.
  if (auto ranking = reply.Accepted<Protobuf::GetLeaderboardResponse>()) Model().SetPreselectionRankList(*ranking);
}

Engine::Task<> PeakHuntSystem::Fetch(Kestrel::App::Api::ReplyCallback done) {
  // Calls the API directly, because the reply has to be passed on to done.
  Reply reply = co_await GetUtility<ApiEndPoint>()->PeakHuntDungeonApi->GetPeakHuntDungeonInfoResponse();
  if (reply) co_await GetPreselectionRankList();  // without a reply, another account may have logged in
  // Reached with or without a reply, so that whoever waits is told of a failure too. A refused
  // ranking doesn't change what is reported.
  done(reply);
}

void PeakHuntSystem::GetReady(std::function<void()> callback) {
  ready_.Run(std::move(callback), {.isReady = [this] { return Model().IsReady(); },
                                   .send = [this](auto done) { Fetch(done).Forget(); },
                                   .tell = [this] { RefreshRedDot(); },
                                   .isOld = true});
}

void PeakHuntSystem::ClearData() {
  ready_.Clear();
  // Without this a turn taken before the logout could carry over into the next session.
  entering_ = {};
}

void PeakHuntSystem::RefreshRedDot() { SendEvent<PeakHuntRedDotEvent>(); }

bool PeakHuntSystem::IsUnlocked() const { return GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::PeakHunt); }

int64_t PeakHuntSystem::GetChallengeLeftTimes() const {
  // Attempts are ticket items in the inventory, so there is no separate counter.
  return GetSystem<IItemSystem>()->GetItemCount(Rows().PeakHuntDungeonSetting->ArenaTicket.Id);
}

bool PeakHuntSystem::IsCanChallenge() const {
  if (!Model().IsReady() || !IsUnlocked() || GetChallengeLeftTimes() < 1) return false;
  const auto* stage = Model().GetPeakHuntStageItemByStage(Model().CurrentSelectStage());
  // Compares by the order of the states: those up to the challenge time pass, while settlement and
  // the ended stage fail.
  return stage && stage->qualification() &&
         Model().GetPeakHuntStageState(Model().CurrentSelectStage()) <= RemainingChallengeTime;
}

bool PeakHuntSystem::IsCanGetReward(EPeakHuntStage stage) const {
  return IsUnlocked() && Model().IsCanGetReward(stage);
}

// --- Entering

const Cfg::EnemyCfg* PeakHuntSystem::GetBossCfg(EPeakHuntStage stage) const {
  // A missing level, a missing enemy chapter or an empty beast list each lead to null, so callers
  // have to check.
  const auto* level = Model().GetChallengeCfg(stage);
  const auto* enemies = level ? level->EnemyChapterId_Ref : nullptr;
  return enemies && !enemies->BossList_Ref.empty() ? enemies->BossList_Ref.front() : nullptr;
}

Engine::Task<> PeakHuntSystem::EnterDungeon() {
  // Uses the server's stage rather than the selected one, as do the entry request and the battle.
  if (Model().GetPeakHuntStageState(Model().Stage()) > RemainingChallengeTime)  // it ended during his preparations
    co_return StaticHelper::ShowToast("本阶段已结束");
  if (GetChallengeLeftTimes() < 1)
    OfferTicket();
  else
    co_await Enter();
}

void PeakHuntSystem::OfferTicket() {
  const auto& setting = Rows().PeakHuntDungeonSetting.Data();
  SellTicket(
      {.Tips = setting.BuyTicketTips, .Price = setting.TicketPrice, .Ticket = setting.ArenaTicket, .Buy = [this] {
         // Runs detached from the dialog; BuyTicket enters the dungeon itself after a successful
         // purchase.
         BuyTicket().Forget();
       }});
}

Engine::Task<> PeakHuntSystem::BuyTicket() {
  // A second tap gets no turn while a purchase or an entry is waiting for the server, so a ticket
  // isn't paid for twice.
  auto turn = entering_.Take();
  if (!turn) co_return;
  const auto& price = Rows().PeakHuntDungeonSetting->TicketPrice;
  if (!GetSystem<IItemSystem>()->IsEnough(price.Id, price.Num)) co_return StaticHelper::ShowToast("资源不足");
  Reply reply = co_await GetUtility<ApiEndPoint>()->PeakHuntDungeonApi->BuyTickets();
  // Gives the turn back before Enter, which takes the same one. If it were still held, Enter would
  // return at once and the player would have paid without getting in.
  turn = nullptr;
  // No reply at all ends quietly here; the toast below is for a refusal by the server.
  if (!reply) co_return;
  if (!reply.Succeeded()) co_return StaticHelper::ShowToast("购买失败");
  co_await Enter();
}

Engine::Task<> PeakHuntSystem::Enter() {
  // Held until the coroutine ends, so a double tap can't send two entries or start two battles.
  auto turn = entering_.Take();
  if (!turn) co_return;
  Reply reply = co_await GetUtility<ApiEndPoint>()->PeakHuntDungeonApi->EnterPeakHunt(Model().Stage());
  if (!reply.ShowRefusal()) StartBattle();
}

void PeakHuntSystem::StartBattle() {
  const auto& tables = Rows();
  const auto* level = Model().GetChallengeCfg(Model().Stage());
  // The beast's companions are as strong as the player's current chapters, so that everybody can take part.
  constexpr int32_t strengths = 100;
  // With chapter 30 passed and a gap of 5, the strength comes from row 100 + 25 = 125. Without a
  // passed chapter the result would be -5, and values below 2 are raised to 1, which gives row
  // 101.
  const auto* passed = GetModel<IChapterModel>()->HighestPassedNormalChapterCfg();
  int32_t chapter = (passed ? passed->Id : 0) - tables.PeakHuntDungeonSetting->EnemyChapterGap;
  const auto* strength = tables.EnemyChapter.GetOrDefault(strengths + (chapter < 2 ? 1 : chapter));
  if (!level || !level->EnemyChapterId_Ref || !strength) return StaticHelper::ShowToast("数据错误");

  auto battle = Battle::PrepareBattle(Battle::LevelType::PeakHunt);
  // The beast and its companions come from the level, while the attack and health bonuses come
  // from the strength row.
  battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(*level->EnemyChapterId_Ref,
                                                                       strength->AddAttackPer, strength->AddHPPer);
  // The battle gets a pointer it doesn't own, so this system has to outlive it.
  battle.DropDataProvider = Engine::Unowned(*this);
  battle.LeaveAction = Battle::LeaveTo(Cfg::FeatureType::Challenge, {"PeakHuntDungeonView"});
  SendEvent(battle);
}

// --- Results

Engine::Task<bool> PeakHuntSystem::GetReward(std::string, bool, bool, int, float, int64_t damage) {
  Reply reply = co_await GetUtility<ApiEndPoint>()->PeakHuntDungeonApi->UploadDamage(Model().Stage(), damage);
  reply.ShowRefusal();
  // False is returned only when no reply came. A refusal is shown, but then counts as handled: the
  // data is reloaded and the result is true.
  if (!reply) co_return false;  // the player may try again
  co_await GetPeakHuntDungeonInfoResponse();
  // Damage changes the ranking, which isn't part of the info reply. It is fetched again just when
  // the pre-selection is on screen.
  if (Model().CurrentSelectStage() == EPeakHuntStage::PRE_SELECTION) co_await GetPreselectionRankList();
  // Sent after both reloads, because listeners read the model as soon as they get it.
  SendEvent<PeakHuntRefreshViewEvent>();
  SendEvent(ForceLeaderboardUpdateEvent{Cfg::LeaderboardType::PeakHunt});
  co_return true;
}

// Refusals of the following need no words: the screen then shows how things stand.

Engine::Task<> PeakHuntSystem::SupportPeakHuntPlayerRequest(int64_t playerId) {
  auto& api = *GetUtility<ApiEndPoint>()->PeakHuntDungeonApi;
  // Support goes to the server's current stage, whichever tab is selected.
  co_await api.SupportPeakHuntPlayerRequest(playerId, Model().Stage());
  // Reloaded even after a refusal, so the buttons match the server's support list again.
  co_await GetPeakHuntDungeonInfoResponse();
  SendEvent<PeakHuntRefreshViewEvent>();
}

Engine::Task<> PeakHuntSystem::GetPeakHuntRewardRequest(EPeakHuntStage stage) {
  auto& api = *GetUtility<ApiEndPoint>()->PeakHuntDungeonApi;
  // Takes the stage from the caller, since rewards of earlier stages can still be claimed from
  // their tabs.
  co_await api.GetPeakHuntRewardRequest(stage);
  co_await GetPeakHuntDungeonInfoResponse();
  SendEvent<PeakHuntRedDotEvent>();
  // Redraws the reward screen if it is open, while the event before it updates the red dots
  // elsewhere.
  SendEvent<PeakHuntRewardRefreshViewEvent>();
}

}  // namespace App::Runtime::Modules
