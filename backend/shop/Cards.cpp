/*
 * Keeps one record per card type and lets the rest of the program sell, extend and report it
 * through the hooks in Features. An order is refused while a card with the same package is active,
 * and a payment creates or extends the record. The daily items can be claimed while the card is
 * active. Expiry needs no clean-up step: the end time is compared with call.now whenever it
 * matters, and an expired card stays in the map with its purchase count.
 */
#include "shop/Cards.h"

#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "game/offers.pb.h"
#include "game/records_shop.pb.h"
#include "game/requests_items.pb.h"

/// The monthly card and the lifetime card, which give items every day, and privileges.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

struct Card {
  int64_t end = 0;    // -1: never
  int64_t taken = 0;  // when its items were last claimed
  int32_t bought = 0;
};
BOOST_DESCRIBE_STRUCT(Card, (), (end, taken, bought))

struct Cards {
  static constexpr std::string_view Record = "cards";
  std::map<int32_t, Card> cards;  // by type
};
BOOST_DESCRIBE_STRUCT(Cards, (), (cards))

bool IsActive(const Call& call, Cfg::MonthCardType type) {
  const auto& cards = call.My<Cards>().cards;
  auto card = cards.find(static_cast<int32_t>(type));
  // The end itself no longer counts: with an end of 1000, the card is active at 999 but not at
  // 1000. A lifetime card needs the separate test, because -1 is less than the current time.
  return card != cards.end() && (card->second.end < 0 || call.now < card->second.end);
}

void Tell(const Call& call, Cfg::MonthCardType type, G::MonthCardInfo& info) {
  // at() throws if the type has no record, so callers first make sure that it exists.
  const Card& card = call.My<Cards>().cards.at(static_cast<int32_t>(type));
  info.set_card_type(static_cast<int32_t>(type));
  info.set_card_end_time(card.end);
  info.set_last_receive_reward_time(card.taken);
  info.set_purchase_num(card.bought);
}

void TellAll(Call& call) {
  auto& reply = call.Reply<G::GetCardDataResponse>();
  reply.Clear();
  for (const auto& row : call.tables.TbCard.DataList())
    if (call.My<Cards>().cards.contains(static_cast<int32_t>(row.CardType)))
      Tell(call, row.CardType, *reply.add_month_card_infos());
}

void TakeReward(Call& call) {
  auto type = static_cast<Cfg::MonthCardType>(call.Get<G::ReceiveMonthCardRewardRequest>().card_type());
  const auto* row = call.tables.TbCard.GetOrDefault(type);
  // The type comes straight from the request, so it may have no row at all.
  if (!row || !IsActive(call, type)) throw Refusal("卡片未激活", ErrorCode::LevelLow);
  int64_t& taken = call.My<Cards>().cards.at(static_cast<int32_t>(type)).taken;
  // The limit goes by day, not by 24 hours: a claim shortly before the day changes doesn't block
  // one shortly after.
  bool isTaken = LimitTo(taken, call.now) >= StartOfDay(call.now);
  call.Claim(isTaken, true, row->DailyRewards);
  // isTaken is a local variable, so this line is what records the claim. It comes before Tell,
  // which reads the record.
  taken = call.now;
  Tell(call, type, *call.Reply<G::MonthCardChangeResponse>().mutable_month_card_info());
}

}  // namespace

std::vector<const Cfg::Shop::CardCfg*> ActiveCards(const Call& call) {
  std::vector<const Cfg::Shop::CardCfg*> active;
  for (const auto& row : call.tables.TbCard.DataList())
    if (IsActive(call, row.CardType)) active.push_back(&row);
  return active;
}

void AddCards(Features& all) {
  all.tell.push_back(TellAll);
  all.tellDay.push_back(TellAll);
  all.order.push_back([](const Call& call, const Cfg::MallItemCfg& package) {
    for (const auto* card : ActiveCards(call))
      if (card->PackageId == package.PackageId) throw Refusal("卡片已激活", ErrorCode::ReachedLimit);
  });
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg& package, int32_t) {
    for (const auto& row : call.tables.TbCard.DataList()) {
      if (row.PackageId != package.PackageId) continue;
      Card& card = call.My<Cards>().cards[static_cast<int32_t>(row.CardType)];
      // Remaining time is kept: a card of 30 days with 5 days left ends 35 days from now, while an
      // expired or new one starts from now. This matters if an order was placed before the card
      // became active.
      card.end = row.Duration > 0 ? std::max(card.end, call.now) + row.Duration * Day : -1;
      ++card.bought;
      Tell(call, row.CardType, *call.Reply<G::MonthCardChangeResponse>().mutable_month_card_info());
    }
  });
  all.Add("api/v1/card/GetCardData", TellAll);
  all.Add("api/v1/card/ReceiveMonthCardReward", TakeReward);
}

}  // namespace Backend
