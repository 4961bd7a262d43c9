#pragma once
#include <functional>
#include <list>
#include <memory>

#include "battle/core/Neighbours.h"
#include "battle/skills/ImpactBase.h"
#include "engine/core/Timer.h"

namespace Game::Runtime::System::Battle {

class SkillDeploy;
using SkillDeployPtr = std::shared_ptr<SkillDeploy>;

/// Whether the skill releases objects, in addition to its impacts.
bool Shoots(const Cfg::BattleSkillCfg& skill);

/// One skill of one caster, with its impacts, the objects that it releases, and its sound. It can be cast any number of
/// times. Whoever keeps it can end it, or take back its impacts.
class SkillDeploy : public std::enable_shared_from_this<SkillDeploy> {
 public:
  SkillDeploy(const Cfg::BattleSkillCfg& cfg, const SkillData& cast, SkillSheet sheet);

  const Cfg::BattleSkillCfg& Cfg() const { return cfg_; }
  System::Battle::SkillData& SkillData() { return cast_; }
  const SkillSheet& RefSkillAttrData() const { return sheet_; }
  BattleSceneObject* Caster() const { return cast_.Caster.Get(); }
  const TargetList& Targets() const { return *targets_; }
  const TargetList& FindTarget();

  /// Call once, before the first cast. Also casts a following skill that is due at once.
  void Init();
  /// Casts if the conditions are met, or starts to wait for them. Returns false if it does neither.
  bool Deploy();
  /// Whether it is still releasing objects.
  bool IsDeploying() const { return salvo_.Times != 0; }
  /// Stops releasing objects, and ends its effects and sounds.
  void End();
  /// Takes back its impacts, and stops waiting for conditions. It cannot be cast again.
  void Remove();
  /// Pauses its repeating sound while a beam has no target.
  void PauseSound(bool isPaused);
  /// Whether it has more to release, or lasts as long as its caster.
  bool IsAtWork() const;
  /// Lets it continue after its caster's death. Casts of somebody who is dying do so anyway.
  void OutliveCaster() { endsWithCaster_ = false; }

  std::function<void()> DeploySucCallBack;
  /// Called when everything in a cast has been released, with the value that `IsExtra` had at its start.
  std::function<void(bool isExtra)> DeployFinishCallBack;
  bool IsExtra = false;

 private:
  /// The objects that the latest cast has yet to release.
  struct Salvo {
    int Times = 0;  // how many more times; negative: forever
    bool IsExtra = false;
    float Wait = 0;  // seconds until the next time
    Engine::Timer Repeat;
    std::optional<Engine::Vector2> Place;  // common to all of them, once the first has chosen it
  };
  /// Its impacts on one target, or on all targets together.
  struct Given {
    RoleHandle To;  // null: all targets
    ImpactCtrls Impacts;
    int Stacks = 0;
  };

  /// Whether the conditions are met at the moment, apart from luck.
  bool IsPossible() const;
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
  /// Replaces a caster who has died by a `StandIn`.
  void ReplaceCaster();
  void DeployNext();
  void Finish();

  const Cfg::BattleSkillCfg& cfg_;
  System::Battle::SkillData cast_;
  SkillSheet sheet_;
  std::shared_ptr<RoleData> casterData_;
  std::shared_ptr<TargetList> targets_ = std::make_shared<TargetList>();
  std::vector<int32_t> impactIds_;
  std::list<Given> given_;
  std::shared_ptr<void> sound_, effect_, standIn_;
  Salvo salvo_;
  Engine::Timer lateSound_;
  Engine::Subscription waits_;
  Engine::ScopedSubscription casterOver_;
  int64_t lostHP_ = 0;  // since the last cast, for skills that wait for a loss
  bool endsWithCaster_ = true;
  bool soundPaused_ = false;
  bool isRemoved_ = false;
};

/// Where, in which direction and at whom a skill releases its objects. `nullopt` if it can't. `place` is common to all
/// objects of a cast, for skills that choose it only once.
std::optional<std::vector<SkillData>> GenerateCasts(SkillDeploy& deploy, std::optional<Engine::Vector2>& place);
/// How many objects one cast releases at a time.
int CountOfShots(const Cfg::BattleSkillCfg& skill);

}  // namespace Game::Runtime::System::Battle
