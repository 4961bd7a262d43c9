#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the shop itself, its boxes and the privileges, and what their templates name.
void RegisterBoxViews();
void AddBoxComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
