#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the suits' trials, and what their templates name.
void RegisterTrialViews();
void AddTrialComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
