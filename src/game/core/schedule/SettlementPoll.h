#pragma once
#include <functional>

#include "engine/core/Timer.h"
#include "game/core/OneAtATime.h"

namespace App::Runtime::Modules {

/// Asks the server for a settlement as soon as it is due: never twice at a time, and once a minute at most.
class SettlementPoll {
 public:
  ~SettlementPoll() { timer_.Cancel(); }
  /// `due` returns the Unix time of the next one, or 0 while it is unknown. `ask` completes with the answer.
  void Start(std::function<int64_t()> due, std::function<Engine::Task<>()> ask);
  void Stop() { timer_.Cancel(); }

 private:
  Engine::Timer timer_;
  int wait_ = 0;  // seconds until it may ask again
  OneAtATime asking_;
};

}  // namespace App::Runtime::Modules
