/*
 * Holds two lists for the hub: its screens, entered by name in the shared view registry, and the
 * components that templates can use. A new screen needs its view in the first list and its
 * controller in the second.
 */
#include "features/activities/hub/HubViews.h"

#include "engine/core/Template.h"
#include "features/activities/hub/screens/ActivityVitalityView.h"
#include "features/activities/hub/screens/CuriosaViews.h"
#include "features/activities/hub/screens/OperationActivityView.h"
#include "features/activities/hub/screens/RechargeViews.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// The string is the key for a lookup in the registry, so it must match the name that callers pass
// to Find.
void RegisterActivityHubViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<AccruedRechargeView>("AccruedRechargeView");
  views.Add<ActivityVitalityView>("ActivityVitalityView");
  views.Add<CuriosaExchangeView>("CuriosaExchangeView");
  views.Add<CuriosaView>("CuriosaView");
  views.Add<OperationActivityView>("OperationActivityView");
  views.Add<RechargeDayView>("RechargeDayView");
}

// Besides the controllers of the six screens, this adds three widgets that are not screens
// themselves.
void AddActivityHubComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<AccruedRechargeViewController>();
  types.Add<ActivityVitalityViewController>();
  types.Add<CuriosaExchangeViewController>();
  types.Add<CuriosaViewController>();
  types.Add<DailyRewardItem>();
  types.Add<DailyRewardList>();
  types.Add<OperationActivityViewController>();
  types.Add<RechargeDayViewController>();
  types.Add<VitalityItem>();
}

}  // namespace App::Runtime::View
