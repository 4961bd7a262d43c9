/*
 * Declares a popup with a title, a wall picture and a cancel and a confirm button. The wall screen
 * opens it by name, passing the level just reached, when that level's quality differs from the
 * quality of the level before.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct DefensiveWallSkinUnlockViewParam {
  int32_t DefensiveWallLevel = 0;
};
struct DefensiveWallSkinUnlockViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle;
  Engine::Ref<Engine::Image> imgWall;
  Engine::Ref<GeneralButton> btnCancel, btnConfirm;
};
BOOST_DESCRIBE_STRUCT(DefensiveWallSkinUnlockViewController, (UIController), (txtTitle, imgWall, btnCancel, btnConfirm))

/// Offers to put on the look that a new level has unlocked.
class DefensiveWallSkinUnlockView
    : public RecordScreen<DefensiveWallSkinUnlockViewController, DefensiveWallSkinUnlockViewParam>,
      public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
