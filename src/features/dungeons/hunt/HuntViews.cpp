/*
 * Registers the two screens of the peak hunt by name, and the components that their templates are
 * built from.
 */
#include "features/dungeons/hunt/HuntViews.h"

#include "engine/core/Template.h"
#include "features/dungeons/hunt/PeakHuntDungeonView.h"
#include "features/dungeons/hunt/PeakHuntRewardView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// PeakHuntDungeonView opens the reward screen by this very name, and the hub opens
// PeakHuntDungeonView by its own, so the strings have to stay the same on both sides.
void RegisterHuntViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<PeakHuntDungeonView>("PeakHuntDungeonView");
  views.Add<PeakHuntRewardView>("PeakHuntRewardView");
}

void AddHuntComponents(Engine::Templates& templates) {
  // Besides the two controllers, these are the parts inside the screens: rows, toggles, sides of a
  // match and the countdown.
  auto& types = templates.components;
  types.Add<PeakHuntDungeonTime>();
  types.Add<PeakHuntDungeonViewController>();
  types.Add<PeakHuntDungeonViewRankItemCtrl>();
  types.Add<PeakHuntRewardRow>();
  types.Add<PeakHuntRewardViewController>();
  types.Add<PeakHuntSide>();
  types.Add<PeakHuntStageToggles>();
  types.Add<PeakHuntToggleItem>();
  types.Add<PeakHuntTopRankItem>();
}

}  // namespace App::Runtime::View
