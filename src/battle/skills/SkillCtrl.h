#pragma once
#include "battle/core/IBattleComponent.h"
#include "battle/core/Neighbours.h"
#include "battle/skills/SkillDeploy.h"

namespace Game::Runtime::System::Battle {

/// Has a role cast its main skill over and over: a bar fills at the speed of its attacks.
class SkillCtrl : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params&) override;
  void OnUpdate(float seconds) override;
  void OnEnd() override { End(); }
  void OnRecycle() override;

  void SetCoolTime(float seconds) { coolTime_ = seconds; }
  float CoolTime() const { return coolTime_; }
  float CurSpendTime() const { return spent_; }
  float CoolTimePer() const { return share_; }
  Engine::Event<float> CoolTimePerChange;
  Engine::Event<> DeploySkillFinishEvent;

  /// Prepares the role's own skill and lets the bar run from there.
  void Begin(float spentTime);
  /// So that the first cast comes within a few frames.
  void SetFull();
  /// Forgets what was prepared: another star has another skill.
  void Forget();
  void End();
  /// Somebody holds its role: what is being cast ends, and the bar waits for as long.
  void Hold();
  void Resume() { held_ = false; }
  /// An extra attack changes neither the bar nor the count of attacks. False: nothing is set loose by it.
  bool DoDeploySkill(bool extraAttack);
  SkillDeploy* Deploy() const { return deploy_.get(); }

 protected:
  /// The bar is full.
  virtual void ReadyToDeploy() { DoDeploySkill(false); }
  virtual void DeploySucCallBack();
  void DeployFinishCallBack(bool isExtra);
  void Prepare(const Cfg::BattleSkillCfg& skill);
  void SetShare(float share);

  BattleRole* role_ = nullptr;
  SkillDeployPtr deploy_;
  float spent_ = 0, coolTime_ = 3, share_ = 0;
  bool stopped_ = true, held_ = false;
};

/// A boss's: one cast for each call, or one after another.
class BossSkillCtrl final : public SkillCtrl {
 public:
  void DeploySkill(const Cfg::BattleSkillCfg* skill, float coolTime, bool isLoop);
  bool IsLoop() const { return isLoop_; }
  bool IsDeploying() const { return isLoop_ || deploy_; }
  void OnUpdate(float seconds) override;

 private:
  void DeploySucCallBack() override;
  bool isLoop_ = true;
};

/// How a boss attacks by its limbs: it is asked to prepare, is ready, attacks, is asked to stop, has stopped. Without
/// an animation all of it happens at once. Few do so: how near the next cast of any boss is, `CoolTimePerChange` tells.
struct IBossAttack {
  virtual ~IBossAttack() = default;
  Engine::Event<> PreparateToAttack, ReadyToAttack, BeginStopAttack, EndStopAttack;
  /// With all its parts, if it has several.
  virtual void DeploySkill(int skillId) { (void)skillId; }
};

/// Casts only once the boss has raised its arm.
class ReadyAttackSkillCtrl final : public SkillCtrl {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnUpdate(float seconds) override;

 private:
  void ReadyToDeploy() override;
  IBossAttack* boss_ = nullptr;
  bool waits_ = false;
};

/// Skills that the player releases, each a few times in a battle.
class CommanderUniqueSkillCtrl final : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params&) override { role_ = &role; }
  void OnEnd() override;
  void OnRecycle() override;

  void RegisterSkill(const SkillStatus& status);
  void AddMaxDeployTimes(int skillId, int times);
  /// None for a skill that isn't registered.
  const SkillStatus* Status(int skillId) const;
  /// It is left, and somebody is there to feel it.
  bool CanDeploy(int skillId) const;
  bool DeploySkill(int skillId);
  Engine::Event<> DeploySkillFinishEvent;  // all of a cast is set loose

 private:
  BattleRole* role_ = nullptr;
  std::vector<SkillStatus> skills_;
  std::vector<SkillDeployPtr> running_;
};

/// Its boss cannot die while there are three heroes or fewer.
class DeadExtraConditionComp final : public IBattleComponent {
 public:
  void Init(BattleRole&, const Params&) override {}
  static bool IsMatchCondition();
};

}  // namespace Game::Runtime::System::Battle
