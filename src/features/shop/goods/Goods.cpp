#include "features/AllFeatures.h"
#include "features/shop/goods/ShopResModel.h"
#include "features/shop/goods/ShopResSystem.h"
#include "features/shop/goods/ShopSystem.h"
#include "features/shop/goods/ShopXingShangModel.h"
#include "features/shop/goods/ShopXingShangSystem.h"
#include "features/shop/goods/screens/ShopResView.h"
#include "features/shop/goods/screens/XingShangView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddGoods(GameParts& game) {
  game.Model<IShopResModel, ShopResModel>();
  game.Model<IShopXingShangModel, ShopXingShangModel>();
  game.System<IShopResSystem, ShopResSystem>();
  game.System<IShopXingShangSystem, ShopXingShangSystem>();
  game.System<IShopSystem, ShopSystem>();
  game.Screen<ShopResView>("ShopResView");
  game.Screen<XingShangView>("XingShangView");
  game.Widgets<ShopResItem, XingShangResItem>();
}

}  // namespace App::Runtime
