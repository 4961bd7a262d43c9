#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the tutorial, and what their templates name.
void RegisterGuideViews();
void AddGuideComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
