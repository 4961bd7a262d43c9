#pragma once
#include <functional>

namespace App::Runtime::View {

/// Asks whether the player wants to change his line-up before a battle; if not, `start` runs.
void AskLineUp(std::function<void()> start);

}  // namespace App::Runtime::View
