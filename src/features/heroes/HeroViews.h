#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of heroes and bonds, and what their templates name.
void RegisterHeroViews();
void AddHeroComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
