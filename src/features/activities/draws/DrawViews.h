#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the draws among the activities, and what their templates name.
void RegisterDrawViews();
void AddDrawComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
