#pragma once
#include "engine/base/Event.h"
#include "game/core/attributes/AllAttrsCtrl.h"

namespace Game::Runtime::System::Battle {

class BattleSceneObject;

/// What heroes, commander and wall share.
struct HeroGlobalAttrCtrl {
  /// Goes to every enemy that comes from now on.
  App::Runtime::AllAttrsCtrl EmenyAttrCtrl;
  int MonkBallCount = 1;
  int CurseExtraImpactID = -1;  // added to curses; below 1: none
  float MissileAddHurtPer = 1;  // factor
  float LaserDamageAddHZ = 0;   // beams hit 1 + this many times as often
  Engine::Event<BattleSceneObject&> GhostDisappearEvent;

  /// Call before each battle.
  void Reset();
};

}  // namespace Game::Runtime::System::Battle
