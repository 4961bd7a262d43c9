#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "config/Shared.h"

namespace Cfg::Shop {
struct LotteryCostItem;
}

namespace App::Runtime::Modules {

/// An amount with the item's name: "20钻石", "20 Gems".
std::string PriceText(const Cfg::item::Simple& price);

/// What a draw costs the player now: tickets, as long as he has enough.
const Cfg::item::Simple& PriceOf(const Cfg::Shop::LotteryCostItem& cost);

/// Whether a player who can't pay this lacks nothing but gold.
bool LacksOnlyGold(std::span<const Cfg::item::Simple> price);

/// Tells the player which item he is short of. The shop has words of its own.
void TellShortage(int32_t itemId, std::string_view words = "{0} 不足");
inline constexpr std::string_view ShopShortage = "{0} 不足！";

/// A ticket offered to a player who wants to enter a mode but has none.
struct TicketSale {
  std::string_view Tips;  // the question, with placeholders for the price, the ticket and how many are left
  Cfg::item::Simple Price, Ticket;
  std::optional<int32_t> Left;  // today; nullopt: no limit
  std::function<void()> Buy;
  std::string_view Name;  // of the ticket, if not its item's

  /// Whether one is left and the player can pay for it.
  bool IsPossible() const;
};
/// Asks the player whether he wants it, and runs `Buy` if he does.
void SellTicket(TicketSale sale);

}  // namespace App::Runtime::Modules
