#pragma once

/// Milestones of the game, sent on the architecture's bus.
namespace App::Runtime::Modules {

/// The tables have been loaded, or loaded again: discard any rows, or sums over them, that you keep.
struct GameConfigLoadedEvent {};

/// The player has entered a world, and the server has sent everything about the account.
struct EnterGameEvent {};

/// A day has begun, or something in rules/Calendar.h begins or ends, and the server has sent what that changes: all red
/// dots are updated, and screens that show such things redraw themselves.
///
///   WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
struct ClockStruckEvent {};

/// Something that unlock conditions ask for has changed.
struct UnlockChangedEvent {};

/// The player's battle power may have changed. Sent once the models hold the new state: ask the attribute system for
/// the new value.
struct CombatCapacityChangeEvent {};

}  // namespace App::Runtime::Modules

/// Offers have changed: their screens redraw themselves. Also sent on the architecture's bus.
namespace App::Runtime::GameLogic {

struct ReceiveRechargeRebatesRewardEvent {};
struct RefreshArtifactDungeonShopEvent {};
struct ExchnageArtifactDungeonShopItemEvent {};

}  // namespace App::Runtime::GameLogic
