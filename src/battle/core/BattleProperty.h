#pragma once
#include "engine/base/Event.h"

namespace Game::Runtime::System::Battle {

/// A value that tells its listeners when it changes, and whose it is.
template <class T, class Owner>
class BattleProperty {
 public:
  using Listener = std::function<void(const T& value, Owner& owner)>;

  BattleProperty(T value, Owner& owner) : value_(std::move(value)), owner_(owner) {}

  const T& Value() const { return value_; }
  void SetValue(T value) {
    if (value == value_) return;
    value_ = value;
    changed_(value, owner_);  // the same for all, even if one of them sets another value
  }
  void SetValueWithoutEvent(T value) { value_ = std::move(value); }

  Engine::Subscription Register(Listener listener) { return changed_.Add(std::move(listener)); }
  /// Also calls the listener at once.
  Engine::Subscription RegisterWithInitValue(Listener listener) {
    listener(value_, owner_);
    return Register(std::move(listener));
  }
  /// Drops all listeners.
  void Clear() { changed_.Clear(); }

 private:
  T value_;
  Owner& owner_;
  Engine::Event<const T&, Owner&> changed_;
};

}  // namespace Game::Runtime::System::Battle
