/*
 * Makes the mall's screens known by name and its component types known to the templates, in two
 * separate steps.
 */
#include "features/shop/mall/MallViews.h"

#include "engine/core/Template.h"
#include "features/shop/mall/screens/CardView.h"
#include "features/shop/mall/screens/ChargeView.h"
#include "features/shop/mall/screens/RechargeRebatesView.h"
#include "features/shop/mall/screens/WatchADCostItem.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// The names are the same strings that AddMall gives to its screens, so a renamed screen has to be
// changed in both places.
void RegisterMallViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<CardView>("CardView");
  views.Add<ChargeView>("ChargeView");
  views.Add<RechargeRebatesView>("RechargeRebatesView");
}

void AddMallComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<CardViewController>();
  types.Add<ChargeViewController>();
  types.Add<MonthCardItem>();
  types.Add<RechargeRebatesViewController>();
  types.Add<WatchADCostItem>();
  types.Add<WatchADCostItemBtn>();
}

}  // namespace App::Runtime::View
