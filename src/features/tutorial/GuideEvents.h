#pragma once

namespace App::Runtime::Modules {

/// While `IsOpen` is set, the player can't tap anything, because something is about to appear.
struct SwitchViewInteractMaskEvent {
  bool IsOpen = false;
};

/// The player has tapped somewhere else than where the guide task pointed.
struct StopGuideTaskEvent {};

}  // namespace App::Runtime::Modules
