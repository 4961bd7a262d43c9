#pragma once
#include <cstdint>
#include <string>

#include "battle/core/Handle.h"

namespace Game::Runtime::System::Battle {

/// One hit, from its raw damage to its result. Its listeners may cause further hits, with records of their own, and
/// these may kill anybody in this one: so check the handles.
struct DealDamageData {
  Handle<BattleSceneObject> Attacker;  // the role, shot, field or beam
  RoleHandle AttackerRole;             // whose attack it is
  RoleHandle Behiter;
  int64_t Damage = 0;  // negative: heals
  bool IsCrit = false;
  float CritAdd = 1;
  // What it looks like. Listeners may change this, as well as the damage.
  std::string HitEffectName;
  bool HitEffectIsFollow = false, HitEffectIsSingleton = false;
};

}  // namespace Game::Runtime::System::Battle
