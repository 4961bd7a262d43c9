/*
 * Enters the screens of the shop, and the component types that their templates use, into the
 * registries of the UI. `RegisterBoxViews` files the views by name in the shared `ViewRegistry`,
 * while `AddBoxComponents` fills the component list of the `Templates` that it is given. The two
 * share no state here.
 */
#include "features/shop/boxes/BoxViews.h"

#include "engine/core/Template.h"
#include "features/shop/boxes/screens/PrivilegeView.h"
#include "features/shop/boxes/screens/ShopLotterySuccessView.h"
#include "features/shop/boxes/screens/ShopLotteryView.h"
#include "features/shop/boxes/screens/ShopRateViews.h"
#include "features/shop/boxes/screens/ShopView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// The strings are the same as those that `AddBoxes` passes to `Screen`, so a renamed view has to
// be kept in step there.
void RegisterBoxViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<PrivilegeView>("PrivilegeView");
  views.Add<ShopLotteryEquipBoxRateDetailView>("ShopLotteryEquipBoxRateDetailView");
  views.Add<ShopLotteryHeroBoxRateDetailView>("ShopLotteryHeroBoxRateDetailView");
  views.Add<ShopLotterySuccessView>("ShopLotterySuccessView");
  views.Add<ShopLotteryView>("ShopLotteryView");
  views.Add<ShopView>("ShopView");
}

void AddBoxComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<LotteryCard>();
  types.Add<PrivilegeController>();
  types.Add<PrivilegeDetailItem>();
  types.Add<ShopLotteryBoxItem>();
  types.Add<ShopLotteryEquipBoxRateDetailItem>();
  types.Add<ShopLotteryEquipBoxRateDetailViewController>();
  types.Add<ShopLotteryEquipBoxUnlockDetailItem>();
  types.Add<ShopLotteryHeroBoxRateDetailViewController>();
  types.Add<ShopLotterySuccessViewController>();
  types.Add<ShopLotteryViewController>();
  types.Add<ShopViewController>();
  types.Add<VipBar>();
}

}  // namespace App::Runtime::View
