#pragma once
#include <functional>
#include <memory>

#include "battle/core/Neighbours.h"
#include "battle/skills/ImpactBase.h"
#include "engine/core/Timer.h"

namespace Game::Runtime::System::Battle {

class SkillDeploy;
using SkillDeployPtr = std::shared_ptr<SkillDeploy>;

/// One skill in the hands of one caster: its impacts, what it sets loose, its sound. It is cast as often as somebody
/// says so; whoever keeps it can end it or take its impacts back.
class SkillDeploy : public std::enable_shared_from_this<SkillDeploy> {
 public:
  SkillDeploy(const Cfg::BattleSkillCfg& cfg, const SkillData& cast, SkillSheet sheet);

  const Cfg::BattleSkillCfg& Cfg() const { return cfg_; }
  System::Battle::SkillData& SkillData() { return cast_; }
  const SkillSheet& RefSkillAttrData() const { return sheet_; }
  BattleSceneObject* Caster() const { return cast_.Caster.Get(); }
  const TargetList& Targets() const { return *targets_; }
  const TargetList& FindTarget();

  /// Finds its first targets, and casts what comes along at once.
  void Init();
  /// Casts, if its conditions hold, or begins to wait for them. False: nothing has happened.
  bool Deploy();
  /// Something is still being set loose.
  bool IsDeploying() const { return times_ != 0; }
  /// Nothing more is set loose, shown or heard.
  void End();
  /// Takes back what its impacts have done, and waits for nothing any more.
  void Remove();
  /// Its repeating sound, for a beam that finds nobody for a while.
  void PauseSound(bool isPaused);
  /// Something is still to come, or lasts for as long as its caster does.
  bool IsAtWork() const;
  /// Goes on when its caster is gone. So does what somebody casts who is dying.
  void OutliveCaster() { endsWithCaster_ = false; }

  /// Where the shots of this cast go, once one has decided it for all.
  std::optional<Engine::Vector2> FirstPlace;

  std::function<void()> DeploySucCallBack, DeployFinishCallBack;

 private:
  bool IsAllowed();
  void WaitForAttacks();
  void WaitForLosses(const Cfg::SkillDeployRoleHPReq& wait);
  void Cast();
  void RunImpacts();
  void ShowEffect();
  void PlaySFX();
  void Generate();
  void GenerateOnce();
  void GenerateLater();
  /// For a cast that outlives him.
  void ReplaceCaster();
  void DeployNext();
  void Finish();

  const Cfg::BattleSkillCfg& cfg_;
  System::Battle::SkillData cast_;
  SkillSheet sheet_;
  std::shared_ptr<RoleData> casterData_;
  std::shared_ptr<TargetList> targets_ = std::make_shared<TargetList>();
  std::vector<ImpactCtrls> impacts_;  // one for all targets, or one for each
  std::shared_ptr<void> sound_, effect_, standIn_;
  Engine::Timer repeat_, lateSound_;
  Engine::Subscription waits_;
  Engine::ScopedSubscription casterOver_;
  int stacks_ = 0;
  int number_ = 0;      // of the cast: another one may begin while this one is at work
  int times_ = 0;       // still to be set loose; below 0 without an end
  float wait_ = 0;      // until the next of them
  int64_t lostHP_ = 0;  // since the last cast, for skills that wait for it
  bool endsWithCaster_ = true;
  bool soundPaused_ = false;
  bool isFresh_ = false;  // its targets are those of this moment
};

/// What a skill sets loose: where, which way and at whom. None when it could not.
std::optional<std::vector<SkillData>> GenerateCasts(SkillDeploy& deploy);
/// How many at a time.
int CountOfShots(const Cfg::BattleSkillCfg& skill);

}  // namespace Game::Runtime::System::Battle
