/*
 * Declares the player's page, which adds no data of its own: the widgets sit in the controller
 * struct, and OnShow and the events refill them through Draw.
 */
#pragma once
#include "features/equipment/screens/EquipHero.h"
#include "features/looks/screens/PlayerInfoCtrl.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"

namespace App::Runtime::View {

struct IndividuationViewController : UIController {
  Engine::Ref<PlayerInfoCtrl> playerInfoCtrl;
  // Written with View:: since the member takes over the name of its type within the struct.
  Engine::Ref<View::EquipHero> EquipHero;
  Engine::Ref<Engine::Button> BtnNotice, BtnSetting, btnTitle;
  Engine::Ref<Engine::Text> txtTitle;
  Engine::Ref<Engine::Image> imgTitle;
  Engine::Ref<GeneralBack> generalBack;
};
BOOST_DESCRIBE_STRUCT(IndividuationViewController, (UIController),
                      (playerInfoCtrl, EquipHero, BtnNotice, BtnSetting, btnTitle, txtTitle, imgTitle, generalBack))

/// The player's own page: his name and looks, his commander, and a button to the settings.
class IndividuationView : public Screen<IndividuationViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Draw(); }

 private:
  void Draw();
  void DrawTitle();
};

}  // namespace App::Runtime::View
