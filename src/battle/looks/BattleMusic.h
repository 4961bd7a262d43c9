#pragma once
#include "battle/core/Battle.h"

namespace Game::Runtime::System::Battle {

/// The music of a battle. It depends on the field, and is replaced while a boss is alive.
class BattleMusic {
 public:
  void OnEnter(const Battle& battle);
  /// Called in each frame of the battle; looks for a boss once a second.
  void Update(const Battle& battle);

 private:
  static void Play(const std::string& name);
  std::string before_;  // what played before the boss came
  bool boss_ = false;
  int64_t second_ = 0;
};

}  // namespace Game::Runtime::System::Battle
