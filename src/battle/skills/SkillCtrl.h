#pragma once
#include "battle/core/IBattleComponent.h"
#include "battle/core/Neighbours.h"
#include "battle/skills/SkillDeploy.h"

namespace Game::Runtime::System::Battle {

/// Makes a role cast its main skill repeatedly. Its bar fills at the role's attack speed.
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

  /// Prepares the role's own skill, and continues the bar from `spentTime`.
  void Begin(float spentTime);
  /// Fills the bar almost completely, so that the first cast comes within a few frames.
  void SetFull();
  /// Discards the prepared skill, as another star has another skill.
  void Forget();
  void End();
  /// Call when somebody stops the role: it ends the current cast and the bar stands still until `Resume`.
  void Hold();
  void Resume() { held_ = false; }
  /// With `extraAttack`, neither the bar nor the number of attacks changes. Returns false if nothing is released.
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

/// For bosses: casts once for each call, or repeatedly.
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

/// Attacks of bosses with animated limbs, in five steps: prepare, ready, attack, stop, stopped. Without an animation,
/// they all happen at once. Only few bosses use this; `CoolTimePerChange` reports the progress towards the next cast of
/// any boss.
struct IBossAttack {
  virtual ~IBossAttack() = default;
  Engine::Event<> PreparateToAttack, ReadyToAttack, BeginStopAttack, EndStopAttack;
  /// Casts a skill with each part of a boss who has several. Others do nothing.
  virtual void DeploySkill(int skillId) { (void)skillId; }
};

/// Casts only when the boss has finished preparing.
class ReadyAttackSkillCtrl final : public SkillCtrl {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnUpdate(float seconds) override;

 private:
  void ReadyToDeploy() override;
  IBossAttack* boss_ = nullptr;
  bool waits_ = false;
};

/// Skills that the player triggers, each a limited number of times in a battle.
class CommanderUniqueSkillCtrl final : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params&) override { role_ = &role; }
  void OnEnd() override;
  void OnRecycle() override;

  void RegisterSkill(const SkillStatus& status);
  void AddMaxDeployTimes(int skillId, int times);
  /// Null for a skill that isn't registered.
  const SkillStatus* Status(int skillId) const;
  /// Uses the skill once, even if there is nobody to use it on. Returns whether it was cast.
  bool DeploySkill(int skillId);
  Engine::Event<> DeploySkillFinishEvent;  // everything in a cast has been released

 private:
  BattleRole* role_ = nullptr;
  std::vector<SkillStatus> skills_;
  std::vector<SkillDeployPtr> running_;
};

/// The boss cannot die while there are three heroes or fewer.
class DeadExtraConditionComp final : public IBattleComponent {
 public:
  void Init(BattleRole&, const Params&) override {}
  static bool IsMatchCondition();
};

}  // namespace Game::Runtime::System::Battle
