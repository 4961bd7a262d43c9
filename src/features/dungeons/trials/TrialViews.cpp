/*
 * Enters the trials' three screens in the shared view registry and their components in the
 * templates' type list. Screens are found by string, so a name here has to match the one passed to
 * ViewUtility::OpenView, such as ArtifactDungeonLevelView.
 */
#include "features/dungeons/trials/TrialViews.h"

#include "engine/core/Template.h"
#include "features/dungeons/trials/screens/ArtifactDungeonViews.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterTrialViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<ArtifactDungeonLevelView>("ArtifactDungeonLevelView");
  views.Add<ArtifactDungeonShopView>("ArtifactDungeonShopView");
  views.Add<ArtifactDungeonView>("ArtifactDungeonView");
}

void AddTrialComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<ArtifactDungeonDropCtrl>();
  types.Add<ArtifactDungeonItem>();
  types.Add<ArtifactDungeonLevelViewController>();
  types.Add<ArtifactDungeonResItem>();
  types.Add<ArtifactDungeonShopViewController>();
  types.Add<ArtifactDungeonViewController>();
  types.Add<ArtifactLevelItem>();
}

}  // namespace App::Runtime::View
