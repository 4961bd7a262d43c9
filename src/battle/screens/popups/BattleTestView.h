#pragma once
#include "battle/screens/BattleScreen.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct BattleTestController : UIController {
  Engine::Ref<GeneralButton> genBtn;
};
BOOST_DESCRIBE_STRUCT(BattleTestController, (UIController), (genBtn))

/// For developers: starts a battle with all that there is, and comes back after it.
class BattleTestView : public Screen<BattleTestController>, public GameController {
 protected:
  void OnCreate() override;

 private:
  bool isClicked_ = false;
};

}  // namespace App::Runtime::View
