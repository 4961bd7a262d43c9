/*
 * Makes the tower screens known to the view registry and their components to the template system,
 * so that both can be found by name or type at run time.
 */
#include "features/dungeons/towers/TowerViews.h"

#include "engine/core/Template.h"
#include "features/dungeons/towers/screens/TowerScreens.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterTowerViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  // Each name must match the string given to OpenView.
  views.Add<FlushTowerDungeonMainView>("FlushTowerDungeonMainView");
  views.Add<FlushTowerDungeonView>("FlushTowerDungeonView");
  views.Add<TowerDungeonView>("TowerDungeonView");
}

void AddTowerComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  // The list item is added beside the controllers because it is a component of its own.
  types.Add<FlushTowerDungeonItem>();
  types.Add<FlushTowerDungeonMainViewController>();
  types.Add<FlushTowerDungeonViewController>();
  types.Add<TowerDungeonViewController>();
}

}  // namespace App::Runtime::View
