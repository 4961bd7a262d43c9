#pragma once
#include <functional>
#include <memory>
#include <vector>

namespace App::Runtime {

/// Keeps objects for the next use; the one that came back last is given out first.
template <class T>
class Pool {
 public:
  using Action = std::function<void(T&)>;
  explicit Pool(Action actionOnGet = {}, Action actionOnRecycle = {})
      : actionOnGet_(std::move(actionOnGet)), actionOnRecycle_(std::move(actionOnRecycle)) {}

  std::unique_ptr<T> Get() {
    std::unique_ptr<T> element;
    if (idle_.empty()) {
      element = std::make_unique<T>();
      ++count_;
    } else {
      element = std::move(idle_.back());
      idle_.pop_back();
    }
    if (actionOnGet_) actionOnGet_(*element);
    return element;
  }
  void Recycle(std::unique_ptr<T> element) {
    if (!element) return;
    if (actionOnRecycle_) actionOnRecycle_(*element);
    idle_.push_back(std::move(element));
  }
  /// Objects in use stay with their holders, but are no longer counted.
  void Clear() {
    idle_.clear();
    count_ = 0;
  }

  int Count() const { return count_; }  // objects made so far
  int InactiveCount() const { return static_cast<int>(idle_.size()); }
  int ActiveCount() const { return count_ - InactiveCount(); }

 private:
  Action actionOnGet_, actionOnRecycle_;
  std::vector<std::unique_ptr<T>> idle_;
  int count_ = 0;
};

/// Empty lists that keep their capacity, one pool for each type of element.
template <class T>
struct ListPool {
  using List = std::unique_ptr<std::vector<T>>;
  static List Get() { return Shared().Get(); }
  static void Recycle(List list) { Shared().Recycle(std::move(list)); }

 private:
  static Pool<std::vector<T>>& Shared() {
    static Pool<std::vector<T>> pool({}, [](std::vector<T>& list) { list.clear(); });
    return pool;
  }
};

}  // namespace App::Runtime
