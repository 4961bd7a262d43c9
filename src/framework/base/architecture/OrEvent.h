#pragma once
#include "framework/base/architecture/EasyEvent.h"

namespace Brook::Runtime {

/// Fires when any of its sources does: `OrEvent changed(levelChanged, starChanged);`
class OrEvent {
 public:
  template <class... Events>
  explicit OrEvent(Events&... sources) {
    (Or(sources), ...);
  }
  template <class Event>
  OrEvent& Or(Event& source) {
    source.Register([this] { event_.Trigger(); }).AddToUnregisterList(sources_);
    return *this;
  }
  template <class F>
  IUnregister Register(F handler) {
    return event_.Register(std::move(handler));
  }

 private:
  EasyEvent<> event_;
  UnregisterList sources_;
};

}  // namespace Brook::Runtime
