#pragma once
#include "framework/base/architecture/TypeId.h"
#include "framework/base/runtime/MonoSingleton.h"
#include "framework/base/runtime/ObjectPool.h"

namespace Kestrel::ObjectPool {

/// The pools of the game: scene objects by the template they are copied from, other objects by their type.
///
///   auto& pools = ObjectPoolManager::Instance();
///   pools.WarmPool(bullet, 20);
///   SceneObject& shot = pools.Spawn(bullet, muzzle.Position());
///   pools.Recycle(shot);
class ObjectPoolManager : public Brook::Runtime::MonoSingleton<ObjectPoolManager> {
 public:
  using SceneObject = Engine::SceneObject;
  using CreateFunc = ObjectPool<SceneObject>::CreateFunc;

  /// Provides `size` objects, including those in use. The create function only counts for a new pool; without one the
  /// template is copied.
  void WarmPool(SceneObject& original, int size, CreateFunc createFunc = {}) {
    GetPool(original, std::move(createFunc)).WarmPool(size);
  }
  /// An active copy at a position in the world. Without `parent`, it stays when the scene changes.
  SceneObject& Spawn(SceneObject& original, Engine::Vector3 position, Engine::Quaternion rotation,
                     SceneObject* parent = nullptr);
  SceneObject& Spawn(SceneObject& original, Engine::Vector3 position, SceneObject* parent = nullptr) {
    return Spawn(original, position, {}, parent);
  }
  SceneObject& Spawn(SceneObject& original, SceneObject* parent = nullptr) { return Spawn(original, {}, {}, parent); }
  /// Hides the object until its pool gives it out again.
  void Recycle(SceneObject& object);
  /// How many copies of a template are in use.
  int UsedCount(const SceneObject& original) const;
  /// Destroys the free copies; those in use stay with whoever has them.
  void RemovePool(SceneObject& original);

  // Plain objects keep their state in the pool: set all of it after `Spawn`. The create function only counts for a new
  // pool, which makes one object at once.
  template <class T>
  ObjectPool<T>& GetPool(typename ObjectPool<T>::CreateFunc createFunc = [] { return std::make_unique<T>(); }) {
    auto& pool = plain_[Brook::Runtime::Detail::TypeId<T>()];
    if (!pool)
      pool = std::make_unique<ObjectPool<T>>(std::move(createFunc), &Object(), Engine::ShortTypeName(typeid(T)), 1);
    return static_cast<ObjectPool<T>&>(*pool);
  }
  template <class T, class... Create>
  T& Spawn(Create... createFunc) {
    return GetPool<T>(std::move(createFunc)...).Spawn();
  }
  template <class T>
  void Recycle(T& object) {
    if (plain_.contains(Brook::Runtime::Detail::TypeId<T>()))
      GetPool<T>().Recycle(object);
    else
      Engine::Log::Warning("No pool contains the object: {}", Engine::ShortTypeName(typeid(T)));
  }
  /// Those in use can still be used, but not be returned.
  template <class T>
  void RemovePool() {
    auto pool = plain_.extract(Brook::Runtime::Detail::TypeId<T>());
    if (!pool || !pool.mapped()) return;
    static_cast<ObjectPool<T>&>(*pool.mapped()).Clear();
    if (pool.mapped()->UsedCount() > 0) removed_.push_back(std::move(pool.mapped()));
  }

 private:
  struct TemplatePool {
    Engine::Ref<SceneObject> original;
    std::unique_ptr<ObjectPool<SceneObject>> pool;
  };
  ObjectPool<SceneObject>& GetPool(SceneObject& original, CreateFunc createFunc = {});

  std::vector<TemplatePool> templates_;
  std::unordered_map<size_t, std::unique_ptr<IObjectPool>> plain_;
  std::vector<std::unique_ptr<IObjectPool>> removed_;  // they own what is still in use
};

}  // namespace Kestrel::ObjectPool
