#pragma once
#include <any>
#include <map>
#include <string>

#include "engine/core/Component.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Brook::Runtime {

struct OnFocusEvent {
  using Bus = GlobalBus;
  bool HasFocus;
};
struct OnPauseEvent {
  using Bus = GlobalBus;
  bool IsPaused;
};
struct OnQuitEvent {
  using Bus = GlobalBus;
};
// For hosts that show and hide the game; the desktop does neither.
struct OnShowEvent {
  using Bus = GlobalBus;
  std::map<std::string, std::any> ParamMap;
};
struct OnHideEvent {
  using Bus = GlobalBus;
};

/// Passes the application's notices on to `TypeEventSystem::Global`.
class LifeCycleEventTrigger : public Engine::Component {
 public:
  /// To be called once, before the first scene.
  static void AutoInit();

  void OnApplicationFocus(bool hasFocus) override;
  void OnApplicationPause(bool isPaused) override;
  void OnApplicationQuit() override;
};

}  // namespace Brook::Runtime
