/*
 * Declares the exchange shop's screen and its widgets. The view holds no data of its own: Refresh
 * reads the model each time the screen is shown.
 */
#pragma once
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct CuriosaExchangeViewController : UIController {
  Engine::Ref<Engine::Button> CloseBtn;
  // This type and the two below are qualified, as each member has the name of its type.
  Engine::Ref<View::GeneralResItem> GeneralResItem;
  Engine::Ref<View::Countdown> Countdown;
  Engine::Ref<View::DungeonShopViewGridAdpter> DungeonShopViewGridAdpter;
  Engine::Ref<Engine::Text> Title;
};
BOOST_DESCRIBE_STRUCT(CuriosaExchangeViewController, (UIController),
                      (CloseBtn, GeneralResItem, Countdown, DungeonShopViewGridAdpter, Title))

class CuriosaExchangeView : public Screen<CuriosaExchangeViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
