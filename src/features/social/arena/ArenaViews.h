#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the arena, and what their templates name.
void RegisterArenaViews();
void AddArenaComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
