#pragma once
#include "config/FeatureType.h"
#include "engine/core/Task.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

/// Opens the lobby.
struct MenuViewParam {
  Cfg::FeatureType Type{};             // the tab to select; `None` keeps the present one
  bool IgnoreNotify = false;           // draws the tabs and selects none
  std::shared_ptr<UIViewParam> Param;  // of the tab's screen
};

/// Opens screens by name, as tables and tasks refer to them. If the game doesn't have one yet, the player is told.
struct ViewUtility {
  /// The features with a tab in the lobby, in their order.
  static constexpr std::array MenuFeatureTypes{Cfg::FeatureType::Hero,  Cfg::FeatureType::Equip,
                                               Cfg::FeatureType::Main,  Cfg::FeatureType::Challenge,
                                               Cfg::FeatureType::Guild, Cfg::FeatureType::Shop};

  static bool Exists(std::string_view viewName);
  /// Ends when the screen is open.
  static Engine::Task<> OpenView(std::string viewName, std::shared_ptr<UIViewParam> param = {});
  /// The same with a plain record: `OpenView("ItemTipsView", ItemTipsViewParam{.ItemId = id})`.
  template <class Record>
    requires(!std::convertible_to<Record, std::shared_ptr<UIViewParam>>)
  static Engine::Task<> OpenView(std::string viewName, Record record) {
    return OpenView(std::move(viewName), MakeParam(std::move(record)));
  }
  static void CloseView(std::string_view viewName);
  /// Like `OpenView`, but the screen of a tab is opened by selecting the tab.
  static void OpenViewByMenu(std::string_view viewName, bool ignoreNotify = false,
                             std::shared_ptr<UIViewParam> param = {});
  /// Whether it is the screen of a tab.
  static bool IsInMenu(std::string_view viewName);
  /// Whether it was opened as such: one that was opened on the way to a battle leads back there.
  static bool IsInMenu(const Kestrel::Core::UI::UIView& view);
};

}  // namespace App::Runtime::View
