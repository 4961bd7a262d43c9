#pragma once
#include <memory>

#include "framework/base/architecture/EasyEvent.h"
#include "framework/base/architecture/TypeId.h"

namespace Brook::Runtime {

/// Events by their type: any struct can be one. `Send` reaches exactly those who registered for the type it is called
/// with, never those of a base or derived class.
///
///   struct HeroLevelUpEvent { int heroId; };
///   events.Register<HeroLevelUpEvent>([](const HeroLevelUpEvent& e) { … });
///   events.Send(HeroLevelUpEvent{7});
class TypeEventSystem {
 public:
  /// The bus that everybody shares, beside those of the architectures. It lives as long as the loop.
  static TypeEventSystem& Global();

  template <class T, class F>
  IUnregister Register(F handler) {
    size_t id = Detail::TypeId<T>();
    if (id >= events_.size()) events_.resize(id + 1);
    if (!events_[id]) events_[id] = std::make_shared<EasyEvent<const T&>>();
    return static_cast<EasyEvent<const T&>*>(events_[id].get())->Register(std::move(handler));
  }
  template <class T>
  void Send(const T& event) const {
    if (const auto* handlers = Find<T>()) handlers->Trigger(event);
  }
  /// Sends a new `T`, made only if somebody listens.
  template <class T>
  void Send() const {
    const auto* handlers = Find<T>();
    if (handlers && handlers->HasHandlers()) handlers->Trigger(T());
  }

 private:
  template <class T>
  const EasyEvent<const T&>* Find() const {
    size_t id = Detail::TypeId<T>();
    return id < events_.size() ? static_cast<const EasyEvent<const T&>*>(events_[id].get()) : nullptr;
  }

  std::vector<std::shared_ptr<void>> events_;  // by type id
};

}  // namespace Brook::Runtime
