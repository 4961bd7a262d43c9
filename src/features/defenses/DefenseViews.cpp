#include "features/defenses/DefenseViews.h"

#include "engine/core/Template.h"
#include "features/defenses/wall/screens/DefensiveWallPopups.h"
#include "features/defenses/wall/screens/DefensiveWallView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterDefenseViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<DefensiveWallSkinUnlockView>("DefensiveWallSkinUnlockView");
  views.Add<DefensiveWallUpgradeView>("DefensiveWallUpgradeView");
  views.Add<DefensiveWallView>("DefensiveWallView");
}

void AddDefenseComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<DefensiveWallConditionItem>();
  types.Add<DefensiveWallSkinListItem>();
  types.Add<DefensiveWallSkinUnlockViewController>();
  types.Add<DefensiveWallUpgradeViewController>();
  types.Add<DefensiveWallViewController>();
  types.Add<RealSkinItem>();
}

}  // namespace App::Runtime::View
