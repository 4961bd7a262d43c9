#pragma once
#include "battle/core/Battle.h"
#include "game/core/effects/TimerCtrl.h"

namespace Game::Runtime::System::Battle {

/// Runs an action a number of times in the time of the battle: it stops while that is paused, and ends with it.
template <class T>
using TimerCtrl = App::Runtime::Helper::TimerCtrl<T, BattleTimer>;

}  // namespace Game::Runtime::System::Battle
