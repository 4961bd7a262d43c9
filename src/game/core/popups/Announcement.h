#pragma once
#include "game/core/popups/ViewUtility.h"

namespace App::Runtime::View {

/// A window that opens by itself, such as an offer or a new feature. Only one may be open at a time: check `IsShown`
/// first, and try again once the player has closed the other one.
struct Announcement {
  template <class Record>
  static void Open(std::string viewName, Record record) {
    Open(std::move(viewName), MakeParam(std::move(record)));
  }
  static void Open(std::string viewName, std::shared_ptr<UIViewParam> param = {});
  /// Whether one is open or on its way.
  static bool IsShown();
};

}  // namespace App::Runtime::View
