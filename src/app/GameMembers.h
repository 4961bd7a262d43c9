#pragma once

namespace App::Runtime {

class GameArchitecture;

/// Everything that the game consists of, in the order in which it starts. Features that are built later add their lines
/// in place; those of units go heroes, bond awakening, commanders, runes, talents, artifacts, looks, pets.
void RegisterMembers(GameArchitecture& game);
/// Hands the systems with a role for it to the task scheduler, in the same order.
void StartupTaskScheduler();

}  // namespace App::Runtime
