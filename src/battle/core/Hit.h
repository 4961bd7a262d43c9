#pragma once
#include <cstdint>
#include <string>

namespace Game::Runtime::System::Battle {

class BattleSceneObject;
class BattleRole;

/// One hit, from its raw damage to its result. It lives for the call only: hits made by its own listeners have records
/// of their own.
struct DealDamageData {
  BattleSceneObject* Attacker = nullptr;  // the role, shot, field or beam
  BattleRole* AttackerRole = nullptr;     // whose it is; null when he is gone
  BattleRole* Behiter = nullptr;
  int64_t Damage = 0;  // below 0 it heals
  bool IsCrit = false;
  float CritAdd = 1;
  // What is seen of it. Listeners may change it, as they may the damage.
  std::string HitEffectName;
  bool HitEffectIsFollow = false, HitEffectIsSingleton = false;
};

}  // namespace Game::Runtime::System::Battle
