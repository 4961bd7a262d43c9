#pragma once
#include <memory>

#include "framework/base/architecture/IUnregister.h"
#include "framework/base/architecture/TypeId.h"

namespace Brook::Runtime {

class GlobalBus;

/// Events by their type: any struct can be one. `Send` reaches exactly those who registered for the type it is called
/// with, never those of a base or derived class.
///
///   struct HeroLevelUpEvent { int heroId; };
///   events.Register<HeroLevelUpEvent>([](const HeroLevelUpEvent& e) { … });
///   events.Send(HeroLevelUpEvent{7});
class TypeEventSystem {
 public:
  static GlobalBus& Global();

  /// The handler takes the event, or nothing.
  template <class T, class F>
  IUnregister Register(F handler) {
    return Register(Detail::TypeId<T>(), [handler = std::move(handler)](const void* event) mutable {
      if constexpr (std::is_invocable_v<F&, const T&>)
        handler(*static_cast<const T*>(event));
      else
        handler();
    });
  }
  template <class T>
  void Send(const T& event) const {
    Send(Detail::TypeId<T>(), &event);
  }
  /// Sends a new `T`, made only if somebody listens.
  template <class T>
  void Send() const {
    if (IsHeard(Detail::TypeId<T>())) Send(T());
  }

 private:
  // A single kind of handler list for all types, so that the many files that send and register compile fast.
  using Handlers = Engine::Event<const void*>;
  IUnregister Register(size_t type, std::function<void(const void*)> handler);
  void Send(size_t type, const void* event) const;
  bool IsHeard(size_t type) const;

  std::vector<std::unique_ptr<Handlers>> events_;  // by type id
};

template <class T>
concept GlobalEvent = std::is_same_v<typename T::Bus, GlobalBus>;

/// The bus that everybody shares, besides those of the architectures. It lives as long as the loop. Its events name it
/// as their bus, and architectures then refuse them:
///
///   struct WallDieEvent {
///     using Bus = GlobalBus;
///   };
class GlobalBus : private TypeEventSystem {
 public:
  template <GlobalEvent T, class F>
  IUnregister Register(F handler) {
    return TypeEventSystem::Register<T>(std::move(handler));
  }
  template <GlobalEvent T>
  void Send(const T& event) const {
    TypeEventSystem::Send(event);
  }
  template <GlobalEvent T>
  void Send() const {
    TypeEventSystem::Send<T>();
  }
};

/// Handles an event of the global bus in a member function; call `RegisterEvent` to receive it.
template <class T>
class IOnEvent {
 public:
  virtual ~IOnEvent() = default;
  virtual void OnEvent(const T& event) = 0;
  IUnregister RegisterEvent() {
    return TypeEventSystem::Global().Register<T>([this](const T& event) { OnEvent(event); });
  }
};

}  // namespace Brook::Runtime
