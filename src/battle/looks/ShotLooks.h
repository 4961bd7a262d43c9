#pragma once
#include "battle/shots/BattleComponent.h"

namespace Game::Runtime::System::Battle {

class BattleGenerateObject;

/// Adds the looks that rows of shots can name.
void AddShotLooks(ShotComponents& names);

/// Arranges the visible parts of a shot as its row says. Parts of the template that are tagged "Upright" keep their
/// orientation, whichever way the shot flies.
void ArrangeLooks(BattleGenerateObject& shot);

}  // namespace Game::Runtime::System::Battle
