/*
 * Turns the application's focus, pause and quit callbacks into events on the global bus, so that
 * listeners there need not be components.
 */
#include "framework/base/runtime/LifeCycleEventTrigger.h"

#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Brook::Runtime {

void LifeCycleEventTrigger::AutoInit() {
  auto& object = Engine::SceneObject::Create("LifeCycleEventTrigger");
  object.Add<LifeCycleEventTrigger>();
  // Otherwise the object would go with its scene, and no more events would be sent.
  Engine::Scenes::Current().KeepOnLoad(object);
}

void LifeCycleEventTrigger::OnApplicationFocus(bool hasFocus) {
  TypeEventSystem::Global().Send(OnFocusEvent{hasFocus});
}
void LifeCycleEventTrigger::OnApplicationPause(bool isPaused) {
  TypeEventSystem::Global().Send(OnPauseEvent{isPaused});
}
void LifeCycleEventTrigger::OnApplicationQuit() { TypeEventSystem::Global().Send(OnQuitEvent()); }

}  // namespace Brook::Runtime
