#pragma once
#include <memory>
#include <mutex>
#include <type_traits>

namespace Brook::Runtime {

/// One plain object of a class, created at first use by whichever thread comes first. The class keeps its constructor
/// private and makes this a friend:
///
///   class Names : public Singleton<Names> {
///     friend class Singleton;
///     Names() = default;
///   };
template <class T>
class Singleton {
 public:
  static T& Instance() {
    static_assert(!std::is_default_constructible_v<T>, "a singleton has no public constructor");
    std::lock_guard guard(lock_);
    if (!instance_) {
      instance_.reset(new T);
      try {
        instance_->OnSingletonInit();
      } catch (...) {
        instance_.reset();  // the next call tries again
        throw;
      }
    }
    return *instance_;
  }
  /// The next `Instance` makes a new one.
  static void Dispose() {
    std::lock_guard guard(lock_);
    instance_.reset();
  }
  virtual ~Singleton() = default;
  virtual void OnSingletonInit() {}

 private:
  static inline std::unique_ptr<T> instance_;
  static inline std::recursive_mutex lock_;
};

}  // namespace Brook::Runtime
