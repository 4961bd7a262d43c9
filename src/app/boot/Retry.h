#pragma once
#include <functional>
#include <string>

#include "engine/core/Task.h"

namespace Kestrel::App {

/// Does work that the game cannot go on without. An error in it is logged and shown, and the player tries again or
/// quits. Ends when the work has succeeded, or with its owner.
Engine::Task<> WithRetry(Engine::Tracked& owner, std::string name, std::function<Engine::Task<>()> work);

}  // namespace Kestrel::App
