/*
 * Looks up each shared popup by name in the view registry and passes its type to the UI manager,
 * with the record wrapped as a `ParamOf`. An unknown name throws when opened and is ignored when
 * closed. The waiting view also has shared state: the token of its delay, and a mark that it was
 * closed before it had opened.
 */
#include "game/core/popups/UIManagerExtension.h"

#include "engine/core/Loop.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {
namespace {

using Kestrel::Core::UI::UIView;
using Kestrel::Core::UI::ViewRegistry;

/// The screens are in a module that uses this one, so they are opened by name.
template <class Record>
Engine::Task<Engine::Ref<UIView>> Open(std::string_view name, Record param) {
  const auto* view = ViewRegistry::Shared().Find(name);
  if (!view) throw Engine::InvalidOperationError(fmt::format("There is no view '{}'.", name));
  return UIManager::Instance().OpenView(view->type, std::make_shared<ParamOf<Record>>(std::move(param)));
}

void Close(std::string_view name) {
  if (const auto* view = ViewRegistry::Shared().Find(name)) UIManager::Instance().CloseView(view->type);
}

struct Waiting {
  std::optional<Engine::CancelToken> delay;
  bool closeAfterOpened = false;

  void CancelDelay() {
    // Emptied before the cancel, so whatever runs because of it finds no token here, and a second
    // call does nothing.
    if (auto former = std::exchange(delay, std::nullopt)) former->Cancel();
  }
};
Waiting& SharedWaiting() { return Engine::Loop::Current().Service<Waiting>(); }

}  // namespace

Engine::Task<> UIManagerExtension::OpenConfirmPopup(ConfirmPopupViewParam param) {
  co_await Open("ConfirmPopupView", std::move(param));
}

Engine::Task<> UIManagerExtension::OpenInfoPopup(InfoPopupViewParam param) {
  co_await Open("InfoPopupView", std::move(param));
}

Engine::Task<> UIManagerExtension::OpenDrawerPopup(DrawerPopupViewParam param) {
  co_await Open("DrawerPopupView", std::move(param));
}

Engine::Task<> UIManagerExtension::ShowGuide(GuideTempViewParam param) { co_await Open("GuideTempView", param); }

void UIManagerExtension::CloseGuide() { Close("GuideTempView"); }

Engine::Task<> UIManagerExtension::OpenWaiting(float duration, float delay) {
  SharedWaiting().CancelDelay();
  // `CloseWaiting` raises this mark even if nothing was opening. Left over, it would close the new
  // view at once.
  SharedWaiting().closeAfterOpened = false;
  if (delay > 0) {
    Engine::CancelToken token;
    SharedWaiting().delay = token;
    // With a delay of 0.5, a `CloseWaiting` after 0.3 cancels this wait, and the view below is
    // never opened. Another `OpenWaiting` does the same to this one.
    co_await Engine::WithCancel(Engine::RealDelay(delay), token);
  }
  auto view = co_await Open("WaitingView", WaitingViewParam{.Duration = duration});
  // Makes up for a `CloseWaiting` that came during the opening, when there may have been no view
  // to close. The mark is lowered in the same step.
  if (std::exchange(SharedWaiting().closeAfterOpened, false) && view) view->Close();
}

void UIManagerExtension::CloseWaiting() {
  SharedWaiting().CancelDelay();
  Close("WaitingView");
  SharedWaiting().closeAfterOpened = true;
}

}  // namespace App::Runtime::View
