#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of a battle, and what their templates name.
void RegisterBattleViews();
void AddBattleViewComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
