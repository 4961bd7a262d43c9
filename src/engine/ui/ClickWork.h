#pragma once
#include <cstdint>

#include "engine/core/Loop.h"

namespace Engine {

/// What clicks may have to wait for, such as the requests of the game. Who carries it out counts, in one order for
/// both: what has been started and what has ended. A button takes no further click until the work that its last one
/// started has ended, so that nothing is bought or claimed twice.
struct ClickWork {
  int64_t started = 0, ended = 0;

  static ClickWork& Current() { return Loop::Current().Service<ClickWork>(); }
};

}  // namespace Engine
