#pragma once

namespace App::Runtime::Modules {

/// While it is open the player can tap nothing: something is about to appear.
struct SwitchViewInteractMaskEvent {
  bool IsOpen = false;
};

/// The player has tapped beside what the way to a guide task showed.
struct StopGuideTaskEvent {};

}  // namespace App::Runtime::Modules
