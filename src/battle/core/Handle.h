#pragma once
#include "engine/core/LifeRef.h"

namespace Game::Runtime::System::Battle {

class BattleRole;

/// Refers to one life of a pooled role or shot, and returns null once that life is over, even if the object is in use
/// again. Whatever is kept beyond a call has to be kept as a handle.
template <class T>
using Handle = Engine::LifeRef<T>;
using RoleHandle = Handle<BattleRole>;

}  // namespace Game::Runtime::System::Battle
