#pragma once
#include <vector>

#include "engine/base/Event.h"

namespace Engine {
class Component;
class SceneObject;
}  // namespace Engine

namespace Brook::Runtime {

class UnregisterList;

/// The handle of a registration: `Unregister` ends it, once. Dropping the handle changes nothing, so tie it to what the
/// handler needs:
///
///   RegisterEvent<HeroChangedEvent>([this](const auto& e) { Show(e.heroId);
///   }).UnregisterWhenGameObjectDestroyed(Object());
class IUnregister : public Engine::Subscription {
 public:
  using Subscription::Subscription;
  IUnregister() = default;
  IUnregister(Subscription token) : Subscription(std::move(token)) {}  // NOLINT: also for the engine's own events

  void Unregister() { End(); }
  IUnregister UnregisterWhenGameObjectDestroyed(Engine::SceneObject& object) const;
  IUnregister UnregisterWhenGameObjectDestroyed(Engine::Component& part) const;
  /// Hiding the object ends it for good: showing it again does not bring the handler back.
  IUnregister UnregisterWhenDisabled(Engine::SceneObject& object) const;
  IUnregister UnregisterWhenDisabled(Engine::Component& part) const;
  IUnregister AddToUnregisterList(UnregisterList& list) const;
};

/// Registrations that end together, at the latest with the list: for systems, models and other plain objects.
class UnregisterList {
 public:
  UnregisterList() = default;
  UnregisterList(const UnregisterList&) = delete;
  UnregisterList& operator=(const UnregisterList&) = delete;
  ~UnregisterList() { UnregisterAll(); }

  void Add(const IUnregister& handle);
  /// Takes it off the list; the registration goes on.
  void Remove(const IUnregister& handle) { std::erase(handles_, handle); }
  void UnregisterAll();

 private:
  std::vector<IUnregister> handles_;
};

}  // namespace Brook::Runtime
