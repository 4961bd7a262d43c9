#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Loop.h"
#include "engine/core/SceneObject.h"

namespace Engine {

/// A set of root objects that are loaded and unloaded together.
class Scene {
 public:
  explicit Scene(std::string name) : name(std::move(name)) {}
  const std::string name;
  const std::vector<SceneObject*>& Roots() const { return roots_; }

 private:
  friend class SceneObject;
  friend class Scenes;
  std::vector<SceneObject*> roots_;
};

/// The scene tree of the running loop, and the callbacks of its components.
class Scenes {
 public:
  Scenes();
  ~Scenes();
  static Scenes& Current();

  /// Where new root objects go.
  Scene& Active() const { return *active_; }
  void SetActive(Scene& scene) { active_ = &scene; }
  Scene* Find(std::string_view name) const;
  /// A new empty scene next to the others.
  Scene& Add(std::string_view name);
  /// A new scene in place of all others; objects marked as lasting stay.
  Scene& Replace(std::string_view name);
  /// Its objects are destroyed at the end of the frame.
  void Unload(Scene& scene);
  /// The scene whose objects survive `Replace`.
  Scene& Lasting() const { return *scenes_.front(); }
  /// Moves a root object to the lasting scene.
  void KeepOnLoad(SceneObject& root);

  const std::vector<std::unique_ptr<Scene>>& All() const { return scenes_; }

  /// Whether anything will be destroyed at the end of this frame.
  bool IsAnyDoomed() const { return !doomedObjects_.empty() || !doomedComponents_.empty(); }
  /// Fills a list with the watched objects that have been moved since the last call; the objects below them moved
  /// along.
  void TakeMoved(std::vector<SceneObject*>& moved);

  /// The first active object of that name, over all scenes.
  SceneObject* FindObject(std::string_view name) const;
  /// The first active component of a type, over all scenes.
  template <class T>
  T* FindComponent() const {
    for (const auto& scene : scenes_)
      for (SceneObject* root : scene->Roots())
        if (T* found = root->GetBelow<T>()) return found;
    return nullptr;
  }

 private:
  friend class SceneObject;
  friend class Component;
  friend void Destroy(Component*);

  /// Components in the order they were switched on; entries may come and go during a walk.
  struct CallList {
    size_t number;  // index into a component's `places_`
    std::vector<Component*> entries;
    bool holes = false;
    void Add(Component& component);
    void Remove(Component& component);
    template <class F>
    void Walk(F&& call);
  };
  void SetRunning(Component& component, bool running);
  void UpdateAll();
  void DestroyDoomed();
  void DestroyDoomedComponents();
  void DestroyDoomedObjects();
  /// Notifies those who wait for tasks that have ended with their owner.
  void TellEnded();

  std::vector<std::unique_ptr<Scene>> scenes_;
  Scene* active_ = nullptr;
  std::vector<Ref<Component>> starting_;
  CallList updates_{0}, lateUpdates_{1}, fixedUpdates_{2};
  std::vector<Ref<SceneObject>> doomedObjects_;
  std::vector<Ref<Component>> doomedComponents_;
  std::vector<SceneObject*> moved_;
  std::vector<Scene*> unloading_;
  std::vector<std::shared_ptr<Detail::TaskState>> endedTasks_;
};

}  // namespace Engine
