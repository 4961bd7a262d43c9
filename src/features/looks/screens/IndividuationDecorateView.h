/*
 * Declares the screen for changing portrait and frame, with a preview head and a picker for each
 * kind. OnCreate wires the events, and OnShow fills the widgets through the same Draw that the
 * events use.
 */
#pragma once
#include "features/looks/screens/LookPicker.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GenerateHeadItem.h"

namespace App::Runtime::View {

struct IndividuationDecorateViewController : UIController {
  // View:: is needed because the member has the name of its own type and hides it inside the
  // struct.
  Engine::Ref<View::GenerateHeadItem> GenerateHeadItem;  // the player as others see him now
  Engine::Ref<Engine::Text> playerName;
  Engine::Ref<Engine::Toggle> Btn_toAvator, Btn_toFrame;
  Engine::Ref<GeneralAvatorItem> generalAvatorItem;
  Engine::Ref<GeneralFrameItem> generalFrameItem;
  Engine::Ref<GeneralBack> generalBack;
};
BOOST_DESCRIBE_STRUCT(IndividuationDecorateViewController, (UIController),
                      (GenerateHeadItem, playerName, Btn_toAvator, Btn_toFrame, generalAvatorItem, generalFrameItem,
                       generalBack))

/// Selects the player's portrait and the frame around it.
class IndividuationDecorateView : public Screen<IndividuationDecorateViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Draw(); }

 private:
  void Draw();
};

}  // namespace App::Runtime::View
