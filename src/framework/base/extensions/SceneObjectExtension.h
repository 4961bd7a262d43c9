#pragma once
#include <functional>
#include <map>
#include <string_view>
#include <vector>

#include "engine/core/RectTransform.h"
#include "engine/core/SceneObject.h"

/// Common operations on scene objects, beyond what `SceneObject` offers itself.
namespace Kestrel::Core::Extensions {

/// Shows or hides an object, which may be given by one of its components. Null is fine.
inline void CustomSetActive(Engine::SceneObject* object, bool active) {
  if (object) object->SetActive(active);
}
inline void CustomSetActive(Engine::Component* part, bool active) {
  if (part) part->Object().SetActive(active);
}
template <class T>
void CustomSetActive(const Engine::Ref<T>& object, bool active) {
  CustomSetActive(object.Get(), active);
}

inline bool IsInLayerMask(int layer, uint32_t mask) { return mask >> (layer & 31) & 1; }
inline bool IsInLayerMask(const Engine::SceneObject& object, uint32_t mask) {
  return IsInLayerMask(object.layer, mask);
}

/// Gives it a rectangle if it has none, and lets that fill its parent.
Engine::RectTransform& ToStretchParent(Engine::SceneObject& object);

/// Moves the object to its parent's origin, without rotation and at scale 1.
void ResetTRS(Engine::SceneObject& object);
/// The same below another parent.
void ResetTRS(Engine::SceneObject& object, Engine::SceneObject* parent);
/// Copies the object below `parent` and resets the copy in the same way.
Engine::SceneObject& InstantiateSelf(const Engine::SceneObject& object, Engine::SceneObject* parent = nullptr);

/// Destroys the direct children, or those for which the condition holds. They stay until the end of the frame.
void DestroyChildren(Engine::SceneObject& object, const std::function<bool(Engine::SceneObject&)>& condition = {});
/// Shows or hides every direct child.
void ActiveChildren(Engine::SceneObject& object, bool active);

/// The component of the object at a path below; without a path, that of the first direct child which has one.
template <class T>
T* GetComponentAtPath(const Engine::SceneObject& object, std::string_view path = {}) {
  if (!path.empty()) {
    Engine::SceneObject* at = object.Find(path);
    return at ? at->Get<T>() : nullptr;
  }
  for (Engine::SceneObject* child : object.Children())
    if (T* found = child->Get<T>()) return found;
  return nullptr;
}

template <class T>
std::vector<T*> GetComponentsInDirectChildren(const Engine::SceneObject& object) {
  std::vector<T*> found;
  for (Engine::SceneObject* child : object.Children())
    if (T* part = child->Get<T>()) found.push_back(part);
  return found;
}

/// Everything below: first the direct children, then what is below each of them. What `except` names is left out with
/// all below it.
std::vector<Engine::SceneObject*> GetDescendants(const Engine::SceneObject& object,
                                                 const std::function<bool(Engine::SceneObject&)>& except = {});

/// All of them with their paths below the object, such as "/Panel/btnOk".
std::map<Engine::SceneObject*, std::string> GetDescendantsAndRelativePaths(const Engine::SceneObject& object);
/// Its depth in the tree: 1 for a root object, 0 for null.
int GetNumberOfAncestors(const Engine::SceneObject* object);

/// True for the object itself too.
inline bool IsAncestorOf(const Engine::SceneObject& object, const Engine::SceneObject& other) {
  return &object == &other || other.IsBelow(object);
}

}  // namespace Kestrel::Core::Extensions
