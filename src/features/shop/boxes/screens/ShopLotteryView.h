/*
 * Declares the shop page with the boxes: OnCreate subscribes to the events, and OnShow and later
 * updates go through Rebuild, which passes a new description to each panel.
 */
#pragma once
#include "features/shop/boxes/screens/ShopLotteryBoxItem.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct ShopLotteryViewController : UIController {
  Engine::Ref<Engine::SceneObject> RootRect, ArrowDown;
  Engine::Ref<Engine::ScrollView> scrollView;
};
BOOST_DESCRIBE_STRUCT(ShopLotteryViewController, (UIController), (RootRect, ArrowDown, scrollView))

/// The shop's page of boxes.
class ShopLotteryView : public Screen<ShopLotteryViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Reads the model at each call and keeps nothing.
  ShopLotteryBoxDesc Describe(Cfg::LotteryPoolType type) const;
  void Rebuild();
};

}  // namespace App::Runtime::View
