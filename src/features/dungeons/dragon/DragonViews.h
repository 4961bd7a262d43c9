#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the dragon, and what their templates name.
void RegisterDragonViews();
void AddDragonComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
