#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct SecretDungeonShopViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<DungeonShopViewGridAdpter> gridAdapter;
  Engine::Ref<Countdown> countdown;
  Engine::Ref<View::GeneralBack> GeneralBack;
};
BOOST_DESCRIBE_STRUCT(SecretDungeonShopViewController, (UIController), (resBar, gridAdapter, countdown, GeneralBack))

/// What sky coins buy, run or no run.
class SecretDungeonShopView : public Screen<SecretDungeonShopViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnFocus() override { RefreshView(); }

 private:
  void RefreshView();
};

}  // namespace App::Runtime::View
