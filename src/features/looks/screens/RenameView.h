#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct RenameViewController : UIController {
  Engine::Ref<Engine::Text> RenameNum;
  Engine::Ref<Engine::InputField> InputField;
  Engine::Ref<GeneralButton> RenameBtn;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(RenameViewController, (UIController), (RenameNum, InputField, RenameBtn, btnClose))

/// Where the player chooses his name. It tells what is wrong with one before anything is sent.
class RenameView : public Screen<RenameViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Draw(); }

 private:
  void Draw();
  void Confirm();
  /// Cuts a text that has grown too wide, at a whole character.
  void Limit(const std::string& text);
};

}  // namespace App::Runtime::View
