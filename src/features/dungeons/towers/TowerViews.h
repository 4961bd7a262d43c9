#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the towers, and what their templates name.
void RegisterTowerViews();
void AddTowerComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
