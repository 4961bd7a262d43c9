#pragma once
#include "config/FeatureType.h"
#include "engine/core/Task.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

/// Opens the lobby.
struct MenuViewParam {
  Cfg::FeatureType Type{};    // the tab to select; `None` keeps the present one
  bool IgnoreNotify = false;  // draws the tabs and selects none
};

/// Screens by name, as tables and tasks know them. A name that isn't known is logged and does nothing.
struct ViewUtility {
  /// The features with a tab in the lobby, in their order.
  static constexpr std::array MenuFeatureTypes{Cfg::FeatureType::Hero,  Cfg::FeatureType::Equip,
                                               Cfg::FeatureType::Main,  Cfg::FeatureType::Challenge,
                                               Cfg::FeatureType::Guild, Cfg::FeatureType::Shop};

  static bool Exists(std::string_view viewName);
  /// Ends when the screen is open.
  static Engine::Task<> OpenView(std::string viewName, std::shared_ptr<UIViewParam> param = {});
  /// With a plain record: `OpenView("ItemTipsView", ItemTipsViewParam{.ItemId = id})`.
  template <class Record>
    requires(!std::convertible_to<Record, std::shared_ptr<UIViewParam>>)
  static Engine::Task<> OpenView(std::string viewName, Record record) {
    std::shared_ptr<UIViewParam> param = std::make_shared<ParamOf<Record>>(std::move(record));
    return OpenView(std::move(viewName), std::move(param));
  }
  static void CloseView(std::string_view viewName);
  /// Like `OpenView`, but the screen of a tab is opened by selecting the tab.
  static void OpenViewByMenu(std::string_view viewName, bool ignoreNotify = false);
};

}  // namespace App::Runtime::View
