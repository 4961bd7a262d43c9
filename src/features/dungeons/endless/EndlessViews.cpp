/*
 * Registers the three screens of the endless trials by name, and the component types behind them
 * with the templates.
 */
#include "features/dungeons/endless/EndlessViews.h"

#include "engine/core/Template.h"
#include "features/dungeons/endless/EndlessRewardViews.h"
#include "features/dungeons/endless/EndlessTrialsView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// The names are the keys that ViewUtility::OpenView is called with, so changing one means changing
// its callers too, such as EndlessTrialsView::OnSelect.
void RegisterEndlessViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<EndlessTrialsView>("EndlessTrialsView");
  views.Add<EndlessTrialPointsView>("EndlessTrialPointsView");
  views.Add<EndlessTrialsRewardView>("EndlessTrialsRewardView");
}

void AddEndlessComponents(Engine::Templates& templates) {
  // Items of lists are registered here as well as the controllers.
  auto& types = templates.components;
  types.Add<EndlessTrialItem>();
  types.Add<EndlessTrialPointsItem>();
  types.Add<EndlessTrialsViewController>();
  types.Add<EndlessTrialPointsViewController>();
  types.Add<EndlessTrialsRewardViewController>();
}

}  // namespace App::Runtime::View
