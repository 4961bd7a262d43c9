/*
 * Keeps the HP of enemies and bosses, and reports damage as events for ordinary, elite or boss
 * enemies. A loss passes through AddHP, which reports it before it is applied. Bosses put a
 * defence in front of their HP, and may refuse to die until a condition is met.
 */
#include "battle/roles/EnemyData.h"

#include "battle/core/BattleCfg.h"
#include "battle/core/BattleEvents.h"
#include "battle/core/BattleRole.h"
#include "battle/skills/SkillCtrl.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;
using App::Runtime::GameArchitecture;
using Cfg::Role::BattleAttrType;

EnemyData::EnemyData(BattleAttrType attrs) : RoleData(AllAttrsCtrl::GetAttrKeyListByType(attrs)) {
  minSpeed_ = BattleCfg::s_EmenyMinMoveSpeed;
}

void EnemyData::SetInitValue() {
  RoleData::SetInitValue();
  // Kept from the base value at the start of the fight.
  attackSpeed_ = RoleData::AttackSpeed();
}

void EnemyData::TellDamage(int64_t change) const {
  if (IsElite)
    GameArchitecture::Interface().SendEvent(EliteEnemyDamageEvent{change});
  else
    GameArchitecture::Interface().SendEvent(EnemyDamageEvent{change});
}

void EnemyData::AddHP(int64_t amount) {
  // Reports the full amount of the hit, even if it exceeds the HP left.
  if (amount < 0) TellDamage(amount);
  RoleData::AddHP(amount);
}

// --- Bosses

BOSSData::BOSSData() : EnemyData(BattleAttrType::Hero) { IsElite = true; }

void BOSSData::TellDamage(int64_t change) const { GameArchitecture::Interface().SendEvent(BossDamageEvent{change}); }

void BOSSData::Clear() {
  EnemyData::Clear();
  DefensePerChange.Clear();
  defense_ = maxDefense_ = 0;
}

void BOSSData::InitDefense(int64_t defense) {
  // Set first, since SetDefense divides by it.
  maxDefense_ = defense;
  SetDefense(defense);
}

void BOSSData::SetDefense(int64_t defense) {
  defense_ = std::max<int64_t>(defense, 0);
  // A share from 0 to 1: 250 of 1000 gives 0.25. Without a maximum it is 0, which avoids dividing
  // by zero.
  DefensePerChange(maxDefense_ > 0 ? static_cast<float>(defense_) / static_cast<float>(maxDefense_) : 0);
}

void BOSSData::AddHP(int64_t amount) {
  if (amount >= 0 || defense_ < 1) return EnemyData::AddHP(amount);
  TellDamage(amount);
  // What exceeds the defence is lost: with 30 left, a hit of 100 brings it to 0 and takes no HP.
  SetDefense(defense_ + amount);
}

bool BOSSData::IsImmunity(const std::vector<int32_t>& heroBonds) const {
  // One shared bond is enough. Without a list the boss is immune to nothing.
  return ImmunityFetterList && std::ranges::find_first_of(*ImmunityFetterList, heroBonds) != ImmunityFetterList->end();
}

void BOSSData::CheckDead() {
  BattleRole* role = GetBattleRole();
  // Keeps the boss at 1 HP while its extra condition isn't met; bosses without that component die
  // as usual.
  if (CurHP() < 1 && role && role->GetBattleComponent<DeadExtraConditionComp>() &&
      !DeadExtraConditionComp::IsMatchCondition())
    SetHP(1);
  else
    EnemyData::CheckDead();
}

}  // namespace Game::Runtime::System::Battle
