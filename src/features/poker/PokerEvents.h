#pragma once

/// What happens in the poker hall, on the architecture's bus.
namespace App::Runtime::Modules {

/// The rewards of a settlement have come or were taken.
struct PokerDungeonUpdateDayRewardEvent {};
/// Tickets or rewards may have changed: for the red dots.
struct PokerDungeonRedDotEvent {};
struct ExchangePokerDungeonShopItemEvent {};
/// The boards and the shop draw themselves anew.
struct RefreshPokerDungeonShopEvent {};
/// The rewards of the tournament were taken.
struct PokerChampRewardEvent {};
/// The hall's data, the pool or the tournament's board may have changed.
struct PokerChampDungeonEvent {};
/// A joker may have changed the hand: the screen of the jokers has closed.
struct TexsaPokerRefreshedJokerCardEvent {};

}  // namespace App::Runtime::Modules
