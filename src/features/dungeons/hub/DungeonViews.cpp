/*
 * Registers the page of challenges by the name it is opened with, and its controller and entry
 * widget as components that templates can use.
 */
#include "features/dungeons/hub/DungeonViews.h"

#include "engine/core/Template.h"
#include "features/dungeons/hub/DungeonMainView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterDungeonViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<DungeonMainView>("DungeonMainView");
}

void AddDungeonComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<DungeonItem>();
  types.Add<DungeonMainViewController>();
}

}  // namespace App::Runtime::View
