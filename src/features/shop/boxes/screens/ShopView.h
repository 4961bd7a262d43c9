#pragma once
#include "features/shop/boxes/screens/VipBar.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/popups/ScreenParams.h"
#include "ui/kit/CommonToggleFramework.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct ShopViewController : UIController {
  Engine::Ref<View::CommonToggleFramework> CommonToggleFramework;
  Engine::Ref<Engine::SceneObject> VipBarRoot, backdrops;  // `backdrops` has one picture for each page
  Engine::Ref<View::VipBar> VipBar;
  Engine::Ref<GeneralButton> VipBtn;
};
BOOST_DESCRIBE_STRUCT(ShopViewController, (UIController),
                      (CommonToggleFramework, VipBarRoot, backdrops, VipBar, VipBtn))

/// The shop, with pages for boxes, resources, the travelling merchant and cards.
class ShopView : public RecordScreen<ShopViewController, ShopViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void InitTabs();
  void ShowPage(Cfg::Shop::ShopTagType tag);

  std::vector<Cfg::Shop::ShopTagType> tags_;  // in the order of the tabs
  Engine::ScopedSubscription experience_;
};

}  // namespace App::Runtime::View
