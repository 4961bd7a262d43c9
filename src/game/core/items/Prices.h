#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "config/Shared.h"

namespace Cfg::Shop {
struct LotteryCostItem;
}

namespace App::Runtime::Modules {

/// An amount with the item's name: "20钻石", "20 Gems".
std::string PriceText(const Cfg::item::Simple& price);

/// What a draw costs him now: the ticket as long as he has it.
const Cfg::item::Simple& PriceOf(const Cfg::Shop::LotteryCostItem& cost);

/// Tells the player of which item he has too little, in the same words everywhere.
void TellShortage(int32_t itemId);

/// A ticket for sale, to who wants to enter a mode and has none.
struct TicketSale {
  std::string_view Tips;  // the question, with places for the price, the ticket and how many are left
  Cfg::item::Simple Price, Ticket;
  std::optional<int32_t> Left;  // today; none: as many as he likes
  std::function<void()> Buy;
  std::string_view Name;  // of the ticket, if not its item's

  /// One is left and the player can pay for it.
  bool IsPossible() const;
};
/// Asks the player whether he wants it. `Buy` runs if so and he can pay.
void SellTicket(TicketSale sale);

}  // namespace App::Runtime::Modules
