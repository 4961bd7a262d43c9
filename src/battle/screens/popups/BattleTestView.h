#pragma once
#include "battle/screens/BattleScreen.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct BattleTestController : UIController {
  Engine::Ref<GeneralButton> genBtn;
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<Engine::Dropdown> modes;
};
BOOST_DESCRIBE_STRUCT(BattleTestController, (UIController), (genBtn, btnClose, modes))

/// For developers: starts a battle with everything unlocked. It opens over the lobby, or runs on its own.
class BattleTestView : public Screen<BattleTestController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  static bool HasLobby();
  std::vector<Fight::LevelType> modes_;
  bool isClicked_ = false;
};

}  // namespace App::Runtime::View
