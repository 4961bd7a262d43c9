/*
 * Keeps the player's cards as the server reports them and answers questions about their expiry and
 * today's reward. The full list and single changes both go through Store, but only a single change
 * sends events. Whether a card is active is worked out from the clock at each call, so a card
 * expires here without any message.
 */
#include "features/shop/mall/CardModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "features/shop/mall/CardEvents.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/offers.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Cfg::MonthCardType;
using Kestrel::Core::Utils::TimeUtil;

void CardModel::OnInit() {
  // Merges the list into what is known: a card that the reply leaves out stays until ClearData.
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetCardDataResponse>([this](const auto& data) {
    for (const Card& card : data.month_card_infos()) Store(card);
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::MonthCardChangeResponse>([this](const auto& data) {
    auto type = static_cast<MonthCardType>(data.month_card_info().card_type());
    // Must be read before Store overwrites the card. BuyMonthCardEvent is sent only on the step
    // from inactive to active, so a message about a card that was already active does not count as
    // a purchase.
    bool wasActive = IsCardActive(type);
    Store(data.month_card_info());
    SendEvent<MonthCardChangeEvent>();
    if (!wasActive && IsCardActive(type)) SendEvent<BuyMonthCardEvent>();
    SendEvent<CardRewardStatusChangeEvent>();
  }));
}

const CardModel::Card* CardModel::Find(MonthCardType type) const {
  auto card = std::ranges::find(cards_, static_cast<int32_t>(type), &Card::card_type);
  return card == cards_.end() ? nullptr : &*card;
}

// Replaces the entry of the same type, so there is at most one for each type and Find can stop at
// the first match.
void CardModel::Store(const Card& card) {
  auto known = std::ranges::find(cards_, card.card_type(), &Card::card_type);
  if (known == cards_.end())
    cards_.push_back(card);
  else
    *known = card;
}

// An end time of -1 never expires. Otherwise the end itself is excluded: with an end of 1000 the
// card is active at 999 and no longer at 1000.
bool CardModel::IsCardActive(MonthCardType type) const {
  const Card* card = Find(type);
  return card && (card->card_end_time() == -1 || TimeUtil::CurrentUnixSeconds() < card->card_end_time());
}

int64_t CardModel::GetCardEndTime(MonthCardType type) const {
  const Card* card = Find(type);
  return card ? card->card_end_time() : -1;
}

std::vector<MonthCardType> CardModel::GetActiveCardTypes() const {
  std::vector<MonthCardType> types;
  for (const Card& card : cards_)
    if (auto type = static_cast<MonthCardType>(card.card_type()); IsCardActive(type)) types.push_back(type);
  return types;
}

// A card that was never bought gives false, so callers must also ask IsCardActive before they
// offer the reward.
bool CardModel::IsReceivedMonthCardReward(MonthCardType type) const {
  const Card* card = Find(type);
  return card && TimeUtil::IsToday(card->last_receive_reward_time());
}

const Cfg::Shop::CardCfg* CardModel::GetCardCfg(MonthCardType type) const {
  return FindRow(&Cfg::Tables::TbCard, type);
}
std::span<const Cfg::Shop::CardCfg> CardModel::GetAllCardCfgs() const { return RowsOf(&Cfg::Tables::TbCard); }

}  // namespace App::Runtime::Modules
