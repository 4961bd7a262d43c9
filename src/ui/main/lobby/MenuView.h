#pragma once
#include "game/core/popups/ViewUtility.h"
#include "ui/main/lobby/GeneralMenu.h"

namespace App::Runtime::View {

struct MenuViewController : UIController {
  Engine::Ref<GeneralMenu> generalMenu;
};
BOOST_DESCRIBE_STRUCT(MenuViewController, (UIController), (generalMenu))

/// The lobby's tabs. They stay open outside of battles, but are hidden by any full screen that isn't the page of a tab.
class MenuView : public RecordScreen<MenuViewController, MenuViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  Engine::Task<> MakeWay();
};

}  // namespace App::Runtime::View
