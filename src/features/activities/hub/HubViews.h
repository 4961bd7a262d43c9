#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the activity hub, and what their templates name.
void RegisterActivityHubViews();
void AddActivityHubComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
