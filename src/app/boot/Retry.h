#pragma once
#include <functional>
#include <string>

#include "engine/core/Task.h"

namespace Kestrel::App {

/// Does work that the game can't continue without. If it fails, the error is logged and shown, and the player can retry
/// or quit. Completes when the work has succeeded, or ends with its owner.
Engine::Task<> WithRetry(Engine::Tracked& owner, std::string name, std::function<Engine::Task<>()> work);

}  // namespace Kestrel::App
