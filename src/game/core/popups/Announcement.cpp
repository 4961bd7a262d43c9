/*
 * Opens an announcement and remembers its name and task in one record of the current loop, which
 * `IsShown` later compares with the screens of the UI manager.
 */
#include "game/core/popups/Announcement.h"

#include "engine/core/Loop.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {
namespace {

struct Latest {
  std::string view;
  Engine::Task<> opening;
};

}  // namespace

void Announcement::Open(std::string viewName, std::shared_ptr<UIViewParam> param) {
  auto& latest = Engine::Loop::Current().Service<Latest>();
  latest.view = viewName;  // first, because whoever hears that a screen opens may ask
  latest.opening = ViewUtility::OpenView(std::move(viewName), std::move(param));
}

bool Announcement::IsShown() {
  const auto& latest = Engine::Loop::Current().Service<Latest>();
  // While the task runs, the screen may not be in the manager's list yet, so the task answers for
  // it.
  if (latest.opening && !latest.opening.IsDone()) return true;
  return std::ranges::any_of(Kestrel::Core::UI::UIManager::Instance().SortedViews(),
                             [&](const auto* view) { return view->Name() == latest.view; });
}

}  // namespace App::Runtime::View
