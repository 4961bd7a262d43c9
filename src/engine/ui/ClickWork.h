#pragma once
#include <cstdint>

#include "engine/core/Loop.h"

namespace Engine {

/// Counts the work that clicks start, such as the requests of the game, and how much of it has ended, in the order in
/// which it was started. Whoever carries it out keeps count. A button takes no further click until the work that its
/// last one started has ended, so that nothing is bought or claimed twice.
struct ClickWork {
  int64_t started = 0, ended = 0;

  static ClickWork& Current() { return Loop::Current().Service<ClickWork>(); }
};

}  // namespace Engine
