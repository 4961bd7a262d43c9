#pragma once
#include "engine/core/Timer.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

/// Sends `ClockStruckEvent`: looks for the next moment in the calendar, asks the server about it, and tells the game.
class ClockSystem : public Brook::Runtime::AbstractSystem, public IClearData {
 public:
  /// Starts watching the calendar, until `ClearData`. Done automatically when a player enters.
  void Begin();
  void ClearData() override { next_ = 0; }

 protected:
  void OnInit() override;
  void OnDeinit() override { timer_.Cancel(); }

 private:
  void Ask();

  int64_t next_ = 0;  // 0 while nobody plays
  bool isAsking_ = false;
  Engine::Timer timer_;
};

}  // namespace App::Runtime::Modules
