#pragma once
#include <cstdint>
#include <string>

#include "battle/core/Handle.h"

namespace Game::Runtime::System::Battle {

/// One hit, from its raw damage to its result. Hits made by its own listeners have records of their own, and may end
/// whoever takes part in this one: the next listener finds him gone.
struct DealDamageData {
  Handle<BattleSceneObject> Attacker;  // the role, shot, field or beam
  RoleHandle AttackerRole;             // whose it is
  RoleHandle Behiter;
  int64_t Damage = 0;  // below 0 it heals
  bool IsCrit = false;
  float CritAdd = 1;
  // What is seen of it. Listeners may change it, as they may the damage.
  std::string HitEffectName;
  bool HitEffectIsFollow = false, HitEffectIsSingleton = false;
};

}  // namespace Game::Runtime::System::Battle
