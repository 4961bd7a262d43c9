/*
 * Handles buying cards, claiming their daily rewards and looking up their privileges. It holds no
 * state: what the player owns comes from ICardModel, and payment goes through IMallSystem. A
 * purchase or claim changes nothing here, as the model waits for the server's message.
 */
#include "features/shop/mall/CardSystem.h"

#include "config/economy/Shops.h"
#include "features/shop/mall/CardEvents.h"
#include "features/shop/mall/ICardModel.h"
#include "features/shop/mall/IMallSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"

namespace App::Runtime::Modules {

using Cfg::MonthCardType;

void CardSystem::BuyMonthCard(MonthCardType type) {
  const auto* card = GetModel<ICardModel>()->GetCardCfg(type);
  if (card && !GetModel<ICardModel>()->IsCardActive(type)) GetSystem<IMallSystem>()->PayBuyProduct(card->PackageId);
}

void CardSystem::ReceiveMonthCardReward(MonthCardType type) {
  // Stops a claim for an inactive card, or a second one today, before a request is sent.
  if (!HaveCanReceiveReward(type)) return;
  GetUtility<ApiEndPoint>()->CardApi->ReceiveMonthCardReward(type, [this](const Kestrel::App::Api::Reply& reply) {
    reply.ShowRefusal();
    // Sent whether or not the claim was accepted, so listeners check the rewards again after a
    // refusal too.
    SendEvent<CardRewardStatusChangeEvent>();
  });
}

bool CardSystem::HaveCanReceiveReward(MonthCardType type) const {
  const ICardModel& cards = *GetModel<ICardModel>();
  return cards.IsCardActive(type) && !cards.IsReceivedMonthCardReward(type);
}

// Privileges of the same kind from several cards are all returned, neither merged nor added up;
// the caller has to combine them. Active cards without a table row are skipped.
std::vector<std::shared_ptr<const Cfg::Privilege::PrivilegeDetail>> CardSystem::GetPrivileges(int32_t kind) const {
  std::vector<std::shared_ptr<const Cfg::Privilege::PrivilegeDetail>> granted;
  for (MonthCardType type : GetModel<ICardModel>()->GetActiveCardTypes())
    if (const auto* card = GetModel<ICardModel>()->GetCardCfg(type))
      std::ranges::copy_if(card->Privileges, std::back_inserter(granted),
                           [kind](const auto& privilege) { return privilege->GetTypeId() == kind; });
  return granted;
}

// Searches the cards in the tables, not those the player owns. If two cards have the kind, the one
// earlier in the table is named.
std::string CardSystem::GetUnlockDesc(int32_t kind) const {
  for (const auto& card : GetModel<ICardModel>()->GetAllCardCfgs())
    for (const auto& privilege : card.Privileges)
      if (privilege->GetTypeId() == kind) return "购买" + card.Name + "解锁";
  return "";
}

}  // namespace App::Runtime::Modules
