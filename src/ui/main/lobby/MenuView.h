#pragma once
#include "game/core/popups/ViewUtility.h"
#include "ui/main/lobby/GeneralMenu.h"

namespace App::Runtime::View {

struct MenuViewController : UIController {
  Engine::Ref<GeneralMenu> generalMenu;
};
BOOST_DESCRIBE_STRUCT(MenuViewController, (UIController), (generalMenu))

/// The lobby: what stays on the screen while the player is in no battle.
class MenuView : public RecordScreen<MenuViewController, MenuViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
