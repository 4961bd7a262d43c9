/*
 * Declares the popup that edits the guild's description, with handlers wired in OnCreate and the
 * text loaded in OnShow.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct GuildChangeInfoPopupViewController : UIController {
  Engine::Ref<Engine::InputField> inputDesc;
  Engine::Ref<GeneralButton> btnConfirm;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(GuildChangeInfoPopupViewController, (UIController), (inputDesc, btnConfirm, btnClose))

/// Changes the guild's declaration.
class GuildChangeInfoPopupView : public Screen<GuildChangeInfoPopupViewController>, public GameController {
 protected:
  void OnCreate() override;
  // Loads the stored description again, so an edit abandoned earlier does not come back.
  void OnShow() override;
};

}  // namespace App::Runtime::View
