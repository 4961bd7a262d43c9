#pragma once

/// Events about the poker hall, on the architecture's bus.
namespace App::Runtime::Modules {

/// The rewards of a settlement have arrived or were claimed.
struct PokerDungeonUpdateDayRewardEvent {};
/// Tickets or rewards may have changed: the red dots have to be updated.
struct PokerDungeonRedDotEvent {};
struct ExchangePokerDungeonShopItemEvent {};
/// The rankings and the shop have to refresh.
struct RefreshPokerDungeonShopEvent {};
/// The rewards of the tournament were claimed.
struct PokerChampRewardEvent {};
/// The hall's data, the prize pool or the tournament's ranking may have changed.
struct PokerChampDungeonEvent {};
/// The screen of the jokers has closed, and may have changed a card.
struct TexsaPokerRefreshedJokerCardEvent {};

}  // namespace App::Runtime::Modules
