#pragma once
#include <set>

#include "game/core/popups/PopupParams.h"
#include "ui/main/lobby/GeneralMenuItem.h"

namespace App::Runtime::View {

/// The tabs of the lobby. Selecting one opens its screen and then closes those of the tabs that were left.
class GeneralMenu : public Engine::Component, public GameController {
 public:
  std::vector<Engine::Ref<GeneralMenuItem>> menuItems;  // in the order of `ViewUtility::MenuFeatureTypes`

  /// Draws all tabs and selects that of a feature; with `ignoreNotify` it selects none. `param` goes to the tab's
  /// screen.
  void Set(Cfg::FeatureType type, bool ignoreNotify = false, std::shared_ptr<UIViewParam> param = {});

 private:
  void Changed(GeneralMenuItem& item, bool on);
  Engine::Task<> OpenOnly(std::string viewName, std::shared_ptr<UIViewParam> param);

  Engine::Ref<GeneralMenuItem> open_;  // whose screen was opened last
  std::shared_ptr<UIViewParam> param_;
  std::set<std::string> left_;  // screens of tabs that aren't selected any more
};
BOOST_DESCRIBE_STRUCT(GeneralMenu, (), (menuItems))

}  // namespace App::Runtime::View
