/*
 * Makes the commander and artifact screens known by name, and their controllers and smaller parts
 * known by type. The two functions don't depend on each other: one fills the shared view registry,
 * the other the template set that the caller passes. Each view added in the first has its
 * controller in the second, as CommanderView has CommanderViewController, so a new screen needs a
 * line in both.
 */
#include "features/commander/CommanderViews.h"

#include "engine/core/Template.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeStarSuccessView.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeView.h"
#include "features/commander/artifacts/screens/ArtifactView.h"
#include "features/commander/screens/CommanderSkillTipsView.h"
#include "features/commander/screens/CommanderSkinView.h"
#include "features/commander/screens/CommanderUpgradePopupView.h"
#include "features/commander/screens/CommanderUpgradeResults.h"
#include "features/commander/screens/CommanderView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterCommanderViews() {
  // Bound by reference, so that the views land in the shared registry and not in a local copy.
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  // The name is a plain string equal to the class name; the compiler won't notice if a rename
  // leaves the two different.
  views.Add<ArtifactUpgradeStarSuccessView>("ArtifactUpgradeStarSuccessView");
  views.Add<ArtifactUpgradeView>("ArtifactUpgradeView");
  views.Add<ArtifactView>("ArtifactView");
  views.Add<CommanderSkillTipsView>("CommanderSkillTipsView");
  views.Add<CommanderSkinUpgradeStarView>("CommanderSkinUpgradeStarView");
  views.Add<CommanderSkinView>("CommanderSkinView");
  views.Add<CommanderUpgradePopupView>("CommanderUpgradePopupView");
  views.Add<CommanderUpgradeResultView>("CommanderUpgradeResultView");
  views.Add<CommanderUpgradeStarView>("CommanderUpgradeStarView");
  views.Add<CommanderView>("CommanderView");
}

void AddCommanderComponents(Engine::Templates& templates) {
  // This too must be a reference: types added to a copy would be lost when the function returns.
  auto& types = templates.components;
  types.Add<ArtifactAttrChangeBar>();
  types.Add<ArtifactInfo>();
  types.Add<ArtifactItem>();
  types.Add<ArtifactList>();
  types.Add<ArtifactSkillInfo>();
  types.Add<ArtifactUpgradeLevel>();
  types.Add<ArtifactUpgradeStar>();
  types.Add<ArtifactUpgradeStarSuccessViewController>();
  types.Add<ArtifactUpgradeViewController>();
  types.Add<ArtifactViewController>();
  types.Add<CommanderInfo>();
  types.Add<CommanderRoleItem>();
  types.Add<CommanderSkillItem>();
  types.Add<CommanderSkillTipsViewController>();
  types.Add<CommanderSkinUpgradeStarViewController>();
  types.Add<CommanderSkinViewController>();
  types.Add<CommanderUpgradePopupViewController>();
  types.Add<CommanderUpgradeResultViewController>();
  types.Add<CommanderUpgradeStarViewController>();
  types.Add<CommanderViewController>();
}

}  // namespace App::Runtime::View
