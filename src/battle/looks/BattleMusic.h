#pragma once
#include "battle/core/Battle.h"

namespace Game::Runtime::System::Battle {

/// Each field has its music, and so has every boss for as long as he lives.
class BattleMusic {
 public:
  void OnEnter(const Battle& battle);
  /// Once a frame of the battle.
  void Update(const Battle& battle);

 private:
  static void Play(const std::string& name);
  std::string before_;  // the boss came
  bool boss_ = false;
};

}  // namespace Game::Runtime::System::Battle
