#pragma once
#include "framework/base/runtime/MonoSingleton.h"

namespace Brook::Runtime {

/// Scenes may each bring their own: the first one stays while scenes change, later ones remove their whole object.
template <class T>
class PersistentMonoSingleton : public Engine::Component {
 public:
  static T& Instance() {
    if (!instance_) instance_ = Engine::Scenes::Current().FindComponent<T>();
    if (!instance_) instance_ = &Engine::SceneObject::Create("").Add<T>();
    return *instance_;
  }
  void OnAwake() override {
    if (!instance_) instance_ = static_cast<T*>(this);
    if (instance_ == static_cast<T*>(this))
      Engine::Scenes::Current().KeepOnLoad(Object());
    else
      Object().Destroy();
  }

 private:
  static inline Engine::Ref<T> instance_;
};

/// The other way round: the newest one stays and removes the older ones.
template <class T>
class ReplaceableMonoSingleton : public Engine::Component {
 public:
  static T& Instance() {
    if (!instance_) instance_ = Engine::Scenes::Current().FindComponent<T>();
    if (!instance_) instance_ = &Engine::SceneObject::Create("").Add<T>();
    return *instance_;
  }
  void OnAwake() override {
    Engine::Scenes::Current().KeepOnLoad(Object());
    if (instance_) instance_->Object().Destroy();
    instance_ = static_cast<T*>(this);
  }

 private:
  static inline Engine::Ref<T> instance_;
};

}  // namespace Brook::Runtime
