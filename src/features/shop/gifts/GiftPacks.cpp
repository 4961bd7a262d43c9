#include "features/AllFeatures.h"
#include "features/shop/gifts/GiftPackModel.h"
#include "features/shop/gifts/GiftPackSystem.h"
#include "features/shop/gifts/screens/GiftPackPopupView.h"
#include "features/shop/gifts/screens/GiftPackView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddGiftPacks(GameParts& game) {
  game.Model<IGiftPackModel, GiftPackModel>();
  game.System<IGiftPackSystem, GiftPackSystem>();
  game.Screen<GiftPackPopupView>("GiftPackPopupView");
  game.Screen<GiftPackView>("GiftPackView");
  game.Widgets<GiftPackItem, SuperGiftItem>();
}

}  // namespace App::Runtime
