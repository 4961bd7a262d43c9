#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the screens of equipment, and what their templates name.
void RegisterEquipViews();
void AddEquipComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
