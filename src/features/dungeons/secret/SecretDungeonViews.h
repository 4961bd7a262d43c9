#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the secret dungeon, and what their templates name.
void RegisterSecretDungeonViews();
void AddSecretDungeonComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
