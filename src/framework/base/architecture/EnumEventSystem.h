#pragma once
#include <any>
#include <unordered_map>

#include "framework/base/architecture/EasyEvent.h"

namespace Brook::Runtime {

/// Events by the number of an enumerator, with any arguments. Enumerations with the same numbers share their events.
class EnumEventSystem {
 public:
  static EnumEventSystem& Global();

  using Args = std::vector<std::any>;

  /// The handler takes the number and the arguments.
  template <class Enum, class F>
  IUnregister Register(Enum key, F handler) {
    return events_[static_cast<int>(key)].Register(std::move(handler));
  }
  template <class Enum>
  void Send(Enum key, const Args& args = {}) const {
    auto event = events_.find(static_cast<int>(key));
    if (event != events_.end()) event->second.Trigger(event->first, args);
  }
  /// Ends all handlers of the key.
  template <class Enum>
  void Unregister(Enum key) {
    events_.erase(static_cast<int>(key));
  }
  void UnregisterAll() { events_.clear(); }

 private:
  std::unordered_map<int, EasyEvent<int, const Args&>> events_;
};

}  // namespace Brook::Runtime
