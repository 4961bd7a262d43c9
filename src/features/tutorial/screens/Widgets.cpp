/*
 * Looks up widgets by name in the live tree of the screens. `FindWidget` starts at the safe area
 * and lets `FindShown` take one name of the path after the other, each below the object found
 * last.
 */
#include "features/tutorial/screens/Widgets.h"

#include "features/tutorial/GuideCondition.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

using Kestrel::Core::UI::UIManager;

bool IsInFront(std::string_view viewName) {
  // The top view is only used once `FocusView` has confirmed the screen.
  return GuideCondition::FocusView(viewName) &&
         UIManager::Instance().GetTopView()->Controller()->canvasGroup->interactable;
}

/// Prefers direct children to deeper ones.
static Engine::SceneObject* FindShown(const Engine::SceneObject& above, std::string_view name) {
  auto isShown = [](const auto* child) { return child->IsActive() && !child->IsDoomedSelf(); };
  for (auto* child : above.Children())
    if (child->name == name && isShown(child)) return child;
  for (auto* child : above.Children())
    if (auto* found = isShown(child) ? FindShown(*child, name) : nullptr) return found;
  return nullptr;
}

Engine::RectTransform* FindWidget(std::string_view path) {
  Engine::SceneObject* object = &UIManager::Instance().SafeArea();
  for (size_t from = 0, to = 0; object && to != std::string::npos; from = to + 1) {
    to = path.find('/', from);
    // "MainView/btnChallenge" is looked up as "MainView", then "btnChallenge" below it. The first
    // match is final: if the rest isn't below it, no other "MainView" is tried.
    object = FindShown(*object, path.substr(from, to - from));
  }
  return object ? object->Rect() : nullptr;
}

}  // namespace App::Runtime::View
