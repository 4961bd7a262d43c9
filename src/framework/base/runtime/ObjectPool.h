#pragma once
#include <deque>
#include <memory>
#include <unordered_map>

#include "engine/core/ComponentType.h"
#include "framework/base/architecture/IUnregister.h"
#include "framework/base/utils/MonoTracker.h"

namespace Kestrel::ObjectPool {

class IObjectPool {
 public:
  virtual ~IObjectPool() = default;
  virtual int TotalCount() const = 0;
  virtual int UsedCount() const = 0;
};

/// Sits on the root of a pool of scene objects and refers to the pool.
class ObjectPoolTracer : public Engine::Component {
 public:
  void SetPool(IObjectPool* pool) { pool_ = pool; }
  IObjectPool* Pool() const { return pool_; }

 private:
  IObjectPool* pool_ = nullptr;
};

/// Keeps objects for reuse; the one that was returned first is given out first. Their tweens, timers and tasks end in
/// between, but they are not reset.
///
/// Scene objects and components belong to the scene tree: those that are destroyed leave the pool by themselves, and
/// the pool of scene objects has a root of its own where the free ones wait. Other objects belong to the pool and live
/// as long as it does.
template <class T>
class ObjectPool : public IObjectPool {
 public:
  static constexpr bool InScene = std::is_base_of_v<Engine::Tracked, T>;
  /// What a create function returns.
  using Object = std::conditional_t<InScene, Engine::Ref<T>, std::unique_ptr<T>>;
  using CreateFunc = std::function<Object()>;

  /// `capacity` objects are made at once.
  explicit ObjectPool(CreateFunc createFunc, Engine::SceneObject* parent = nullptr, std::string_view typeName = {},
                      int capacity = 0)
      : createFunc_(std::move(createFunc)) {
    if constexpr (std::is_same_v<T, Engine::SceneObject>) {
      self_ = Engine::SceneObject::Create("[Pool] " + std::string(typeName), parent);
      self_->Add<ObjectPoolTracer>().SetPool(this);
    }
    WarmPool(capacity);
  }
  ObjectPool(const ObjectPool&) = delete;
  ObjectPool& operator=(const ObjectPool&) = delete;

  int TotalCount() const override { return static_cast<int>(objects_.size()); }
  int UsedCount() const override { return static_cast<int>(objects_.size() - inactiveQueue_.size()); }
  bool Contains(const T& item) const { return objects_.contains(&item); }
  /// Where free scene objects wait, or null.
  Engine::SceneObject* Self() const { return self_.Get(); }

  /// Creates objects until the pool has `capacity` of them, including those in use.
  void WarmPool(int capacity) {
    for (int missing = capacity - TotalCount(); missing > 0; --missing) inactiveQueue_.push_back(&CreateContainer());
  }

  T& Spawn() {
    T* item = nullptr;
    while (!item && !inactiveQueue_.empty()) {
      T* first = inactiveQueue_.front();
      inactiveQueue_.pop_front();
      if (!IsDoomed(*first)) item = first;
    }
    if (!item) item = &CreateContainer();
    objects_.at(item).used = true;
    return *item;
  }

  virtual void Recycle(T& item) {
    auto container = objects_.find(&item);
    if (container == objects_.end()) return Warn("This object pool does not contain the item provided: ", item);
    if (!container->second.used) return Warn("This object is in its pool already: ", item);
    container->second.used = false;
    inactiveQueue_.push_back(&item);
    if constexpr (InScene) ObjectOf(item)->EndLife();
    if (self_) ObjectOf(item)->SetParent(self_.Get());
  }

  /// Destroys the free objects and the root. Scene objects in use no longer belong to the pool then.
  void Clear() {
    if (self_) self_->Destroy();
    if constexpr (InScene)
      objects_.clear();
    else
      for (T* item : inactiveQueue_) objects_.erase(item);
    inactiveQueue_.clear();
  }

 protected:
  /// Creates an object that is neither free nor in use yet.
  virtual T& CreateContainer() {
    Object made = createFunc_();
    T& item = *made;
    Container& container = objects_[&item];
    container.object = std::move(made);
    if constexpr (InScene) {
      Engine::SceneObject* object = ObjectOf(item);
      if (self_) object->SetParent(self_.Get());
      container.tracking = object->Add<Kestrel::Utils::Tracker::MonoTracker>().OnDestroyed.Add(
          [this, gone = &item](auto&) { Forget(gone); });
    }
    return item;
  }

 private:
  struct Container {
    Object object;
    bool used = false;
    Engine::ScopedSubscription tracking;
  };

  static Engine::SceneObject* ObjectOf(T& item) {
    if constexpr (std::is_same_v<T, Engine::SceneObject>)
      return &item;
    else if constexpr (InScene)
      return &item.Object();
    else
      return nullptr;
  }
  static bool IsDoomed(T& item) {
    Engine::SceneObject* object = ObjectOf(item);
    return object && object->IsDoomed();
  }
  static void Warn(std::string_view problem, T& item) {
    Engine::SceneObject* object = ObjectOf(item);
    Engine::Log::Warning("{}{}", problem, object ? object->name : Engine::ShortTypeName(typeid(T)));
  }
  void Forget(T* item) {
    std::erase(inactiveQueue_, item);
    objects_.erase(item);
  }

  CreateFunc createFunc_;
  std::unordered_map<const T*, Container> objects_;
  std::deque<T*> inactiveQueue_;
  Engine::Ref<Engine::SceneObject> self_;
};

}  // namespace Kestrel::ObjectPool
