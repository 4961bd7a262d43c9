#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of growth funds, and what their templates name.
void RegisterFundViews();
void AddFundComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
