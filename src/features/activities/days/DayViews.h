#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the celebration and the login days, and what their templates name.
void RegisterDayViews();
void AddDayComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
