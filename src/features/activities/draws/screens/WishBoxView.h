#pragma once
#include "features/activities/draws/OpActivityWishBoxModel.h"
#include "features/shop/boxes/screens/ShopLotteryBoxItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/HeroItem.h"

namespace App::Runtime::View {

struct WishBoxViewController : UIController {
  Engine::Ref<ShopLotteryBoxItem> LotteryBoxItem;
  Engine::Ref<GeneralButton> ChangeBtn;
  Engine::Ref<View::Countdown> Countdown;
  Engine::Ref<Engine::Text> ItemName;
  Engine::Ref<Engine::Button> RuleBtn;
  Engine::Ref<GeneralResItem> ActivityResItem;
  Engine::Ref<Engine::SceneObject> StageEquipRoot, StageHeroRoot, nothing;  // the last one: no wish yet
  Engine::Ref<HeroItem> StageHeroItem;
  Engine::Ref<GeneralItem> StageEquipItem;
};
BOOST_DESCRIBE_STRUCT(WishBoxViewController, (UIController),
                      (LotteryBoxItem, ChangeBtn, Countdown, ItemName, RuleBtn, ActivityResItem, StageEquipRoot,
                       StageHeroRoot, nothing, StageHeroItem, StageEquipItem))

/// A well with the player's wish above it, and the box that may contain it.
class WishBoxView : public Screen<WishBoxViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  const Modules::OperationActivityWishBoxData* Find() const;
  void RefreshStage();
  ShopLotteryBoxDesc Describe(const Modules::OperationActivityWishBoxData& activity) const;
};

}  // namespace App::Runtime::View
