/*
 * Resets, copies and walks scene objects by way of their local transforms and child lists. The
 * functions with a parent attach the object first and reset it afterwards, and the two that
 * collect descendants call themselves for each child.
 */
#include "framework/base/extensions/SceneObjectExtension.h"

#include "engine/base/Lists.h"
#include "engine/core/ComponentType.h"

namespace Kestrel::Core::Extensions {

using Engine::SceneObject;

Engine::RectTransform& ToStretchParent(SceneObject& object) {
  auto& rect = object.GetOrAdd<Engine::RectTransform>();
  rect.Stretch();
  return rect;
}

void ResetTRS(SceneObject& object) {
  object.SetLocalPosition({});
  object.SetLocalRotation({});
  object.SetLocalScale({1, 1, 1});
}

void ResetTRS(SceneObject& object, SceneObject* parent) {
  // The parent comes first, so that the reset values count relative to the new one.
  object.SetParent(parent);
  ResetTRS(object);
}

SceneObject& InstantiateSelf(const SceneObject& object, SceneObject* parent) {
  SceneObject& copy = object.Clone(parent);
  ResetTRS(copy);
  return copy;
}

void DestroyChildren(SceneObject& object, const std::function<bool(SceneObject&)>& condition) {
  // A copy of the list is walked, so a condition or a destruction that changes the children can't
  // upset the loop.
  for (SceneObject* child : std::vector(object.Children()))
    if (!condition || condition(*child)) child->Destroy();
}

void ActiveChildren(SceneObject& object, bool active) {
  for (SceneObject* child : std::vector(object.Children())) child->SetActive(active);
}

std::vector<SceneObject*> GetDescendants(const SceneObject& object, const std::function<bool(SceneObject&)>& except) {
  std::vector<SceneObject*> all;
  for (SceneObject* child : object.Children())
    if (!except || !except(*child)) all.push_back(child);
  // The copy holds the direct children alone, while "all" grows in the loop. With A above A1 and a
  // sibling B, the result is A, B, A1.
  for (SceneObject* child : std::vector(all)) {
    auto below = GetDescendants(*child, except);
    Engine::Append(all, below);
  }
  return all;
}

std::map<SceneObject*, std::string> GetDescendantsAndRelativePaths(const SceneObject& object) {
  std::map<SceneObject*, std::string> paths;
  for (SceneObject* child : object.Children()) {
    paths[child] = "/" + child->name;
    // The child's path goes in front: "/btnOk" below "/Panel" becomes "/Panel/btnOk".
    for (auto& [below, path] : GetDescendantsAndRelativePaths(*child)) paths[below] = paths[child] + path;
  }
  return paths;
}

int GetNumberOfAncestors(const SceneObject* object) {
  int count = 0;
  for (; object; object = object->Parent()) ++count;
  return count;
}

}  // namespace Kestrel::Core::Extensions
