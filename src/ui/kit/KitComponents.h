#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lets templates name the components of the view kit.
void AddKitComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
