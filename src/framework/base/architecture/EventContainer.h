#pragma once
#include <memory>
#include <unordered_map>

#include "engine/core/ComponentType.h"
#include "engine/core/Loop.h"
#include "framework/base/architecture/TypeId.h"

namespace Brook::Runtime {

/// One event of each class, such as `struct LoginFailed : EasyEvent<std::string> {}`.
class EventContainer {
 public:
  /// The one that everybody shares. It lives as long as the loop.
  static EventContainer& Global() { return Engine::Loop::Current().Service<EventContainer>(); }

  /// Throws `ArgumentError` when there is one already.
  template <class Event>
  Event& AddEvent() {
    if (GetEvent<Event>())
      throw Engine::ArgumentError("There is an event of this class already: " + Engine::ShortTypeName(typeid(Event)));
    return GetOrAddEvent<Event>();
  }
  /// Null when there is none.
  template <class Event>
  Event* GetEvent() const {
    auto event = events_.find(Detail::TypeId<Event>());
    return event == events_.end() ? nullptr : static_cast<Event*>(event->second.get());
  }
  template <class Event>
  Event& GetOrAddEvent() {
    auto& event = events_[Detail::TypeId<Event>()];
    if (!event) event = std::make_shared<Event>();
    return *static_cast<Event*>(event.get());
  }

 private:
  std::unordered_map<size_t, std::shared_ptr<void>> events_;
};

}  // namespace Brook::Runtime
