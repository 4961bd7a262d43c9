/*
 * Fills two lists for the looks, settings and wardrobe screens. One ties a view's name to its
 * class, the other holds the component types for the templates. A screen usually has an entry in
 * both: the view class in the first, and its controller, whose fields refer to the objects on the
 * screen, in the second.
 */
#include "features/looks/LooksViews.h"

#include "engine/core/Template.h"
#include "features/looks/decorations/DecorationPopups.h"
#include "features/looks/decorations/DecorationSubView.h"
#include "features/looks/decorations/DecorationView.h"
#include "features/looks/screens/IndividuationDecorateView.h"
#include "features/looks/screens/IndividuationSettingView.h"
#include "features/looks/screens/IndividuationView.h"
#include "features/looks/screens/LanguageView.h"
#include "features/looks/screens/PlayerDetailView.h"
#include "features/looks/screens/RenameView.h"
#include "features/looks/screens/SettingView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// Screens are opened and closed by these strings, for example "DecorationTipView" in ShowTips and
// "DecorationUpStarView" in DecorationItem. The compiler can't check them, so change a name here
// together with its callers.
void RegisterLooksViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<DecorationSubView>("DecorationSubView");
  views.Add<DecorationTipView>("DecorationTipView");
  views.Add<DecorationUpStarView>("DecorationUpStarView");
  views.Add<DecorationView>("DecorationView");
  views.Add<IndividuationDecorateView>("IndividuationDecorateView");
  views.Add<IndividuationSettingView>("IndividuationSettingView");
  views.Add<IndividuationView>("IndividuationView");
  views.Add<LanguageView>("LanguageView");
  views.Add<PlayerDetailView>("PlayerDetailView");
  views.Add<RenameView>("RenameView");
  views.Add<SettingView>("SettingView");
}

void AddLooksComponents(Engine::Templates& templates) {
  // Kept by reference, so that the types are added to the caller's templates and not to a copy.
  auto& types = templates.components;
  // Besides controllers, the list has the parts that repeat inside a screen, such as this one,
  // which DecorationTipView fetches from each of its rows.
  types.Add<DecorationAttr>();
  types.Add<DecorationItem>();
  types.Add<DecorationSubViewController>();
  types.Add<DecorationTipViewController>();
  types.Add<DecorationUpStarViewController>();
  types.Add<DecorationViewController>();
  types.Add<DetailGroup>();
  types.Add<GeneralAvatorItem>();
  types.Add<IndividuationDecorateViewController>();
  types.Add<IndividuationSettingViewController>();
  types.Add<IndividuationViewController>();
  types.Add<LanguageViewController>();
  types.Add<LookCell>();
  types.Add<PlayerDetailViewController>();
  types.Add<PlayerInfoCtrl>();
  types.Add<RenameViewController>();
  types.Add<SettingSwitch>();
  types.Add<SettingViewController>();
}

}  // namespace App::Runtime::View
