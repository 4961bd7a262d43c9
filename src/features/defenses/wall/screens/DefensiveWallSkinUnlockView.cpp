/*
 * Shows the look of a newly reached wall level and lets the player wear it at once or close the
 * screen.
 */
#include "features/defenses/wall/screens/DefensiveWallSkinUnlockView.h"

#include "config/units/Defenses.h"
#include "game/core/text/Text.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "game/interfaces/defenses/wall/IDefensiveWallSystem.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void DefensiveWallSkinUnlockView::OnShow() {
  int32_t level = Params().DefensiveWallLevel;
  const auto* look = GetModel<IDefensiveWallModel>()->GetCfg(level);
  // Without a config row there is no name or picture to show.
  if (!look) return Close();
  Ui().txtTitle->text = Text("{0} 解锁", Text(look->Name));
  ShowSprite(*Ui().imgWall, FindSprite(look->BigIcon));
  Swell(Ui().imgWall->Object());
  Ui().btnCancel->Init([this] { Close(); });
  Ui().btnConfirm->Init([this, level] {
    // The screen closes without waiting for the server; the outcome is announced by
    // DefensiveWallWearSkinEvent.
    GetSystem<IDefensiveWallSystem>()->WearSkin(level);
    Close();
  });
}

}  // namespace App::Runtime::View
