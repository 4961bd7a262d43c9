#pragma once
#include <functional>

namespace Kestrel::Core::Types {

/// Calls back once. A call that throws does not count.
template <class... Args>
class SingleAction {
 public:
  explicit SingleAction(std::function<void(Args...)> action) : action_(std::move(action)) {}
  void Invoke(Args... args) {
    if (invoked_) return;
    action_(args...);
    invoked_ = true;
  }

 private:
  std::function<void(Args...)> action_;
  bool invoked_ = false;
};

}  // namespace Kestrel::Core::Types
