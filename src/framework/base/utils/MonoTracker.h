#pragma once
#include <any>

#include "engine/base/Event.h"
#include "engine/core/Component.h"
#include "engine/core/Loop.h"

namespace Kestrel::Utils::Tracker {

/// Reports when its object is destroyed, even one that was never active: pools and the resource manager rely on it.
/// The resource manager notes in `Key` what the object was made from.
class MonoTracker : public Engine::Component {
 public:
  ~MonoTracker() override {
    if (Engine::Loop::Exists() && !Engine::Loop::Current().IsQuitting()) Tell();
  }
  void OnDestroy() override { Tell(); }

  Engine::Event<MonoTracker&> OnDestroyed;
  std::any Key;

 private:
  void Tell() {
    if (!std::exchange(told_, true)) OnDestroyed(*this);
  }
  bool told_ = false;
};

}  // namespace Kestrel::Utils::Tracker
