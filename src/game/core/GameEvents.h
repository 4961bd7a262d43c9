#pragma once

/// Milestones of the game, sent on the architecture's bus.
namespace App::Runtime::Modules {

/// The tables have been loaded, or loaded again: whoever keeps rows or sums over them starts anew.
struct GameConfigLoadedEvent {};

/// The player has entered a world and the server has told everything about the account.
struct EnterGameEvent {};

/// A day has begun, or something in rules/Calendar.h begins or ends, and the server has told what that changes: all red
/// dots are set anew, and screens that show such things are drawn anew.
///
///   WhileOpen<ClockStruckEvent>(*this, [this] { OnShow(); });
struct ClockStruckEvent {};

/// Something that unlock conditions ask for has changed.
struct UnlockChangedEvent {};

/// The player's battle power may have changed. Sent after the models hold the new state: who listens asks the attribute
/// system.
struct CombatCapacityChangeEvent {};

}  // namespace App::Runtime::Modules

/// Offers have changed: their screens draw themselves anew. On the architecture's bus too.
namespace App::Runtime::GameLogic {

struct ReceiveRechargeRebatesRewardEvent {};
struct RefreshArtifactDungeonShopEvent {};
struct ExchnageArtifactDungeonShopItemEvent {};

}  // namespace App::Runtime::GameLogic
