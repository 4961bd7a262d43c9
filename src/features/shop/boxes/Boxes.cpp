/*
 * Plugs the boxes and the privilege screen into the game: the model and the system behind their
 * interfaces, the screens by name, and the widgets that the screens are built from. Code such as
 * `ShopLotteryCommand` then asks for the interface and doesn't depend on the class chosen here.
 */
#include "features/shop/boxes/ShopLotteryModel.h"
#include "features/shop/boxes/ShopLotterySystem.h"
#include "features/shop/boxes/screens/PrivilegeView.h"
#include "features/shop/boxes/screens/ShopLotteryBoxRateDetailViews.h"
#include "features/shop/boxes/screens/ShopLotterySuccessView.h"
#include "features/shop/boxes/screens/ShopLotteryView.h"
#include "features/shop/boxes/screens/ShopView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/shop/boxes/IShopLotterySystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

void AddBoxes(GameParts& game) {
  game.Model<IShopLotteryModel, ShopLotteryModel>();
  game.System<IShopLotterySystem, ShopLotterySystem>();
  game.Screen<PrivilegeView>("PrivilegeView");
  game.Screen<ShopLotteryEquipBoxRateDetailView>("ShopLotteryEquipBoxRateDetailView");
  game.Screen<ShopLotteryHeroBoxRateDetailView>("ShopLotteryHeroBoxRateDetailView");
  game.Screen<ShopLotterySuccessView>("ShopLotterySuccessView");
  game.Screen<ShopLotteryView>("ShopLotteryView");
  game.Screen<ShopView>("ShopView");
  game.Widgets<LotteryCard, PrivilegeDetailItem, ShopLotteryBoxItem, ShopLotteryEquipBoxRateDetailItem,
               ShopLotteryEquipBoxUnlockDetailItem, VipBar>();

  // `ShopLotterySystem::Ask` sends this event after a successful draw, as the tickets may have
  // changed. The dot then follows the answer of `IsHeroLotteryTenCanUseSpecialItem`.
  game.RedDot(On<UpdateShopLotteryRedDotEvent>(
      {{SHOP_LOTTERY_HERO_TEN, If<IShopLotterySystem>(&IShopLotterySystem::IsHeroLotteryTenCanUseSpecialItem)}}));
}

}  // namespace App::Runtime
