#pragma once
#include "framework/base/runtime/MonoSingleton.h"

namespace Brook::Runtime {

/// Found in the loaded scenes, or created at first use. The classes derived from it decide which one stays if there are
/// several.
template <class T>
class SceneSingleton : public Engine::Component {
 public:
  static T& Instance() {
    if (!instance_) instance_ = Engine::Scenes::Current().FindComponent<T>();
    if (!instance_) instance_ = &Engine::SceneObject::Create("").Add<T>();
    return *instance_;
  }

 protected:
  static inline Engine::Ref<T> instance_;
};

/// Scenes may each bring their own: the first one stays while scenes change, later ones remove their whole object.
template <class T>
class PersistentMonoSingleton : public SceneSingleton<T> {
 public:
  /// Whether it is the one that stays.
  bool isEnabled = false;

  void OnAwake() override {
    auto& instance = this->instance_;
    if (!instance) instance = static_cast<T*>(this);
    isEnabled = instance == static_cast<T*>(this);
    if (isEnabled)
      Engine::Scenes::Current().KeepOnLoad(this->Object());
    else
      this->Object().Destroy();
  }
};

/// The opposite: the newest one stays and removes the older ones, which are found until then. Those made at the same
/// time all stay.
template <class T>
class ReplaceableMonoSingleton : public SceneSingleton<T> {
 public:
  /// In seconds of game time.
  double InitializationTime() const { return initializationTime_; }

  void OnAwake() override {
    initializationTime_ = Engine::GetClock().time;
    auto& scenes = Engine::Scenes::Current();
    scenes.KeepOnLoad(this->Object());
    for (const auto& scene : scenes.All())
      for (Engine::SceneObject* root : scene->Roots())
        for (T* other : root->GetAllBelow<T>())
          if (other->InitializationTime() < initializationTime_) other->Object().Destroy();
    if (!this->instance_) this->instance_ = static_cast<T*>(this);
  }

 private:
  double initializationTime_ = 0;
};

}  // namespace Brook::Runtime
