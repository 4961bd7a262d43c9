/*
 * Works out what the player can pay, puts prices into words and offers him tickets. Amounts and
 * names come from the item system, which is read only here: spending is left to the `Buy`
 * callback.
 */
#include "game/core/items/Prices.h"

#include "config/economy/LotteryCost.h"
#include "game/core/GameArchitecture.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"

namespace App::Runtime::Modules {

static const IItemSystem& Items() { return *GameArchitecture::Interface().GetSystem<IItemSystem>(); }

std::string PriceText(const Cfg::item::Simple& price) {
  return Text("{0}{1}", price.Num, NameOf(Items().GetCfg(price.Id)));
}

const Cfg::item::Simple& PriceOf(const Cfg::Shop::LotteryCostItem& cost) {
  // An id of 0 means there is no ticket. The two costs are never mixed: with 9 tickets of 10 the
  // whole `CommonCost` applies. The result refers into `cost` and must not outlive it.
  const auto& ticket = cost.PriorityCost;
  return ticket.Id && Items().IsEnough(ticket.Id, ticket.Num) ? ticket : cost.CommonCost;
}

bool LacksOnlyGold(std::span<const Cfg::item::Simple> price) {
  // Gold is skipped whatever its amount, so an empty or affordable price also gives true.
  return std::ranges::all_of(
      price, [](const auto& item) { return item.Id == ItemIDFlag::Gold || Items().IsEnough(item.Id, item.Num); });
}

void TellShortage(int32_t itemId, std::string_view words) {
  Helper::StaticHelper::ShowToast(Text(words, NameOf(Items().GetCfg(itemId))));
}

// No limit counts as 1 left.
bool TicketSale::IsPossible() const { return Left.value_or(1) > 0 && Items().IsEnough(Price.Id, Price.Num); }

void SellTicket(TicketSale sale) {
  std::string ticket = sale.Name.empty() ? NameOf(Items().GetCfg(sale.Ticket.Id)) : Text(sale.Name);
  std::string question = Text(sale.Tips, PriceText(sale.Price), ticket, sale.Left.value_or(0));
  View::UIManagerExtension::OpenConfirmPopup(
      {.Title = "提示", .Content = std::move(question), .BtnConfirmCallback = std::move(sale.Buy)})
      .Forget();
}

}  // namespace App::Runtime::Modules
