#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the guild, and what their templates name.
void RegisterGuildViews();
void AddGuildComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
