#pragma once
#include "battle/core/IBattleComponent.h"
#include "battle/core/Names.h"

namespace Engine {
class ComponentTypes;
}

namespace Game::Runtime::System::Battle {

/// The parts of roles that this room has: how enemies move, and what bosses are up to.
void AddRoleComponents(Names<IBattleComponent>& names);
/// What the templates of bosses can name.
void AddRoleComponents(Engine::ComponentTypes& types);

}  // namespace Game::Runtime::System::Battle
