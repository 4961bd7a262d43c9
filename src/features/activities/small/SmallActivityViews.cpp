/*
 * Registers the questionnaire, club and invitation screens by name in the shared view registry,
 * and adds their controllers to the component types of the given templates.
 */
#include "features/activities/small/SmallActivityViews.h"

#include "engine/core/Template.h"
#include "features/activities/small/screens/QuestionnaireView.h"
#include "features/activities/small/screens/WxGameViews.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterSmallActivityViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<QuestionnaireView>("QuestionnaireView");
  views.Add<WxGameClubView>("WxGameClubView");
  views.Add<WxGameInviteFriendView>("WxGameInviteFriendView");
}

void AddSmallActivityComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  // The reward item is a component but not a screen, so it appears here and not among the views.
  types.Add<QuestionnaireRewardItem>();
  types.Add<QuestionnaireViewController>();
  types.Add<WxGameClubViewController>();
  types.Add<WxGameInviteFriendViewController>();
}

}  // namespace App::Runtime::View
