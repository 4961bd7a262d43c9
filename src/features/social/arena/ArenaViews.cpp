/*
 * Makes the arena's screens and components known by name and by type. One function adds the views
 * to a shared registry, the other adds component types to the templates it is given.
 */
#include "features/social/arena/ArenaViews.h"

#include "engine/core/Template.h"
#include "features/social/arena/PvpDungeonView.h"
#include "features/social/arena/PvpReportView.h"
#include "features/social/arena/PvpZombieView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterArenaViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<PvpDungeonView>("PvpDungeonView");
  views.Add<PvpIndividuationView>("PvpIndividuationView");
  views.Add<PvpLockEnemyDetailsView>("PvpLockEnemyDetailsView");
  views.Add<PvpReportView>("PvpReportView");
  views.Add<PvpRewardView>("PvpRewardView");
  views.Add<PvpShopView>("PvpShopView");
  views.Add<PvpZombieView>("PvpZombieView");
}

// A new screen needs its controller here as well as its view above. The two Item types are rows
// inside screens, so they have no entry among the views.
void AddArenaComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<PvpDungeonViewController>();
  types.Add<PvpIndividuationViewController>();
  types.Add<PvpLockEnemyDetailsViewController>();
  types.Add<PvpReportItem>();
  types.Add<PvpReportViewController>();
  types.Add<PvpRewardViewController>();
  types.Add<PvpShopViewController>();
  types.Add<PvpZombieItem>();
  types.Add<PvpZombieViewController>();
}

}  // namespace App::Runtime::View
