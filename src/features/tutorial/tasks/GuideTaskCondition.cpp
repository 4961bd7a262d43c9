/*
 * Decides whether a named condition of a guide task holds, and carries out the scrolling that can
 * follow a step. The first answers at once from the name and the screen on top; the second is a
 * coroutine that waits for its page.
 */
#include "features/tutorial/tasks/GuideTaskCondition.h"

#include "engine/base/Numbers.h"
#include "engine/core/Loop.h"
#include "engine/ui/Widgets.h"
#include "features/tutorial/GuideCondition.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::GameLogic::GuideTask {

using Kestrel::Core::UI::UIManager;

/// "EnterGroup_1" to "EnterGroup_13" hold on the main screen, "EnterGroup_14" everywhere.
bool GuideTaskCondition::Holds(std::string_view name) {
  constexpr std::string_view prefix = "EnterGroup_";
  if (!name.starts_with(prefix)) return false;
  // Text that isn't a number becomes 0, which is in neither range, so the name counts as unknown.
  int number = Engine::ParseNumber<int>(name.substr(prefix.size())).value_or(0);
  return number == 14 || (number >= 1 && number < 14 && GuideCondition::FocusView("MainView"));
}

Engine::Task<> GuideTaskNextAction::ScrollToPetBox() {
  const Kestrel::Core::UI::UIView* page = nullptr;
  co_await Engine::Until([&] {
    const auto* boxes = Kestrel::Core::UI::ViewRegistry::Shared().Find("ShopLotteryView");
    // Looked up again on every check, because the page may not exist yet. There is no time limit.
    page = boxes && UIManager::HasInstance() ? UIManager::Instance().GetSingletonView(boxes->type) : nullptr;
    return page && page->IsShown();
  });
  if (auto* list = page->ViewObject()->GetBelow<Engine::ScrollView>()) list->SetNormalizedPosition({0, 0});
}

}  // namespace App::Runtime::GameLogic::GuideTask
