#pragma once
#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"

namespace Brook::Runtime {

/// A manager that needs the callbacks of a component and stays while scenes change:
///
///   class AudioManager : public MonoSingleton<AudioManager> { … };
///   AudioManager::Instance().PlayBGM("MusicLobby").Forget();
///
/// The first `Instance` takes an active one from the loaded scenes, or creates one on a lasting object named after the
/// class. It ends with its object.
template <class T>
class MonoSingleton : public Engine::Component {
 public:
  static T& Instance();
  /// Whether there is one, without making it.
  static bool HasInstance() { return static_cast<bool>(instance_); }

  /// Called once, before the first `Instance` returns.
  virtual void OnSingletonInit() {}
  void Dispose() { Object().Destroy(); }

 private:
  static inline Engine::Ref<T> instance_;
};

template <class T>
T& MonoSingleton<T>::Instance() {
  if (T* present = instance_.Get()) return *present;
  T* found = Engine::Scenes::Current().FindComponent<T>();
  if (!found) {
    Engine::SceneObject& object = Engine::SceneObject::Create(Engine::TypeOf<T>().name);
    Engine::Scenes::Current().KeepOnLoad(object);
    found = &object.Add<T>();
  }
  if (instance_ != found) {  // its `OnAwake` may have asked for it already
    instance_ = found;
    found->OnSingletonInit();
  }
  return *found;
}

}  // namespace Brook::Runtime
