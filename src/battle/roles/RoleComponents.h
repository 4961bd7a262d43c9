#pragma once
#include "battle/core/IBattleComponent.h"
#include "game/core/TypeHelper.h"

namespace Engine {
class ComponentTypes;
}

namespace Game::Runtime::System::Battle {

/// Adds the components of this module: how enemies move, and what bosses do.
void AddRoleComponents(App::Runtime::Helper::TypeHelper<IBattleComponent>& names);
/// Adds the components that templates of bosses can use.
void AddRoleComponents(Engine::ComponentTypes& types);

}  // namespace Game::Runtime::System::Battle
