#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the dungeons, and what their templates name.
void RegisterDungeonViews();
void AddDungeonComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
