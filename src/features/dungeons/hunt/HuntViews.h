#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the peak hunt, and what their templates name.
void RegisterHuntViews();
void AddHuntComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
