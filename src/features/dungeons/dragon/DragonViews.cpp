/*
 * Makes the dragon's two screens known to the view registry and their controllers to the
 * templates.
 */
#include "features/dungeons/dragon/DragonViews.h"

#include "engine/core/Template.h"
#include "features/dungeons/dragon/DragonDungeonView.h"
#include "features/dungeons/dragon/DragonRewardView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterDragonViews() {
  // OpenView uses these names, as when the dungeon screen opens "DragonRewardView", so both places
  // must agree.
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<DragonDungeonView>("DragonDungeonView");
  views.Add<DragonRewardView>("DragonRewardView");
}

void AddDragonComponents(Engine::Templates& templates) {
  templates.components.Add<DragonDungeonViewController>();
  templates.components.Add<DragonRewardViewController>();
}

}  // namespace App::Runtime::View
