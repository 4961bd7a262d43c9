#pragma once
#include "engine/core/Task.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

/// Opens the popups that all features share:
///
///   UIManagerExtension::OpenConfirmPopup({.Content = text, .BtnConfirmCallback = [] { Leave(); }}).Forget();
///
/// The tasks end when the popup is shown, not when it is answered.
struct UIManagerExtension {
  static Engine::Task<> OpenConfirmPopup(ConfirmPopupViewParam param);
  static Engine::Task<> OpenInfoPopup(InfoPopupViewParam param);
  static Engine::Task<> OpenDrawerPopup(DrawerPopupViewParam param);

  static Engine::Task<> ShowGuide(GuideTempViewParam param);
  static void CloseGuide();

  /// There is one waiting view for everybody. With a delay, in seconds, it is not seen if `CloseWaiting` comes before;
  /// the task is cancelled then.
  static Engine::Task<> OpenWaiting(float duration, float delay = 0);
  /// Also closes one that is still being opened.
  static void CloseWaiting();
};

}  // namespace App::Runtime::View
