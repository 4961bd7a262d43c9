/*
 * Enters the two day screens under the names by which the registry knows them, and the component
 * types that their templates refer to. A new item on these screens needs a line in the second
 * list, a new screen one in each.
 */
#include "features/activities/days/DayViews.h"

#include "engine/core/Template.h"
#include "features/activities/days/screens/SevenDayCelebrationView.h"
#include "features/activities/days/screens/SevenDayLoginView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterDayViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<SevenDayCelebrationView>("SevenDayCelebrationView");
  views.Add<SevenDayLoginView>("SevenDayLoginView");
}

void AddDayComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<SevenDayCelebrationDayItem>();
  types.Add<SevenDayCelebrationNodeItem>();
  types.Add<SevenDayCelebrationViewController>();
  types.Add<SevenDayCelebrationWelfareItem>();
  types.Add<SevenDayLoginViewController>();
}

}  // namespace App::Runtime::View
