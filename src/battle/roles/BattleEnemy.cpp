/*
 * Builds an enemy from its row and reports its end and its HP changes to the registry. `Init` must
 * come before `Begin`, which subscribes to the role's events. Bosses vary the setup through
 * `CreateData` and `AfterInit`.
 */
#include "battle/roles/BattleEnemy.h"

#include "battle/core/Battle.h"
#include "battle/roles/AllEnemyCtrl.h"
#include "battle/skills/SkillCtrl.h"

namespace Game::Runtime::System::Battle {

void BattleEnemy::Init(AllEnemyCtrl& registry, const Cfg::EnemyCfg& cfg, int wave) {
  registry_ = &registry;
  cfg_ = &cfg;
  wave_ = wave;
  // Objects are reused, so the mark of the last life is wiped; `SetIsCall` has to come after
  // `Init`.
  isCall_ = false;
  // Reads `cfg_` or the registry, depending on the class, so both are set above.
  auto data = CreateData();
  data->Bind(*this, cfg.SkillId);
  if (ILevel* level = Battle::Current().Level)
    IsBoss() ? level->SetBossAllAttrs(cfg, data->Attrs) : level->SetEnemyAllAttrs(cfg, data->Attrs);
  data->SetInitValue();
  InitRole(registry.GetEnemyId(), true, std::move(data));
  std::vector<ComponentEntry> parts;
  for (const auto& comp : cfg.Comps) parts.push_back({comp.Type, comp.SkillParams});
  InitComps(parts);
  if (auto* skill = GetBattleComponent<SkillCtrl>()) skill->SetCoolTime(cfg.SkillCoolTime);
  AfterInit();
}

std::shared_ptr<RoleData> BattleEnemy::CreateData() {
  Renew(data_).IsElite = cfg_->IsElite;
  return data_;
}

void BattleEnemy::Begin() {
  OverEvent.Add([this](bool isDie) {
    // False means removal without a death, so the registry runs no effects.
    if (!isDie) return Registry().Recycle(*this);
    // If `TryDie` refuses, the enemy stays registered and lives on.
    if (TryDie()) Registry().OnRoleDie(*this);
  });
  RefRoleData()->HPChangeEvent.Add([this](int64_t) {
    if (IsAlive()) Registry().OnHPChange(*this);
  });
  DoBegin();
}

void BattleEnemy::Recycle() {
  End();
  DoRecycle();
}

void BattleEnemy::RealDead() {
  DealStatusDieSkill();
  RealOverEvent();
}

const RoleList& BattleEnemy::GetFriendRoleList() const { return Battle::Current().Enemies->GetRoleList(); }
const RoleList& BattleEnemy::GetEnemyRoleList() const { return Battle::Current().Heroes->GetRoleList(); }

}  // namespace Game::Runtime::System::Battle
