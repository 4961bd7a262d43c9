/*
 * Ties registrations to a scene object or a list by storing a copy of the handle there; each call
 * returns the handle again, so that calls can be chained.
 */
#include "framework/base/architecture/IUnregister.h"

#include "framework/base/architecture/UnregisterTrigger.h"

namespace Brook::Runtime {

IUnregister IUnregister::UnregisterWhenGameObjectDestroyed(Engine::SceneObject& object) const {
  object.GetOrAdd<UnregisterOnDestroyTrigger>().AddUnregister(*this);
  return *this;
}
IUnregister IUnregister::UnregisterWhenGameObjectDestroyed(Engine::Component& part) const {
  return UnregisterWhenGameObjectDestroyed(part.Object());
}
IUnregister IUnregister::UnregisterWhenDisabled(Engine::SceneObject& object) const {
  object.GetOrAdd<UnregisterOnDisableTrigger>().AddUnregister(*this);
  return *this;
}
IUnregister IUnregister::UnregisterWhenDisabled(Engine::Component& part) const {
  return UnregisterWhenDisabled(part.Object());
}
IUnregister IUnregister::AddToUnregisterList(UnregisterList& list) const {
  list.Add(*this);
  return *this;
}

void UnregisterList::Add(const IUnregister& handle) {
  if (!handle) return;
  // Drops handles that have ended, so that the list stays short while a screen registers and unregisters all day.
  if (handles_.size() == handles_.capacity()) std::erase_if(handles_, [](const auto& old) { return !old; });
  // With four handles at capacity 4, one of them ended, the sweep leaves three and this one fits
  // without growth.
  handles_.push_back(handle);
}

void UnregisterList::UnregisterAll() {
  // The list is emptied before any handle ends, so ending one may add to this list or call this
  // again without disturbing the loop.
  for (auto& handle : std::exchange(handles_, {})) handle.Unregister();
}

}  // namespace Brook::Runtime
