#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/worlds/IWorldSystem.h"

namespace App::Runtime::View {

/// How the state of a world looks wherever worlds are shown.
struct IWorldStateHelper {
  static void SetStateHead(Engine::Image& image, Modules::WorldStatus status);
  static void SetTextColor(Engine::Text& text, Modules::WorldStatus status);
};

}  // namespace App::Runtime::View
