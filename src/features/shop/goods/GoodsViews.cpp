/*
 * Makes the two shop pages known to the view registry by name, and their item and controller types
 * known to the templates.
 */
#include "features/shop/goods/GoodsViews.h"

#include "engine/core/Template.h"
#include "features/shop/goods/screens/ShopResView.h"
#include "features/shop/goods/screens/XingShangView.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

void RegisterGoodsViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<ShopResView>("ShopResView");
  views.Add<XingShangView>("XingShangView");
}

void AddGoodsComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  // Each page needs both its list item and its controller here.
  types.Add<ShopResItem>();
  types.Add<ShopResViewController>();
  types.Add<XingShangResItem>();
  types.Add<XingShangViewController>();
}

}  // namespace App::Runtime::View
