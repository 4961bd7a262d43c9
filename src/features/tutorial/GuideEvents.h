#pragma once

namespace App::Runtime::Modules {

/// While it is open the player can tap nothing: something is about to appear.
struct SwitchViewInteractMaskEvent {
  bool IsOpen = false;
};

}  // namespace App::Runtime::Modules
