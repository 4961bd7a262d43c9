#pragma once
#include <memory>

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
    source.Register([this] { event_.Trigger(); }).AddToUnregisterList(*sources_);
    return *this;
  }
  /// Ending a registration also takes the event off its sources, so that the other handlers hear nothing more.
  template <class F>
  IUnregister Register(F handler) {
    return IUnregister([handle = event_.Register(std::move(handler)), sources = std::weak_ptr(sources_)]() mutable {
      handle.Unregister();
      if (auto all = sources.lock()) all->UnregisterAll();
    });
  }

 private:
  EasyEvent<> event_;
  std::shared_ptr<UnregisterList> sources_ = std::make_shared<UnregisterList>();
};

}  // namespace Brook::Runtime
