#pragma once
#include "battle/core/Battle.h"

namespace Game::Runtime::System::Battle {

/// Each field has its music, and so has every boss for as long as he lives.
class BattleMusic {
 public:
  void OnEnter(const Battle& battle);
  /// Called in each frame of the battle; looks for a boss once a second.
  void Update(const Battle& battle);

 private:
  static void Play(const std::string& name);
  std::string before_;  // the boss came
  bool boss_ = false;
  int64_t second_ = 0;
};

}  // namespace Game::Runtime::System::Battle
