#pragma once
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/Log.h"

namespace Engine {

/// A token whose `End` ends a registration; just dropping it does not. Cheap to copy; ending twice is harmless.
class Subscription {
 public:
  Subscription() = default;
  explicit Subscription(std::function<void()> end);

  void End();
  explicit operator bool() const { return end_ && *end_; }
  bool operator==(const Subscription&) const = default;  // whether both end the same registration

 private:
  std::shared_ptr<std::function<void()>> end_;
};

/// Ends its registration when it goes out of scope.
class ScopedSubscription {
 public:
  ScopedSubscription() = default;
  ScopedSubscription(Subscription token) : token_(std::move(token)) {}  // NOLINT
  ScopedSubscription(ScopedSubscription&& other) noexcept : token_(std::exchange(other.token_, {})) {}
  ScopedSubscription& operator=(ScopedSubscription&& other) noexcept {
    if (this != &other) {
      token_.End();
      token_ = std::exchange(other.token_, {});
    }
    return *this;
  }
  ~ScopedSubscription() { token_.End(); }
  void End() { token_.End(); }

 private:
  Subscription token_;
};

namespace Detail {

/// The part of `Event` that does not depend on its arguments, so that the many files that use it compile fast.
class EventCore {
 public:
  void Clear();
  size_t Count() const;

 protected:
  struct Entry {
    bool live = true;
  };
  using Entries = std::vector<std::shared_ptr<Entry>>;
  struct List {
    std::shared_ptr<Entries> entries = std::make_shared<Entries>();

    /// The entries to add to or remove from: a copy if a call is iterating over them.
    Entries& Changing();
  };
  Subscription AddEntry(std::shared_ptr<Entry> entry);
  static void LogException();

  std::shared_ptr<List> list_;
};

}  // namespace Detail

/// Handlers called in the order they were added. Handlers added during a call wait for the next one, removed ones are
/// skipped. A handler that throws is logged and the rest still run.
template <class... Args>
class Event : public Detail::EventCore {
 public:
  using Handler = std::function<void(Args...)>;

  Subscription Add(Handler handler) {
    auto entry = std::make_shared<HandlerEntry>();
    entry->handler = std::move(handler);
    return AddEntry(std::move(entry));
  }

  void operator()(Args... args) const {
    if (!list_ || list_->entries->empty()) return;
    auto walked = list_->entries;  // held, so that changes go to a copy
    for (const auto& entry : *walked) {
      if (!entry->live) continue;
      try {
        static_cast<const HandlerEntry&>(*entry).handler(args...);
      } catch (...) {
        LogException();
      }
    }
  }

 private:
  struct HandlerEntry : Entry {
    Handler handler;
  };
};

}  // namespace Engine
