#pragma once
#include "battle/shots/BattleComponent.h"

namespace Game::Runtime::System::Battle {

class BattleGenerateObject;

/// The looks that rows of shots can name.
void AddShotLooks(ShotComponents& names);

/// Puts all that is drawn of a shot where its row wants it. Parts of its template that are tagged "Upright" stay as
/// they are drawn, whichever way the shot goes.
void ArrangeLooks(BattleGenerateObject& shot);

}  // namespace Game::Runtime::System::Battle
