#pragma once
#include "battle/roles/BattleEnemy.h"
#include "battle/skills/SkillCtrl.h"

namespace Game::Runtime::System::Battle {

/// A boss attacks from a point of its figure. Its limbs may take their time for that: whoever moves them answers
/// `PreparateToAttack` with `ReadyToAttack`, and `BeginStopAttack` with `EndStopAttack`. Without anybody the boss does.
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

/// In the template of a boss: where it attacks from, when that is a part of its figure.
class BindAttack : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> BindAttackTrans;
};
BOOST_DESCRIBE_STRUCT(BindAttack, (), (BindAttackTrans))

class BattleBossMultiTarget;

/// A part of a boss that can be hit by itself. It lives as long as its boss, and its wounds are the boss's.
class BattleEnemyTarget : public BattleEnemy {
 public:
  // In the template: the part of the figure that it goes with, and where it is hit and casts from.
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

/// A boss that is hit through its parts, the targets in its template; nobody aims at the boss itself.
class BattleBossMultiTarget final : public BattleBoss {
 public:
  RoleList Targets() override { return {targets_.begin(), targets_.end()}; }
  Engine::Vector2 GetAttackPos() const override { return GetPos(); }
  void Begin() override;
  void End() override;
  void Recycle() override;
  void RealDead() override;
  void StartFight() override;
  /// Every part casts it.
  void DeploySkill(int skillId) override;

 protected:
  void AfterInit() override;

 private:
  std::vector<BattleEnemyTarget*> targets_;  // below its own object
};

}  // namespace Game::Runtime::System::Battle
