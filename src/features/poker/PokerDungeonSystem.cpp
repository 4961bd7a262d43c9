/*
 * Runs the poker hall: it fetches the hall's data, starts and scores games, sells tickets, claims
 * rewards and trades in the shop. A typical method checks the model, sends a request through
 * PokerDungeonApi, writes a successful answer into the model and then sends events. That order
 * matters, because the red dots ask this system again on an event and must find the new state.
 * Coroutines that take a turn from asking_ give up quietly while the same kind of request is under
 * way.
 */
#include "features/poker/PokerDungeonSystem.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "features/poker/IBlackjackSystem.h"
#include "features/poker/PokerEvents.h"
#include "features/poker/cards/PlayingCard.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/interfaces/heroes/HeroEvents.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"
#include "game/poker.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ArenaApis.h"
#include "net/transport/Answer.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

void PokerDungeonSystem::OnInit() {
  // Both functions look at the model when they are called, so the poll sees the current record
  // time even after new data or a ClearData. They capture this, which is why OnDeinit stops the
  // poll.
  poll_.Start([this] { return Model().State().DayRewardRecordTime; }, [this] { return UpdateDayReward(); });
}

bool PokerDungeonSystem::IsEnough(const Cfg::item::Simple& cost) const {
  return GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num);
}

void PokerDungeonSystem::GetReady(Callback callback) {
  auto ask = [this](Kestrel::App::Api::ReplyCallback done) {
    GetUtility<ApiEndPoint>()->PokerDungeonApi->GetPokerDungeonData([this, done](const Reply& reply) {
      // The model is filled before done passes the reply on, so that anything waiting for the
      // reply finds the new hall.
      if (auto data = reply.IfSucceeded<Protobuf::GetPokerDungeonDataResponse>()) Model().SetData(*data);
      done(reply);
    });
  };
  // Refers to the model's own state, not to a copy, so isReady sees the data that arrives after
  // this method has returned.
  const PokerHallState& hall = Model().State();
  // Updates the dots at once from what the model already holds; tell does so again for new data.
  SendEvent<PokerDungeonRedDotEvent>();
  ready_.Run(std::move(callback),
             {.isReady = [&hall] { return hall.IsReady; },
              .send = ask,
              .tell =
                  [this] {
                    SendEvent<PokerChampDungeonEvent>();
                    SendEvent<PokerDungeonRedDotEvent>();
                  },
              .isOld = TimeUtil::CurrentUnixSeconds() >= std::min(hall.EndTime, hall.PokerTourGameEndTime)});
}

// Forgets the state of requests. The hall's data is cleared by the model itself, and the poll goes
// on.
void PokerDungeonSystem::ClearData() {
  ready_.Clear();
  asking_ = {};
}

// --- Games

Engine::Task<> PokerDungeonSystem::ChallengeDungeon(Callback callback, bool isTournament) {
  const auto& setting = Model().GetSetting();
  // Tickets are checked before a turn is taken, so a player without one gets an answer even while
  // another challenge is being sent. For the tournament there is no offer to buy a ticket.
  if (isTournament && !IsEnough(setting.TournamentTicket)) co_return StaticHelper::ShowToast("stone insufficient");
  if (!isTournament && !IsEnough(setting.ArenaTicket)) {
    // The toast appears if no sale can be offered. After a purchase the challenge doesn't start by
    // itself: it has to be asked for again.
    if (!DealBuyTicket()) StaticHelper::ShowToast("入场券不足");
    co_return;
  }
  // Held until the coroutine ends, across the wait for the answer, so a second tap can't start a
  // second game. That call ends without running its callback.
  auto turn = asking_.challenge.Take();
  if (!turn) co_return;
  Answer answer;
  GetUtility<ApiEndPoint>()->PokerDungeonApi->ChallengeDungeon(isTournament, answer);
  auto started = (co_await answer).Accepted<Protobuf::ChallengeDungeonResponse>();
  if (!started) co_return;
  SendEvent<PokerDungeonRedDotEvent>();
  if (isTournament) {
    // Stored before the event, whose listeners may show the prize pool.
    Model().EditState().PokerTourTotalReward = started->tournament_total_prize();
    SendEvent<PokerChampDungeonEvent>();
  }
  if (callback) callback();
}

// Returns true if the server took the score. False means a refusal or that another score is still
// being sent. The text is passed by value because the coroutine outlives the caller's argument.
Engine::Task<bool> PokerDungeonSystem::GetReward(std::string extraData, bool isSuc, bool, int32_t, int64_t score,
                                                 bool isTournament) {
  auto turn = asking_.score.Take();
  if (!turn) co_return false;
  Answer answer;
  GetUtility<ApiEndPoint>()->PokerDungeonApi->GetReward(isSuc, score, extraData, isTournament, answer);
  bool isTaken = !(co_await answer).ShowRefusal();
  if (isTaken)
    for (auto board : {Cfg::LeaderboardType::PokerDungeon, Cfg::LeaderboardType::PokerTournament})
      SendEvent(ForceLeaderboardUpdateEvent{board});
  SendEvent<HeroBondAwakenRedDotEvent>();
  if (isTournament) SendEvent<PokerChampDungeonEvent>();
  co_return isTaken;
}

std::vector<int32_t> PokerDungeonSystem::TexsaRates() const {
  const auto& rates = Model().GetSetting();
  // The order is part of the result: index 0 is the straight flush, index 8 the single card.
  // Callers depend on these positions.
  return {rates.StraightFlush, rates.FourOfAKind, rates.FullHouse, rates.Flush, rates.Straight,
          rates.ThreeOfAKind,  rates.TwoPair,     rates.Pair,      rates.Single};
}

std::vector<PlayingCard> PokerDungeonSystem::GetXRandomCards(int32_t x) {
  // Each call starts from a new deck, so cards differ within one call but can come up again in the
  // next. The result is empty if the deck holds fewer than x cards.
  return GetSystem<IBlackjackSystem>()->InitializeDeck().GetXRandomCards(x);
}

// --- Tickets

Cfg::item::Simple PokerDungeonSystem::GetCost() const { return Model().GetSetting().ArenaTicket; }

BuyTicketData PokerDungeonSystem::GetBuyTicketData() const {
  // UseItem is what the player pays, CostItem the ticket received for it. With a daily limit of 5
  // and 2 bought, CanBuyTimes is 3.
  return {.UseItem = Model().GetTicketPrice(),
          .CostItem = GetCost(),
          .CanBuyTimes = Model().GetSetting().DailyTicketsBuyLimit - Model().State().BuyTicketTimes};
}

// Returns whether a sale was offered, not whether a ticket was bought: the purchase itself runs
// later, when the sale calls Buy.
bool PokerDungeonSystem::DealBuyTicket() {
  BuyTicketData data = GetBuyTicketData();
  TicketSale sale{.Tips = Model().GetSetting().BuyTicketTips,
                  .Price = data.UseItem,
                  .Ticket = data.CostItem,
                  .Left = data.CanBuyTimes,
                  .Buy = [this] { DoBuyTicket().Forget(); }};
  if (!sale.IsPossible()) return false;
  SellTicket(std::move(sale));
  return true;
}

void PokerDungeonSystem::BuyTicket() {
  BuyTicketData data = GetBuyTicketData();
  // The limit is checked first, so that an impossible sale below can be put down to a lack of the
  // paying item.
  if (data.CanBuyTimes < 1) return StaticHelper::ShowToast("入场券剩余购买次数不足");
  if (!DealBuyTicket()) TellShortage(data.UseItem.Id);
}

Engine::Task<> PokerDungeonSystem::DoBuyTicket() {
  auto turn = asking_.ticket.Take();
  if (!turn) co_return;
  Answer answer;
  GetUtility<ApiEndPoint>()->PokerDungeonApi->BuyTickets(answer);
  if ((co_await answer).ShowRefusal()) co_return;
  // The count is kept here instead of being read from the answer, so it must go up once for each
  // accepted purchase. GetBuyTicketData subtracts it from the daily limit.
  ++Model().EditState().BuyTicketTimes;
  SendEvent<PokerDungeonRedDotEvent>();
}

// --- Rewards. Here and in the shop a refusal changes nothing, so the player isn't told.

Engine::Task<> PokerDungeonSystem::UpdateDayReward() {
  Answer answer;
  GetUtility<ApiEndPoint>()->PokerDungeonApi->UpdateDayReward(answer);
  auto rewards = (co_await answer).IfSucceeded<Protobuf::PokerDungeonUpdateDayRewardResponse>();
  // On failure the record time in the model stays as it was, and no event is sent.
  if (!rewards) co_return;
  Model().SetDayReward(*rewards);
  SendEvent<PokerDungeonUpdateDayRewardEvent>();
  SendEvent<PokerDungeonRedDotEvent>();
}

void PokerDungeonSystem::UpdateWeekRankReward() {
  GetUtility<ApiEndPoint>()->PokerDungeonApi->UpdateWeekRankReward([this](const Reply& reply) {
    auto rewards = reply.IfSucceeded<Protobuf::PokerDungeonUpdateTnRewardResponse>();
    if (!rewards) return;
    Model().SetWeekRankReward(*rewards);
    // Day and tournament rewards share this event, so its listeners have to look at both.
    SendEvent<PokerDungeonUpdateDayRewardEvent>();
    SendEvent<PokerDungeonRedDotEvent>();
  });
}

void PokerDungeonSystem::ReceivedDayReward() {
  if (Model().State().IsReceivedDailyReward) return StaticHelper::ShowToast("奖励已领取！");
  GetUtility<ApiEndPoint>()->PokerDungeonApi->ReceivedDayReward([this](const Reply& reply) {
    if (!reply.Succeeded()) return;
    // Set after the server agrees, so a failed claim can be repeated. The flag also makes
    // IsCanGetDayReward false, which puts out the red dot at the event below.
    Model().EditState().IsReceivedDailyReward = true;
    SendEvent<PokerDungeonUpdateDayRewardEvent>();
    SendEvent<PokerDungeonRedDotEvent>();
  });
}

void PokerDungeonSystem::ReceivedWeekRankReward() {
  if (Model().State().IsReceivedTourReward) return StaticHelper::ShowToast("奖励已领取！");
  GetUtility<ApiEndPoint>()->PokerDungeonApi->ReceivedWeekRankReward([this](const Reply& reply) {
    if (!reply.Succeeded()) return;
    Model().EditState().IsReceivedTourReward = true;
    SendEvent<PokerDungeonUpdateDayRewardEvent>();
    SendEvent<PokerDungeonRedDotEvent>();
    SendEvent<PokerChampRewardEvent>();
  });
}

int64_t PokerDungeonSystem::GetRewardEndTime() const {
  const auto& setting = Model().GetSetting();
  // Moves the end of play to the hour of settlement: with ChallengeEndHour 20 and
  // ChallengeAccountHour 22, the result is EndTime plus two hours.
  return Model().State().EndTime + (setting.ChallengeAccountHour - setting.ChallengeEndHour) * Rules::Hour;
}

std::vector<GeneralItemData> PokerDungeonSystem::GetCurDropRewardList() const {
  return GetSystem<IItemSystem>()->ToGeneralItems(Model().GetSetting().ChallengeRewards);
}

// --- Shop

void PokerDungeonSystem::ExchangeShopItem(int32_t shopItemId) {
  const auto* offer = Rows().PokerDungeonShop.GetOrDefault(shopItemId);
  if (!offer) return;
  if (!IsEnough(offer->ExchangeCostItem)) return StaticHelper::ShowToast("材料不足");
  // At an ExchangeCount of 3, the third exchange passes with a count of 2 and a fourth is refused.
  // A limit of 0 refuses the first one too.
  if (Model().GetShopItemExchangedCount(shopItemId) >= offer->ExchangeCount)
    return StaticHelper::ShowToast("兑换次数不足！");
  GetUtility<ApiEndPoint>()->PokerDungeonApi->ExchangePokerDungeonShopItem(shopItemId, [this](const Reply& reply) {
    auto exchanged = reply.IfSucceeded<Protobuf::ExchangePokerDungeonShopItemResponse>();
    if (!exchanged) return;
    Model().RefreshPokerDungeonExchangeItem(*exchanged);
    SendEvent<ExchangePokerDungeonShopItemEvent>();
    SendEvent<HeroBondAwakenRedDotEvent>();
  });
}

Engine::Task<> PokerDungeonSystem::EnterPokerDungeonShop(Callback callback) {
  // Asks for the shop if it wasn't recorded today and no such request is running. The turn ends
  // with this block, before the callback.
  if (auto turn = TimeUtil::IsToday(Model().State().RecordShopDateTime) ? nullptr : asking_.shop.Take()) {
    Answer answer;
    GetUtility<ApiEndPoint>()->PokerDungeonApi->RefreshPokerDungeonShop(answer);
    if (auto shop = (co_await answer).IfSucceeded<Protobuf::RefreshPokerDungeonShopResponse>()) {
      Model().RefreshPokerDungeonShop(*shop);
      SendEvent<RefreshPokerDungeonShopEvent>();
    }
  }
  // Runs in each case, even after a failure or while another request is pending, so the caller may
  // find the earlier shop in the model.
  if (callback) callback();
}

// --- Red dots

bool PokerDungeonSystem::IsUnlocked() const {
  return GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::PokerDungeon);
}

bool PokerDungeonSystem::IsCanChallenge() const {
  int64_t now = TimeUtil::CurrentUnixSeconds();
  // The same moment picks the hours and is tested against them, so the two can't fall on different
  // sides of a boundary.
  bool isOpen = Rules::PokerHours(Rows(), now).Contains(now);
  // A ticket with Id 0 means that none is set, which counts as unable to play. The tournament's
  // ticket plays no part here.
  return isOpen && IsUnlocked() && GetCost().Id && IsEnough(GetCost());
}

void PokerDungeonSystem::RefreshDungeonMainRedDot() { SendEvent<PokerDungeonRedDotEvent>(); }

}  // namespace App::Runtime::Modules
