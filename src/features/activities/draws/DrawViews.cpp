/*
 * Makes the screens and parts of the draws known to the UI by type. RegisterDrawViews binds each
 * view class to a string name in the shared registry, while AddDrawComponents lists controllers
 * and items in the templates that its caller passes in.
 */
#include "features/activities/draws/DrawViews.h"

#include "engine/core/Template.h"
#include "features/activities/draws/screens/LuckyCatView.h"
#include "features/activities/draws/screens/LuckyDrawInfoViews.h"
#include "features/activities/draws/screens/LuckyDrawView.h"
#include "features/activities/draws/screens/WishBoxSelectViews.h"
#include "features/activities/draws/screens/WishBoxView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// Each name is spelled exactly like its class, so renaming a class means changing the string and
// whatever looks the view up by it.
void RegisterDrawViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<LuckyCatView>("LuckyCatView");
  views.Add<LuckyDrawRuleView>("LuckyDrawRuleView");
  views.Add<LuckyDrawTaskView>("LuckyDrawTaskView");
  views.Add<LuckyDrawView>("LuckyDrawView");
  views.Add<MysticalDrawView>("MysticalDrawView");
  views.Add<WishBoxSelectEquipView>("WishBoxSelectEquipView");
  views.Add<WishBoxSelectHeroView>("WishBoxSelectHeroView");
  views.Add<WishBoxView>("WishBoxView");
}

// A component type that a template names has to be in this list; MysticalDrawView adds no
// controller of its own.
void AddDrawComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<LuckyCatRotaryScript>();
  types.Add<LuckyCatViewController>();
  types.Add<LuckyDrawInfoItem>();
  types.Add<LuckyDrawItem>();
  types.Add<LuckyDrawReward>();
  types.Add<LuckyDrawRewardItem>();
  types.Add<LuckyDrawRuleItem>();
  types.Add<LuckyDrawRuleViewController>();
  types.Add<LuckyDrawTaskViewController>();
  types.Add<LuckyDrawViewController>();
  types.Add<WishBoxSelectController>();
  types.Add<WishBoxViewController>();
  types.Add<WishEquipItem>();
  types.Add<WishHeroItem>();
}

}  // namespace App::Runtime::View
