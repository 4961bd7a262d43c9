#pragma once

/// Events on the architecture's bus.
namespace App::Runtime::Modules::PvpArena {

struct PvpArenaUpdateDayRewardEvent {};
struct PvpArenaRedDotEvent {};
struct ExchangePvpArenaShopItemEvent {};
struct RefreshPvpArenaShopEvent {};
struct RefreshPvpArenaOpponentsEvent {};

}  // namespace App::Runtime::Modules::PvpArena
