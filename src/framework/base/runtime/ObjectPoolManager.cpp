/*
 * Hands out copies of template objects and takes them back, with one pool for each template.
 * `Spawn` finds or creates the pool through `GetPool`; `Recycle` is given only the copy and asks
 * the pools one by one.
 */
#include "framework/base/runtime/ObjectPoolManager.h"

namespace Kestrel::ObjectPool {

ObjectPool<Engine::SceneObject>& ObjectPoolManager::GetPool(SceneObject& original, CreateFunc createFunc) {
  for (const TemplatePool& entry : templates_)
    if (entry.original == &original) return *entry.pool;

  // Removes the pools of templates that no longer exist.
  std::erase_if(templates_, [](TemplatePool& entry) {
    if (entry.original) return false;
    // Dropping the pool alone would leave its root and free copies in the scene.
    entry.pool->Clear();
    return true;
  });
  if (!createFunc) createFunc = [&original] { return Engine::Ref(original.Clone()); };
  auto create = [createFunc = std::move(createFunc)] {
    auto made = createFunc();
    made->SetActive(false);  // what waits in a pool neither shows nor runs
    return made;
  };
  auto pool = std::make_unique<ObjectPool<SceneObject>>(create, &Object(), original.name);
  return *templates_.emplace_back(original, std::move(pool)).pool;
}

Engine::SceneObject& ObjectPoolManager::Spawn(SceneObject& original, Engine::Vector3 position,
                                              Engine::Quaternion rotation, SceneObject* parent) {
  SceneObject& object = GetPool(original).Spawn();
  object.SetParent(parent);
  object.SetPosition(position);
  object.SetRotation(rotation);
  // Comes last, so that the copy does not show or run at its former place.
  object.SetActive(true);
  return object;
}

void ObjectPoolManager::Recycle(SceneObject& object) {
  object.SetActive(false);
  for (size_t i = 0; i < templates_.size(); ++i) {
    auto& pool = *templates_[i].pool;
    if (!pool.Contains(object)) continue;
    // Each return moves its pool one place forward, for instance from index 3 to 2. Only the
    // entries are swapped, so `pool` still refers to the same pool.
    if (i > 0) std::swap(templates_[i], templates_[i - 1]);  // so that busy ones are found early
    return pool.Recycle(object);
  }
  Engine::Log::Warning("No pool contains the object: {}", object.name);
}

int ObjectPoolManager::UsedCount(const SceneObject& original) const {
  // A template without a pool counts as 0; asking does not create one.
  auto entry = std::ranges::find_if(templates_, [&](const TemplatePool& pool) { return pool.original == &original; });
  return entry == templates_.end() ? 0 : entry->pool->UsedCount();
}

void ObjectPoolManager::RemovePool(SceneObject& original) {
  std::erase_if(templates_, [&](TemplatePool& entry) {
    if (entry.original != &original) return false;
    entry.pool->Clear();
    return true;
  });
}

}  // namespace Kestrel::ObjectPool
