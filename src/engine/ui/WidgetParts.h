#pragma once
#include "engine/core/SceneObject.h"

namespace Engine {

/// If a reference is not set, sets it to the object of that name below.
template <class T>
void FindPart(Ref<T>& part, const SceneObject& object, std::string_view name) {
  if (part.IsSet()) return;
  SceneObject* found = object.FindBelow(name);
  if (!found) return;
  if constexpr (std::is_same_v<T, SceneObject>)
    part = found;
  else
    part = found->Get<T>();
}

}  // namespace Engine
