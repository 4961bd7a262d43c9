#pragma once
#include "engine/core/ComponentType.h"
#include "framework/base/architecture/IUnregister.h"

namespace Brook::Runtime {

/// Ends the registrations that are tied to its object.
class UnregisterTrigger : public Engine::Component {
 public:
  void AddUnregister(const IUnregister& handle) { handles_.Add(handle); }
  /// The handler no longer ends with the object.
  void RemoveUnregister(const IUnregister& handle) { handles_.Remove(handle); }
  void Unregister() { handles_.UnregisterAll(); }

 private:
  UnregisterList handles_;
};

class UnregisterOnDestroyTrigger : public UnregisterTrigger {
 public:
  void OnDestroy() override { Unregister(); }
};
class UnregisterOnDisableTrigger : public UnregisterTrigger {
 public:
  void OnDisable() override { Unregister(); }
};

}  // namespace Brook::Runtime
