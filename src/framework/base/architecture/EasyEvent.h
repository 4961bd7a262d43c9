#pragma once
#include <type_traits>

#include "framework/base/architecture/IUnregister.h"

namespace Brook::Runtime {

/// A small event of its own, usually a public member: `EasyEvent<int64_t> HPChangeEvent`. Handlers run at once, in the
/// order they were registered; those that throw are logged and the rest still run.
template <class... Args>
class EasyEvent {
 public:
  /// The handler takes the arguments, or none at all.
  template <class F>
  IUnregister Register(F handler) {
    if constexpr (std::is_invocable_v<F&, Args...>)
      return event_.Add(std::move(handler));
    else
      return event_.Add([handler = std::move(handler)](Args...) mutable { handler(); });
  }
  void Trigger(Args... args) const { event_(std::forward<Args>(args)...); }
  bool HasHandlers() const { return event_.Count() > 0; }

 private:
  Engine::Event<Args...> event_;
};

}  // namespace Brook::Runtime
