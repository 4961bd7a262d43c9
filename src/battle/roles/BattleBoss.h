#pragma once
#include "battle/roles/BattleEnemy.h"
#include "battle/skills/SkillCtrl.h"

namespace Game::Runtime::System::Battle {

/// A boss attacks from a point on its figure. Its animation may need time for that: then it answers `PreparateToAttack`
/// with `ReadyToAttack`, and `BeginStopAttack` with `EndStopAttack`. If nobody subscribes, the boss answers at once.
class BattleBoss : public BattleEnemy, public IBossAttack {
 public:
  RoleKind GetKind() const override { return RoleKind::Boss; }
  Engine::Vector2 GetAttackPos() const override;
  void OnShotOver() override { BeginStopAttack(); }
  void Begin() override;
  void Recycle() override;
  void RealDead() override { RealOverEvent(); }
  BOSSData& Data() const { return *data_; }

 protected:
  std::shared_ptr<RoleData> CreateData() override;
  void AfterInit() override;

 private:
  std::shared_ptr<BOSSData> data_;
  Engine::Ref<Engine::SceneObject> attackPoint_;
};

/// In the template of a boss: the part of the figure that it attacks from.
class BindAttack : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> BindAttackTrans;
};
BOOST_DESCRIBE_STRUCT(BindAttack, (), (BindAttackTrans))

class BattleBossMultiTarget;

/// A part of a boss that can be hit separately. It lives as long as the boss and shares its HP.
class BattleEnemyTarget : public BattleEnemy {
 public:
  // Set in the template: the part of the figure that it follows, and where it is hit and casts from.
  Engine::Ref<Engine::SceneObject> FollowTrans, AttackTrans;

  void BindData(BattleBossMultiTarget& owner, int id);
  RoleKind GetKind() const override { return RoleKind::Boss; }
  const Cfg::EnemyCfg* GetEnemyCfg() const override;
  int Wave() const override;
  Engine::Vector2 GetAttackPos() const override;
  Engine::Vector2 GetHitPos() const override { return GetAttackPos(); }
  void UpdateSelf(float seconds) override;
  void Begin() override { DoBegin(); }
  void RealDead() override;

 private:
  Engine::Ref<BattleBossMultiTarget> owner_;
};
BOOST_DESCRIBE_STRUCT(BattleEnemyTarget, (), (FollowTrans, AttackTrans))

/// A boss that can only be hit through its parts, the targets in its template; nobody can aim at the boss itself.
class BattleBossMultiTarget final : public BattleBoss {
 public:
  RoleList Targets() override { return {targets_.begin(), targets_.end()}; }
  Engine::Vector2 GetAttackPos() const override { return GetPos(); }
  void Begin() override;
  void End() override;
  void Recycle() override;
  void RealDead() override;
  void StartFight() override;
  /// Each part casts the skill.
  void DeploySkill(int skillId) override;

 protected:
  void AfterInit() override;

 private:
  std::vector<BattleEnemyTarget*> targets_;  // below its own object
};

}  // namespace Game::Runtime::System::Battle
