#pragma once
#include "engine/core/Loop.h"

namespace Engine {

/// When the player tapped last, in seconds of real time since the start.
struct LastTap {
  double time = -1;

  static LastTap& Current() { return Loop::Current().Service<LastTap>(); }
};

}  // namespace Engine
