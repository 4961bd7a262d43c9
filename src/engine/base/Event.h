#pragma once
#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/base/Log.h"

namespace Engine {

/// Ends a registration: when called, or never if the token is just dropped. Cheap to copy; ending twice is harmless.
class Subscription {
 public:
  Subscription() = default;
  explicit Subscription(std::function<void()> end) : end_(std::make_shared<std::function<void()>>(std::move(end))) {}

  void End() {
    if (!end_) return;
    auto end = std::exchange(*end_, nullptr);
    end_ = nullptr;
    if (end) end();
  }
  explicit operator bool() const { return end_ && *end_; }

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

/// Handlers called in the order they were added. A call walks the list of its start: handlers added meanwhile wait for
/// the next call, removed ones are skipped. A handler that throws is logged and the rest still run.
template <class... Args>
class Event {
 public:
  using Handler = std::function<void(Args...)>;

  Subscription Add(Handler handler) {
    auto entry = std::make_shared<Entry>(Entry{std::move(handler), true});
    if (!list_) list_ = std::make_shared<List>();
    list_->Changing().push_back(entry);
    return Subscription([entry, list = std::weak_ptr(list_)] {
      entry->live = false;
      if (auto all = list.lock()) std::erase(all->Changing(), entry);
    });
  }

  void operator()(Args... args) const {
    if (!list_ || list_->entries.empty()) return;
    auto keep = list_;
    Walk walk(*keep);
    for (auto& entry : keep->entries) {
      if (!entry->live) continue;
      try {
        entry->handler(args...);
      } catch (...) {
        Log::CurrentException("event handler");
      }
    }
  }

  void Clear() {
    if (!list_) return;
    for (auto& entry : list_->Changing()) entry->live = false;
    list_->Changing().clear();
  }
  size_t Count() const { return !list_ ? 0 : list_->pending ? list_->pending->size() : list_->entries.size(); }

 private:
  struct Entry {
    Handler handler;
    bool live;
  };
  using Entries = std::vector<std::shared_ptr<Entry>>;
  struct List {
    Entries entries;
    std::unique_ptr<Entries> pending;  // what `entries` becomes after the outermost call, if it changed
    int depth = 0;

    /// The entries to add to or remove from: a copy while a call walks the list.
    Entries& Changing() {
      if (depth == 0) return entries;
      if (!pending) pending = std::make_unique<Entries>(entries);
      return *pending;
    }
  };
  struct Walk {
    explicit Walk(List& list) : list(list) { ++list.depth; }
    ~Walk() {
      if (--list.depth == 0 && list.pending) list.entries = std::move(*std::exchange(list.pending, nullptr));
    }
    List& list;
  };

  std::shared_ptr<List> list_;
};

}  // namespace Engine
