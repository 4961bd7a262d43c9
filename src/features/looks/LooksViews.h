#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the player's looks and settings, and what their templates name.
void RegisterLooksViews();
void AddLooksComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
