#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

/// A switch with a sliding knob, and an icon next to it.
class SettingSwitch : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Image> image, icon;
  Engine::Ref<Engine::Slider> slider;  // moves the knob
  Engine::SpriteRef on, off, iconOn, iconOff;

  void Show(bool isOn);
};
BOOST_DESCRIBE_STRUCT(SettingSwitch, (), (button, image, icon, slider, on, off, iconOn, iconOff))

struct SettingViewController : UIController {
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<SettingSwitch> btnMusic, btnSfx;
  Engine::Ref<Engine::SceneObject> codeGroup;
  Engine::Ref<Engine::InputField> inputField;
  Engine::Ref<GeneralButton> btnRedeemUse, btnLanguage, btnJoinQQ, btnCredits, btnDelAccount;
  Engine::Ref<Engine::Text> txtID, txtVersion;
};
BOOST_DESCRIBE_STRUCT(SettingViewController, (UIController),
                      (btnClose, btnMusic, btnSfx, codeGroup, inputField, btnRedeemUse, btnLanguage, btnJoinQQ,
                       btnCredits, btnDelAccount, txtID, txtVersion))

/// Settings for sound and language, gift codes, credits, and links to the players' community and account deletion.
class SettingView : public Screen<SettingViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  Engine::Task<> UseGiftPackCode();
  void OnUseGiftPackCode(const std::string& code);
};

}  // namespace App::Runtime::View
