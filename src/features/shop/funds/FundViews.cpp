/*
 * Makes the growth fund screens known to the engine: one function lists the views by name, the
 * other the component types that templates can use.
 */
#include "features/shop/funds/FundViews.h"

#include "engine/core/Template.h"
#include "features/shop/funds/screens/GrowthFundPurchaseView.h"
#include "features/shop/funds/screens/GrowthFundView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterFundViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  // The string is the key for finding the view, so it must match the name that callers use.
  views.Add<GrowthFundPurchaseView>("GrowthFundPurchaseView");
  views.Add<GrowthFundView>("GrowthFundView");
}

void AddFundComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<GrowthFundBuyItem>();
  types.Add<GrowthFundHeaderItem>();
  types.Add<GrowthFundItem>();
  types.Add<GrowthFundItemNode>();
  types.Add<GrowthFundPurchaseViewController>();
  types.Add<GrowthFundViewController>();
}

}  // namespace App::Runtime::View
