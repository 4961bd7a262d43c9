/*
 * Declares the map screen and the references it draws on. The isles, the markers, the treasure
 * display and the transport are separate components, which the screen feeds with one common state
 * in DoShow.
 */
#pragma once
#include "features/dungeons/secret/screens/SecretMap.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/FeatureButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct SecretChallengeViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<FeatureButton> featureButton;
  Engine::Ref<Countdown> countdown;
  Engine::Ref<SecretTreatrueCtrl> secretTreatrueCtrl;
  // Besides drawing the isles, it turns a position into a layer and is handed to the marker view,
  // so that markers can be placed by it.
  Engine::Ref<SecretPosCtrl> secretPosCtrl;
  Engine::Ref<SecretModuleViewCtrl> secretModuleViewCtrl;
  Engine::Ref<SecretTransportCtrl> secretTransportCtrl;
  Engine::Ref<Engine::Button> btnBack;
  // Switched on in DoShow once a run with a config row has been found.
  Engine::Ref<Engine::SceneObject> root;
  Engine::Ref<Engine::SkeletonGraphic> skeletonCloud;
};
// Lists the references by name for code that works through the description; a member missing here
// can't be found that way.
BOOST_DESCRIBE_STRUCT(SecretChallengeViewController, (UIController),
                      (resBar, featureButton, countdown, secretTreatrueCtrl, secretPosCtrl, secretModuleViewCtrl,
                       secretTransportCtrl, btnBack, root, skeletonCloud))

/// The map of a floor, which the player crosses from isle to isle.
class SecretChallengeView : public Screen<SecretChallengeViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  // Redraws everything that depends on the player's position, and closes the screen if there is no
  // run to draw.
  void DoShow();
};

}  // namespace App::Runtime::View
