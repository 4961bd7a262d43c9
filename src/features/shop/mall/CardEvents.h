#pragma once

namespace App::Runtime::Modules {

/// The server has sent a card.
struct MonthCardChangeEvent {};
/// A card has become active.
struct BuyMonthCardEvent {};
/// The daily rewards that can be claimed may have changed.
struct CardRewardStatusChangeEvent {};

}  // namespace App::Runtime::Modules
