#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of rankings and races, and what their templates name.
void RegisterLeaderboardViews();
void AddLeaderboardComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
