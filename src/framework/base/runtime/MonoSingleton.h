#pragma once
#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"

namespace Brook::Runtime {

/// A manager that needs the callbacks of a component and stays while scenes change:
///
///   class AudioManager : public MonoSingleton<AudioManager> { … };
///   AudioManager::Instance().PlayBGM("MusicLobby").Forget();
///
/// The first `Instance` takes the active one of the loaded scenes, or makes a lasting object of the class's name. It
/// ends with its object.
template <class T>
class MonoSingleton : public Engine::Component {
 public:
  static T& Instance();
  /// Whether there is one, without making it.
  static bool HasInstance() { return static_cast<bool>(instance_); }

  /// Once, before the first `Instance` answers.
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
  if (instance_ != found) {  // its own creation may have asked for it already
    instance_ = found;
    found->OnSingletonInit();
  }
  return *found;
}

}  // namespace Brook::Runtime
