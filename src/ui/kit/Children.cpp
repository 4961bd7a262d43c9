/*
 * Fits the children of a scene object to a list by reusing, copying and hiding them. ShowPlaces
 * caps the count first, so that ShowChildren never has to copy.
 */
#include "ui/kit/Children.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

namespace App::Runtime::View {

std::vector<Engine::SceneObject*> ShowChildren(Engine::SceneObject& parent, int count) {
  auto children = parent.Children();
  // Doomed children still appear in the list; counting one would leave a cell that soon vanishes.
  std::erase_if(children, [](auto* child) { return child->IsDoomedSelf(); });
  // Thrown even for a count of 0, as the first child is the template.
  if (children.empty()) throw Engine::InvalidOperationError(parent.name + " has no child to copy.");
  while (std::ssize(children) < count) children.push_back(&children.front()->Clone(&parent));
  for (ptrdiff_t i = 0; i < std::ssize(children); ++i) children[i]->SetActive(i < count);
  // With 5 children and a count of 3, the last two are hidden above and cut off here.
  children.resize(static_cast<size_t>(std::max(count, 0)));
  return children;
}

std::vector<Engine::SceneObject*> ShowPlaces(Engine::SceneObject& parent, size_t count) {
  size_t places = parent.Children().size();
  if (count > places) Engine::Log::Error("{} has {} places for {}.", parent.name, places, count);
  return ShowChildren(parent, static_cast<int>(std::min(count, places)));
}

std::vector<Engine::SceneObject*> ShownChildren(const Engine::SceneObject& parent) {
  auto children = parent.Children();
  std::erase_if(children, [](auto* child) { return child->IsDoomedSelf() || !child->IsActiveSelf(); });
  return children;
}

}  // namespace App::Runtime::View
