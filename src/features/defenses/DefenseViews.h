#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of wall and towers, and what their templates name.
void RegisterDefenseViews();
void AddDefenseComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
