#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of the endless trials, and what their templates name.
void RegisterEndlessViews();
void AddEndlessComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
