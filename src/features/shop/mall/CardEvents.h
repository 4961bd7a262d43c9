#pragma once

namespace App::Runtime::Modules {

/// The server has told a card anew.
struct MonthCardChangeEvent {};
/// A card is active that wasn't.
struct BuyMonthCardEvent {};
/// Whether a daily reward waits may have changed.
struct CardRewardStatusChangeEvent {};

}  // namespace App::Runtime::Modules
