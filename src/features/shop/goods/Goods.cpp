/*
 * Registers the models, systems, screens and widgets of the resource shop and the merchant with
 * the game, and adds the red dot rule for the gift on the card screen.
 */
#include "features/shop/goods/ShopResModel.h"
#include "features/shop/goods/ShopResSystem.h"
#include "features/shop/goods/ShopSystem.h"
#include "features/shop/goods/ShopXingShangModel.h"
#include "features/shop/goods/ShopXingShangSystem.h"
#include "features/shop/goods/screens/ShopResView.h"
#include "features/shop/goods/screens/XingShangView.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/shop/goods/IShopResModel.h"
#include "game/interfaces/shop/goods/IShopResSystem.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

/// The gift on the card screen is the first resource at position 2.
bool HasCardGift(const RedDotRule::Game& game) {
  // Without the system the list stays empty and the rule answers false, so the model is not asked
  // at all.
  IShopResSystem* resources = game.GetSystem<IShopResSystem>();
  auto rows = resources ? resources->GetShopRes(2) : std::vector<int32_t>();
  return !rows.empty() && game.GetModel<IShopResModel>()->GetFreeGetNumById(rows.front()) > 0;
}

}  // namespace

void AddGoods(GameParts& game) {
  // The models come ahead of ShopSystem, whose announcement relies on their having taken in the
  // same reply.
  game.Model<IShopResModel, ShopResModel>();
  game.Model<IShopXingShangModel, ShopXingShangModel>();
  game.System<IShopResSystem, ShopResSystem>();
  game.System<IShopXingShangSystem, ShopXingShangSystem>();
  game.System<IShopSystem, ShopSystem>();
  game.Screen<ShopResView>("ShopResView");
  game.Screen<XingShangView>("XingShangView");
  game.Widgets<ShopResItem, XingShangResItem>();

  // The rule is tied to the event sent after a granted claim, since that is when the free count
  // can run out.
  game.RedDot(On<SuccessWatchResAdEvent>({{CARDFEATURE, HasCardGift}}));
}

}  // namespace App::Runtime
