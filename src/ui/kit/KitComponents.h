#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lets templates name the components of the view kit, and makes their texts follow the player's language. Call this
/// after the elements of the canvas were added.
void AddKitComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
