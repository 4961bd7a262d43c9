#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of commanders and artifacts, and what their templates name.
void RegisterCommanderViews();
void AddCommanderComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
