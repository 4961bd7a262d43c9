/*
 * Carries out the player's arena actions. An action typically checks its conditions locally, asks
 * the server, writes the accepted result to the model and then sends an event, in that order,
 * because listeners read the model. A challenge spans several methods: ChallengeOpponent remembers
 * the opponent and either claims the win at once or starts a battle, and GetReward later reports
 * the result for that opponent and picks new ones. The turns in busy_ drop a repeated action while
 * its first request is still waiting.
 */
#include "features/social/arena/PvpArenaSystem.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "engine/base/Random.h"
#include "engine/base/Unowned.h"
#include "features/social/arena/PvpArenaEvents.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ArenaApis.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules::PvpArena {

namespace Battle = ::Game::Runtime::System::Battle;
using Cfg::LeaderboardType;
using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

void PvpArenaSystem::OnInit() {
  // The time is passed as a function, not as a value, because each load and each settlement writes
  // a new one to the model.
  poll_.Start([this] { return Model().DayRewardRecordTime(); }, [this] { return UpdateDayReward(); });
}

void PvpArenaSystem::ClearData() {
  ready_.Clear();
  busy_ = {};
  opponentId_ = 0;
}

void PvpArenaSystem::GetReady(Done callback) {
  // Readiness comes from the model, whose data counts only for the day it was loaded. After
  // midnight the same call therefore fetches again.
  ready_.Run(std::move(callback),
             {.isReady = [this] { return Model().IsReady(); },
              .send = [this](auto done) { GetUtility<ApiEndPoint>()->PvpArenaApi->GetPvpArenaData(done); },
              .tell = [this] { RefreshPvpRedDot(); },
              .isOld = true});
}

// --- Conditions

bool PvpArenaSystem::IsUnlocked() const { return GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::PvpArena); }
bool PvpArenaSystem::IsCanGetDayReward() const { return IsUnlocked() && Model().IsCanGetDayReward(); }
// Holding one ticket may not be enough: the setting says how many a challenge takes.
bool PvpArenaSystem::IsCanChallenge() const {
  const auto& ticket = Model().GetSetting().ArenaTicket;
  return IsUnlocked() && GetSystem<IItemSystem>()->IsEnough(ticket.Id, ticket.Num);
}
void PvpArenaSystem::RefreshPvpRedDot() { SendEvent<PvpArenaRedDotEvent>(); }

bool PvpArenaSystem::IsCanBlitzBattle(int64_t, int64_t opponentPower) const {
  // The player's power must be more than 1.3 times the opponent's. Against 1000, a power of 1400
  // skips the battle and 1200 doesn't. A power of zero or less on either side counts as unknown
  // and never skips it.
  constexpr float factor = 1.3F;
  auto own = static_cast<float>(GetSystem<IAttrSystem>()->GetBattlePower());
  return opponentPower > 0 && own > 0 && static_cast<float>(opponentPower) * factor < own;
}

// --- Settlements

Engine::Task<> PvpArenaSystem::UpdateDayReward() {
  Answer answer;
  GetUtility<ApiEndPoint>()->PvpArenaApi->UpdateDayReward(answer);
  auto reward = (co_await answer).IfSucceeded<Protobuf::PvpArenaUpdateDayRewardResponse>();
  // Without a reward the model keeps its old settlement time, and no event is sent.
  if (!reward) co_return;
  Model().SetDayReward(*reward);
  SendEvent<PvpArenaUpdateDayRewardEvent>();
  RefreshPvpRedDot();
}

void PvpArenaSystem::ReceivedDayReward() {
  if (Model().IsReceivedDailyReward()) return StaticHelper::ShowToast("奖励已领取！");
  GetUtility<ApiEndPoint>()->PvpArenaApi->ReceivedDayReward([this](const Reply& reply) {
    if (reply.ShowRefusal()) return;
    // Must come before the events, since the condition of the red dot reads this flag.
    Model().SetReceivedDailyReward();
    SendEvent<PvpArenaUpdateDayRewardEvent>();
    RefreshPvpRedDot();
  });
}

// --- Opponents

std::array<int32_t, 3> PvpArenaSystem::GetRandomRank(int32_t selfRank) const {
  // No rank counts as Unranked, and anything beyond Unranked is brought back to it.
  int32_t rank = selfRank < 1 ? IPvpArenaModel::Unranked : std::min(selfRank, IPvpArenaModel::Unranked);
  int32_t distance = Engine::Random::Shared().Range(1, 10);
  // Three different distances give three different places. With rank 20 and distance 4 they are
  // 16, 14 and 10. With rank 5 only the first fits above the player, so the result is 1, 11 and
  // 15. A place is never below 1 and never the player's own.
  std::array<int32_t, 3> places{distance, distance + 2, distance + 6};
  for (int32_t& place : places) place = rank > place ? rank - place : rank + place;
  return places;
}

void PvpArenaSystem::RefreshOpponents(bool isFree) {
  const auto& cost = Model().GetSetting().RefreshOpponentCost;
  // Checked before the leaderboard is asked, so a player who can't pay causes no requests. A free
  // refresh skips the check.
  if (!isFree && !GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num)) return StaticHelper::ShowToast("资源不足");
  // The places depend on the player's rank, so the board is read first and the choice waits for
  // its callback.
  GetSystem<ILeaderboardSystem>()->GetLeaderboardRankItems(LeaderboardType::PvpArena, [=, this](const auto& board) {
    // Without an entry for the player, the rank and score from before stay in use. A score of zero
    // is likewise not taken over.
    if (board.MyRankItem) Model().SetMyRank(board.MyRankItem->rank());
    if (board.MyRankItem && board.MyRankItem->rank_value() > 0)
      Model().SetEloScore(static_cast<int32_t>(board.MyRankItem->rank_value()));
    PickOpponents(isFree).Forget();
  });
}

Engine::Task<> PvpArenaSystem::PickOpponents(bool isFree) {
  // Null while an earlier refresh is still running; this one then ends without a request or a
  // charge.
  auto turn = busy_.opponents.Take();
  if (!turn) co_return;
  auto picked = GetRandomRank(Model().MyRank());
  // Nobody pays to see the same ones.
  while (std::ranges::equal(picked, Model().OpponentList())) picked = GetRandomRank(Model().MyRank());
  std::vector<int32_t> places(picked.begin(), picked.end());
  Answer answer;
  GetUtility<ApiEndPoint>()->PvpArenaApi->RefreshOpponents(places, isFree, answer);
  if ((co_await answer).ShowRefusal()) co_return;
  // Stored only after the server has accepted these places, so a refusal leaves the former
  // opponents on show.
  Model().SetOpponentList(places);
  SendEvent<RefreshPvpArenaOpponentsEvent>();
}

// --- A challenge

Engine::Task<> PvpArenaSystem::ChallengeOpponent(int64_t opponentPlayerId, int64_t opponentPower) {
  // With enough tickets the challenge is sent. Otherwise the player is offered a ticket, or told
  // that there are none if the sale isn't possible.
  const auto& ticket = Model().GetSetting().ArenaTicket;
  if (!GetSystem<IItemSystem>()->IsEnough(ticket.Id, ticket.Num)) {
    // The number of tickets still for sale is a daily one, so old data is loaded first and the
    // challenge then starts over from the top.
    if (!Model().IsReady())
      co_return GetReady([=, this] { ChallengeOpponent(opponentPlayerId, opponentPower).Forget(); });
    if (TicketSale sale = TicketForSale(); sale.IsPossible()) co_return SellTicket(std::move(sale));
    co_return StaticHelper::ShowToast("挑战券不足");
  }
  // Taken only now, so that an offer of tickets doesn't block the next attempt.
  auto turn = busy_.challenge.Take();
  if (!turn) co_return;
  Answer answer;
  GetUtility<ApiEndPoint>()->PvpArenaApi->ChallengeOpponent(opponentPlayerId, answer);
  auto opponent = (co_await answer).Accepted<Protobuf::ChallengeOpponentResponse>();
  if (!opponent || !opponent->is_suc()) co_return;
  RefreshPvpRedDot();
  // The score and id must be set before either branch below, because GetReward sends both to the
  // server and StartBattle passes the id on.
  opponentScore_ = opponent->opponent_elo_score();
  opponentId_ = opponentPlayerId;
  Model().SetEloChanges(opponent->win_elo_score(), opponent->lose_elo_score());
  Model().SetChallengeTimes(opponent->challenge_times());
  // A much stronger player gets the win reported directly, without a battle. The last four
  // arguments are only there for the interface; GetReward ignores them.
  if (IsCanBlitzBattle(opponentPlayerId, opponentPower))
    GetReward("", true, false, 1, 1, 0).Forget();
  else
    StartBattle(*opponent);
}

void PvpArenaSystem::StartBattle(const Protobuf::ChallengeOpponentResponse& opponent) {
  const auto* row = Model().GetSetting().EnemyChapterId_Ref;
  auto battle = Battle::PrepareBattle(Battle::LevelType::PvpArena);
  try {
    // Thrown into the catch below, so that missing ground ends like a line-up that can't be built:
    // with a log entry, a toast and no battle. It also has to precede the use of *row.
    if (!row) throw Engine::ArgumentError("The arena has no ground.");
    battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(
        *row, std::vector<int32_t>(opponent.opponent_zombie_lineup().begin(), opponent.opponent_zombie_lineup().end()),
        opponent.opponent_highest_chapter());
  } catch (const Engine::ArgumentError& error) {
    Engine::Log::Error("{}", error.what());
    return StaticHelper::ShowToast("阵容异常！");
  }
  battle.ArtifactSkillDataProvider = nullptr;
  // The battle gets this system as its source of rewards without owning it, so the system has to
  // outlive the battle.
  battle.DropDataProvider = Engine::Unowned(*this);
  battle.ExtraData = std::to_string(opponentId_);
  constexpr int32_t chapterId = 5;
  battle.ChapterId = chapterId;
  battle.LeaveAction = Battle::LeaveTo(Cfg::FeatureType::Challenge, {"PvpDungeonView"});
  SendEvent(battle);
}

/// Returns false if no answer came, so that the player can try again.
Engine::Task<bool> PvpArenaSystem::GetReward(std::string extraData, bool isSuc, bool, int, float, int64_t) {
  // A second call during the first returns false and sends nothing, so the same result isn't
  // reported twice at once.
  auto turn = busy_.result.Take();
  if (!turn) co_return false;
  Answer answer;
  GetUtility<ApiEndPoint>()->PvpArenaApi->GetReward(isSuc, opponentScore_, opponentId_, extraData, answer);
  Reply reply = co_await answer;
  if (!reply.ShowRefusal()) {
    // The result may have moved the player, so the board is marked for an update before new
    // opponents are picked from it. This refresh is free.
    SendEvent(ForceLeaderboardUpdateEvent{LeaderboardType::PvpArena});
    RefreshOpponents(true);
  }
  // Depends on the reply itself, not on whether ShowRefusal stopped the steps above.
  co_return static_cast<bool>(reply);
}

// Reads the config only and waits for nothing; it is a task because the interface asks for one. A
// process above 0 counts as a win, and 0 gives the rewards for losing.
Engine::Task<std::vector<GeneralItemData>> PvpArenaSystem::GetCurDropRewardList(int process) {
  const auto& setting = Model().GetSetting();
  std::vector<GeneralItemData> items;
  for (const auto& item : process > 0 ? setting.ChallengeWinRewards : setting.ChallengeLoseRewards)
    items.push_back({.ItemId = item.Id, .ItemCount = item.Num});
  co_return items;
}

// --- Tickets

TicketSale PvpArenaSystem::TicketForSale() {
  // Built anew for each offer, since the number left changes with every purchase: a limit of 5
  // with 3 bought leaves 2.
  const auto& setting = Model().GetSetting();
  return {.Tips = setting.BuyTicketTips,
          .Price = setting.TicketPrice,
          .Ticket = setting.ArenaTicket,
          .Left = setting.DailyTicketsBuyLimit - Model().BuyTicketTimes(),
          .Buy = [this] { DoBuyTicket().Forget(); },
          .Name = "挑战券"};
}

void PvpArenaSystem::BuyTicket() {
  if (!Model().IsReady()) return GetReady([this] { BuyTicket(); });  // a new day has begun
  TicketSale sale = TicketForSale();
  // The limit is tested first, so that a sale which is still impossible afterwards can be put down
  // to the price.
  if (sale.Left < 1) return StaticHelper::ShowToast("挑战券剩余购买次数不足");
  if (!sale.IsPossible()) return TellShortage(sale.Price.Id);
  SellTicket(std::move(sale));
}

Engine::Task<> PvpArenaSystem::DoBuyTicket() {
  auto turn = busy_.ticket.Take();
  if (!turn) co_return;
  Answer answer;
  GetUtility<ApiEndPoint>()->PvpArenaApi->BuyTickets(answer);
  if ((co_await answer).ShowRefusal()) co_return;
  // Counted here because the reply isn't read for a number. The next TicketForSale then offers one
  // fewer.
  Model().SetBuyTicketTimes(Model().BuyTicketTimes() + 1);
  RefreshPvpRedDot();
}

// --- The line-up

void PvpArenaSystem::ChangeDefenseZombieLineup(const std::vector<int32_t>& lineup, Done onSaved) {
  if (lineup.empty()) return StaticHelper::ShowToast("阵容异常！");
  // The line-up is copied into the callback, as the caller's list may be gone when the reply
  // comes. The model and onSaved wait for the server's consent.
  GetUtility<ApiEndPoint>()->PvpArenaApi->ChangeDefenseZombieLineup(
      lineup, [this, lineup, onSaved = std::move(onSaved)](const Reply& reply) {
        if (reply.ShowRefusal()) return;
        Model().SetDefenseZombieLineup(lineup);
        if (onSaved) onSaved();
      });
}

// --- The shop

Engine::Task<> PvpArenaSystem::EnterPvpArenaShop(Done callback) {
  // If the shop was already refreshed today, or a refresh is running, the callback runs at once
  // with what the model has.
  auto turn = TimeUtil::IsToday(Model().RecordShopDateTime()) ? nullptr : busy_.shop.Take();
  if (!turn) co_return callback();
  Answer answer;
  GetUtility<ApiEndPoint>()->PvpArenaApi->RefreshPvpArenaShop(answer);
  Reply reply = co_await answer;
  if (auto shop = reply.Accepted<Protobuf::RefreshPvpArenaShopResponse>()) {
    Model().RefreshPvpArenaShop(*shop);
    SendEvent<RefreshPvpArenaShopEvent>();
  }
  // Comes after the update, so the callback sees the new counts. If no answer came, it isn't
  // called.
  if (reply) callback();
}

void PvpArenaSystem::ExchangeShopItem(int32_t shopItemId) {
  const auto* row = Rows().PvpArenaShop.GetOrDefault(shopItemId);
  if (!row) return;
  if (!GetSystem<IItemSystem>()->IsEnough(row->ExchangeCostItem.Id, row->ExchangeCostItem.Num))
    return StaticHelper::ShowToast("材料不足");
  // The limit is per row: with an ExchangeCount of 3, the third exchange passes and the fourth is
  // stopped here.
  if (Model().GetShopItemExchangedCount(shopItemId) >= row->ExchangeCount)
    return StaticHelper::ShowToast("兑换次数不足！");
  GetUtility<ApiEndPoint>()->PvpArenaApi->ExchangePvpArenaShopItem(shopItemId, [this](const Reply& reply) {
    auto count = reply.Accepted<Protobuf::ExchangePvpArenaShopItemResponse>();
    if (!count) return;
    Model().RefreshPvpArenaExchangeItem(*count);
    SendEvent<ExchangePvpArenaShopItemEvent>();
  });
}

}  // namespace App::Runtime::Modules::PvpArena
