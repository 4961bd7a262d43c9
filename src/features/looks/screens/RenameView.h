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

/// Asks for a new name, and tells the player what is wrong with it before anything is sent.
class RenameView : public Screen<RenameViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Draw(); }

 private:
  void Draw();
  void Confirm();
  /// Cuts off a text that is too wide, after a whole character.
  void Limit(const std::string& text);
};

}  // namespace App::Runtime::View
