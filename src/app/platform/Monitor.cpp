/*
 * Translates the main loop's focus, pause and quit signals into events on the global bus.
 */
#include "app/platform/Monitor.h"

#include "engine/core/Loop.h"

namespace Kestrel::App::Events {

Monitor::Monitor() {
  // Captured by value below, because the callbacks run after this constructor has returned.
  auto send = [](const auto& event) { Brook::Runtime::TypeEventSystem::Global().Send(event); };
  Engine::Loop& loop = Engine::Loop::Current();
  focus_ = loop.focusChanged.Add([=](bool has) { has ? send(ApplicationFocusEvent{}) : send(ApplicationBlurEvent{}); });
  pause_ = loop.pauseChanged.Add([=](bool is) { is ? send(EnterBackgroundEvent{}) : send(EnterForegroundEvent{}); });
  quit_ = loop.quitting.Add([=] { send(ApplicationQuitEvent{}); });
}

}  // namespace Kestrel::App::Events
