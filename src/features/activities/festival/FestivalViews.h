#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of a festival, and what their templates name.
void RegisterFestivalViews();
void AddFestivalComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
