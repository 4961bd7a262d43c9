#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lets the popups, the lobby and its first page be opened.
void RegisterMainViews();
/// Lets templates name the components of this room.
void AddMainComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
