/*
 * Sends the secret dungeon's requests, writes the answers into the model and tells the screens by
 * events. Nearly all requests go through Ask; after it returns, the methods fetch the run or the
 * position's record anew, as either may have gone during the wait. In a battle, the Offer methods
 * swap freshly drawn cards for the ones kept in the run, or send a new draw to the server through
 * the Keep methods. isInBattle_ switches this on, and picks_ discards answers that a pick has
 * overtaken.
 */
#include "features/dungeons/secret/SecretDungeonSystem.h"

#include "battle/cards/CardEvents.h"
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Jokers.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameArchitecture.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "game/interfaces/dungeons/secret/SecretDungeonEvents.h"
#include "game/secret_dungeon_events.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ArenaApis.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules {

using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply, Kestrel::App::Api::ReplyCallback;
using Kestrel::Core::Utils::TimeUtil;
using View::ViewUtility;
namespace Battle = ::Game::Runtime::System::Battle;

static Api::SecretDungeonApi& Server() {
  return *GameArchitecture::Interface().GetUtility<ApiEndPoint>()->SecretDungeonApi;
}

void SecretDungeonSystem::OnInit() {
  // Both controllers keep references to this system or the model, and the accessors dereference
  // them unchecked, so they are made first.
  moduleCtrl_ = std::make_unique<SecretDungeonModuleCtrl>(*this, Model());
  buffCtrl_ = std::make_unique<SecretDungeonBuffCtrl>(Model(), *this);
  // This is how run data gets into the model. Methods such as SelectDiff and EnterNextLevel only
  // check that their request succeeded and store nothing themselves.
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::SecretDungeonResponse>(
      [this](const auto& data) { Model().UpdateChallengeDungeonData(data); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetSecretDungeonShopResponse>(
      [this](const auto& data) { Model().UpdateDungeonShopData(data); }));
  // Registered before any screen, so that screens get the cards as changed here.
  handlers_.Add(RegisterEvent<Battle::ChangeRecruitHeroEvent>([this](const auto& event) { OfferHeroes(event); }));
  handlers_.Add(RegisterEvent<Battle::ChangeJokerCardEvent>([this](const auto& event) { OfferJokers(event); }));
  // Refreshed jokers are only reported, never swapped. OfferJokers passes over refreshes, so they
  // aren't sent twice.
  handlers_.Add(RegisterEvent<Battle::JokerRefreshDataEvent>([this](const Battle::JokerRefreshDataEvent& event) {
    std::vector<int32_t> ids;
    for (const auto* joker : event.JokerCfgList) ids.push_back(joker->ID);
    if (isInBattle_) KeepJokers(true, std::move(ids)).Forget();
  }));
}

void SecretDungeonSystem::Execute() {
  // Makes repeated runs on the same day harmless: once the shop's refresh time is today, nothing
  // is sent.
  if (TimeUtil::IsToday(Model().GetShopRefreshTime())) return;
  Server().GetDungeonShop([](const Reply& reply) { reply.ShowRefusal(); });
  Server().RefreshDungeon();
}

Engine::Task<Reply> SecretDungeonSystem::Ask(Send send) {
  // Serves both as the callback given to `send` and as the thing awaited, which turns a callback
  // request into a coroutine. The refresh below needs a shown refusal and a reply that isn't
  // empty, so a change of player doesn't trigger it.
  Answer answer;
  send(answer);
  Reply reply = co_await answer;
  // The run may be over. Without this, the player couldn't start another one before the next day.
  if (reply.ShowRefusal() && reply) Server().RefreshDungeon();
  co_return reply;
}

// --- Difficulties

static const Cfg::SecretDungeonCfg* Row(int32_t dungeonId) { return Rows().SecretDungeon.GetOrDefault(dungeonId); }

bool SecretDungeonSystem::IsUnlocked(int32_t dungeonId) const {
  const auto* row = Row(dungeonId);
  // A dungeon without a row counts as locked.
  return row && GetSystem<IUnlockSystem>()->IsUnlocked(row->UnlockConditions);
}

std::string SecretDungeonSystem::GetUnlockDesc(int32_t dungeonId) const {
  const auto* row = Row(dungeonId);
  return row ? GetSystem<IUnlockSystem>()->GetUnlockDesc(row->UnlockConditions) : "";
}

Engine::Task<> SecretDungeonSystem::SelectDiff(int32_t dungeonId) {
  auto openMap = [] { ViewUtility::OpenView("SecretChallengeView").Forget(); };
  // There are three cases. A run whose detail is loaded opens the map without a request, a run
  // known only by its id fetches the detail, and with an id of 0 a new run is entered.
  bool isOpen = Model().GetChallengeDungeonData().current_dungeon_id() > 0;
  if (isOpen && Model().GetChallengeDungeonDetail()) co_return openMap();
  Reply reply = co_await Ask([=](ReplyCallback answer) {
    isOpen ? Server().GetDungeonDetail(dungeonId, answer) : Server().EnterDungeon(dungeonId, answer);
  });
  if (!reply.Succeeded()) co_return;
  // Reached only on success, whether the detail was fetched or the dungeon entered; the event goes
  // out in both cases.
  openMap();
  SendEvent<SecretDungeonEnterDungeonEvent>();
}

// --- The map

int32_t SecretDungeonSystem::GetProcess() const {
  const auto* run = Model().GetChallengeDungeonDetail();
  // Progress is the number of entries in ProgressBox, and 0 without a run.
  return run ? static_cast<int32_t>(run->ProgressBox.size()) : 0;
}

Engine::Task<> SecretDungeonSystem::GetBoxReward(int32_t level) {
  Reply reply = co_await Ask([=](ReplyCallback answer) { Server().GetProgressBox(level, answer); });
  if (!reply.Succeeded()) co_return;
  // If the answer can't be read as this type, the boxes stay as they were, but the event below is
  // still sent.
  if (auto boxes = reply.Get<Protobuf::GetProgressBoxResponse>()) Model().UpdateProgressBox(*boxes);
  SendEvent<SecretDungeonPlayerPosChangeEvents>();
}

std::vector<SecretModuleData> SecretDungeonSystem::GetCurShowModuleDataList() const {
  constexpr int32_t layersAhead = 2;
  const auto* run = Model().GetChallengeDungeonDetail();
  if (!run) return {};
  const auto* commander = GetModel<ICommanderModel>()->GetBattleCommander();
  // Without a commander the skeleton is empty, but the markers are still built.
  return moduleCtrl_->GetCurShowModuleDataList(commander ? GetSystem<ICommanderSystem>()->GetShowSpine(*commander) : "",
                                               run->CurrentLevelData.PlayerPos, layersAhead);
}

Engine::Task<bool> SecretDungeonSystem::SetTargetPos(int32_t pos) {
  const auto* run = Model().GetChallengeDungeonDetail();
  if (!run) co_return false;
  // Dungeon and level are copied before the wait, so the request names the run in which the player
  // tapped.
  Reply reply = co_await Ask([dungeon = run->DungeonId, level = run->CurrentLevel, pos](ReplyCallback answer) {
    Server().SetTargetPos(dungeon, level, pos, answer);
  });
  auto goal = reply.IfSucceeded<Protobuf::SetTargetPosResponse>();
  // The `run` from before the wait may dangle by now, hence the second lookup. The target is
  // stored before the event, so listeners read the new one.
  if (auto* now = Model().GetChallengeDungeonDetail(); goal && now) {
    now->CurrentLevelData.TargetPos = goal->pos();
    SendEvent<SecretDungeonPlayerPosChangeEvents>();
  }
  // Depends on the server's answer alone, even if the run has gone and no target was stored.
  // Callers must therefore check the record themselves, as Enter does.
  co_return reply.Succeeded();
}

Engine::Task<> SecretDungeonSystem::EnterNextLevel(bool isAbnormal) {
  const auto* run = Model().GetChallengeDungeonDetail();
  if (!run) co_return;
  // The next level is worked out before sending: from level 2 the request asks for 3.
  Reply reply = co_await Ask([next = run->CurrentLevel + 1, isAbnormal](ReplyCallback answer) {
    Server().EnterNextLevel(next, isAbnormal, answer);
  });
  if (reply.Succeeded()) ViewUtility::OpenView("SecretChallengeView").Forget();
}

// --- Offers

/// Stores the offer in the position's record, if that still exists.
template <class Module, class Response>
static void TakeOffer(ISecretDungeonModel& model, const Reply& reply, int32_t pos, const std::function<void()>& done) {
  // `done` runs only once the ids are in the record, because ShowOffer's callback reads them from
  // there. After a refusal, or if the record has gone, it isn't called at all.
  auto offer = reply.IfSucceeded<Response>();
  auto* module = model.GetSecretModuleData<Module>(pos);
  if (!offer || !module) return;
  // Replaces an earlier list. An empty offer leaves a list that is present but empty.
  module->Ids.emplace(offer->ids().begin(), offer->ids().end());
  if (done) done();
}

Engine::Task<> SecretDungeonSystem::GetLifeEvent(int32_t pos, std::function<void()> callBack) {
  Reply reply = co_await Ask([=](ReplyCallback answer) { Server().GetLifeEvent(pos, answer); });
  TakeOffer<SecretModuleLifeEvent, Protobuf::GetLifeEventResponse>(Model(), reply, pos, callBack);
}

Engine::Task<> SecretDungeonSystem::SelectLifeEvent(int32_t pos, int32_t selectId) {
  co_await Ask([=](ReplyCallback answer) { Server().SelectLifeEvent(pos, selectId, answer); });
}

Engine::Task<> SecretDungeonSystem::GetMysteriousEvent(int32_t pos, std::function<void()> callBack) {
  Reply reply = co_await Ask([=](ReplyCallback answer) { Server().GetMysteriousEvent(pos, answer); });
  TakeOffer<SecretModuleMysteriousEvent, Protobuf::GetMysteriousEventResponse>(Model(), reply, pos, callBack);
}

Engine::Task<> SecretDungeonSystem::SelectMysteriousEvent(int32_t pos, int32_t selectId) {
  co_await Ask([=](ReplyCallback answer) { Server().SelectMysteriousEvent(pos, selectId, answer); });
}

Engine::Task<> SecretDungeonSystem::GetMysteriousShop(int32_t pos, std::function<void()> callBack) {
  Reply reply = co_await Ask([=](ReplyCallback answer) { Server().GetMysteriousShop(pos, answer); });
  TakeOffer<SecretModuleShop, Protobuf::GetMysteriousShopResponse>(Model(), reply, pos, callBack);
}

Engine::Task<> SecretDungeonSystem::BuyMysteriousShop(int32_t pos, int32_t itemId) {
  Reply reply = co_await Ask([=](ReplyCallback answer) { Server().BuyMysteriousShop(pos, itemId, answer); });
  auto bought = reply.IfSucceeded<Protobuf::BuyMysteriousShopResponse>();
  auto* shop = Model().GetSecretModuleData<SecretModuleShop>(pos);
  if (!bought || !shop) co_return;
  // Takes over the server's full list instead of adding itemId, so the client can't drift from it
  // or count a purchase twice.
  shop->BuyIds.assign(bought->ids().begin(), bought->ids().end());
  SendEvent<SecretDungeonPlayerBuyMysteriousShopItemEvents>();
}

Engine::Task<> SecretDungeonSystem::ExchangeShopItem(int32_t id) {
  Reply reply = co_await Ask([=](ReplyCallback answer) { Server().BuyDungeonShop(id, answer); });
  // The purchase count isn't raised here; shop data reaches the model through the handler in
  // OnInit.
  if (reply.Succeeded()) SendEvent<SecretDungeonPlayerBuyDungeonShopItemEvents>();
}

// --- Cards on offer in a battle. The server keeps them, so that restarting a battle doesn't give others.

/// Replaces the cards just drawn with those offered before. Returns false if the tables know none of them.
template <class Cfg, class Find>
static bool OfferAgain(std::vector<const Cfg*>& offer, const std::vector<int32_t>& ids, Find find) {
  // Ids missing from the tables are dropped: if 4 is known and 9 isn't, {4, 9} offers one card. If
  // none is left, `offer` keeps the new draw and the caller reports that instead.
  std::vector<const Cfg*> rows;
  for (int32_t id : ids)
    if (const Cfg* row = find(id)) rows.push_back(row);
  if (rows.empty()) return false;
  offer = std::move(rows);
  return true;
}

void SecretDungeonSystem::OfferHeroes(const Battle::ChangeRecruitHeroEvent& event) {
  const auto* run = Model().GetChallengeDungeonDetail();
  if (!isInBattle_ || !run || event.CfgList->empty()) return;
  auto find = [](int32_t id) { return Battle::Battle::Current().Tables->TbHero.GetOrDefault(id); };
  // A refresh by button must give new cards, so it skips the kept ones and goes straight to the
  // report.
  if (!event.IsButtonRefresh && OfferAgain(*event.CfgList, run->SelectHeroList, find)) return;
  std::vector<int32_t> ids;
  for (const auto* hero : *event.CfgList) ids.push_back(hero->Id);
  // The ad flag counts only together with a button refresh; for an ordinary draw it is sent as
  // false.
  KeepHeroes(event.IsButtonRefresh, event.IsButtonRefresh && event.IsAd, std::move(ids)).Forget();
}

void SecretDungeonSystem::OfferJokers(const Battle::ChangeJokerCardEvent& event) {
  const auto* run = Model().GetChallengeDungeonDetail();
  // Refreshes are reported by the JokerRefreshDataEvent handler instead.
  if (!isInBattle_ || !run || event.IsRefresh || event.CfgList->empty()) return;
  auto find = [](int32_t id) { return Battle::Battle::Current().Tables->Joker.GetOrDefault(id); };
  if (OfferAgain(*event.CfgList, run->SelectJokerList, find)) return;
  std::vector<int32_t> ids;
  for (const auto* joker : *event.CfgList) ids.push_back(joker->ID);
  KeepJokers(false, std::move(ids)).Forget();
}

Engine::Task<> SecretDungeonSystem::KeepHeroes(bool isRefresh, bool isAd, std::vector<int32_t> ids) {
  // Remembers the count at sending. If it is 4 here and a pick raises it to 5 before the answer
  // comes, the answer is dropped; stored, it would bring the old cards back at the next draw.
  int picks = picks_;
  Reply reply = co_await Ask([=](ReplyCallback answer) { Server().GetSelectHero(isRefresh, isAd, ids, answer); });
  auto kept = reply.IfSucceeded<Protobuf::GetSelectSecretDungeonHeroResponse>();
  auto* run = Model().GetChallengeDungeonDetail();
  if (kept && run && picks == picks_)
    run->SelectHeroList.assign(kept->hero_id_list().begin(), kept->hero_id_list().end());
}

Engine::Task<> SecretDungeonSystem::KeepJokers(bool isRefresh, std::vector<int32_t> ids) {
  int picks = picks_;
  Reply reply = co_await Ask([=](ReplyCallback answer) { Server().GetSelectJoker(isRefresh, ids, answer); });
  auto kept = reply.IfSucceeded<Protobuf::GetSelectSecretDungeonJokerResponse>();
  auto* run = Model().GetChallengeDungeonDetail();
  // Heroes and jokers share the counter, so picking a hero also discards a joker answer still on
  // its way.
  if (kept && run && picks == picks_)
    run->SelectJokerList.assign(kept->joker_id_list().begin(), kept->joker_id_list().end());
}

// --- Picks and results

void SecretDungeonSystem::OnExitBattle() {
  isInBattle_ = false;
  Model().SetBattlePos(0);
}

Engine::Task<bool> SecretDungeonSystem::Pick(Send send) {
  // Raised before the request, so answers under way are outdated at once, even if this pick is
  // then refused.
  ++picks_;
  // Must be created before the wait, to tell afterwards whether the same battle is still running.
  Battle::SameBattle same;
  Reply reply = co_await Ask(std::move(send));
  if (reply.Succeeded()) co_return true;
  // A failed pick ends the battle through WallDieEvent, as the server hasn't accepted the card.
  // The check spares a battle started in the meantime.
  if (same) Brook::Runtime::TypeEventSystem::Global().Send(Battle::WallDieEvent{});
  co_return false;
}

Engine::Task<bool> SecretDungeonSystem::SelectHero(int32_t pos, int32_t heroId, std::vector<Protobuf::HeroData> hand) {
  // Cleared before the request, or the next draw would be replaced by the cards just chosen from.
  if (auto* run = Model().GetChallengeDungeonDetail()) run->SelectHeroList.clear();
  return Pick([=](ReplyCallback answer) { Server().SelectHero(pos, heroId, hand, answer); });
}

Engine::Task<bool> SecretDungeonSystem::SelectJoker(int32_t pos, int32_t jokerId,
                                                    std::vector<Protobuf::HeroData> hand) {
  if (auto* run = Model().GetChallengeDungeonDetail()) run->SelectJokerList.clear();
  return Pick([=](ReplyCallback answer) { Server().SelectJoker(pos, jokerId, hand, answer); });
}

Engine::Task<> SecretDungeonSystem::SkipBattle(int32_t pos) {
  int32_t dungeon = Model().GetChallengeDungeonData().current_dungeon_id();
  // Reports a win with the skip flag set, and without the remaining battle data that a fought
  // battle sends.
  co_await Ask([=](ReplyCallback answer) { Server().EndBattle(dungeon, pos, 1, true, nullptr, "", answer); });
}

Engine::Task<bool> SecretDungeonSystem::EndBattle(int32_t pos, bool isWin, Protobuf::SaveBattleData left,
                                                  std::string extraData) {
  constexpr int32_t last = 3;
  // Read these before the request: by the time it returns, a new run may be open.
  const auto* run = Model().GetChallengeDungeonDetail();
  int32_t dungeon = Model().GetChallengeDungeonData().current_dungeon_id();
  // Passing takes a win on level 3 at a position with a boss record; beating the boss of level 2
  // doesn't count.
  bool passes = isWin && run && run->CurrentLevel == last && Model().GetSecretModuleData<SecretModuleBoss>(pos);
  Reply reply = co_await Ask(
      [=](ReplyCallback answer) { Server().EndBattle(dungeon, pos, isWin, false, &left, extraData, answer); });
  // Uses the id saved above, so the event names the finished dungeon even if the model has moved
  // on.
  if (reply.Succeeded() && passes) SendEvent(SecretDungeonPassedEvent{dungeon});
  // False only for an empty reply. A refused result still returns true, unlike in Pick.
  co_return static_cast<bool>(reply);
}

}  // namespace App::Runtime::Modules
