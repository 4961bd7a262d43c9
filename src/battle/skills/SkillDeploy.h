#pragma once
#include <functional>
#include <list>
#include <memory>

#include "battle/core/Neighbours.h"
#include "battle/skills/ImpactBase.h"
#include "engine/core/Timer.h"

namespace Game::Runtime::System::Battle {

/// What the shots of one cast have in common.
struct Aim {
  std::optional<Engine::Vector2> Place;  // where they go, once one has decided it for all
  float Angle = 0;                       // of the last that were aimed: without a target others follow them
};

class SkillDeploy;
using SkillDeployPtr = std::shared_ptr<SkillDeploy>;

/// It sets something loose, beside its impacts.
bool Shoots(const Cfg::BattleSkillCfg& skill);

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

  /// Casts what comes along at once.
  void Init();
  /// Casts, if its conditions hold, or begins to wait for them. False: nothing has happened.
  bool Deploy();
  /// Whether a cast would find its conditions now; luck is not tried.
  bool IsPossible() const;
  /// Something is still being set loose.
  bool IsDeploying() const { return !salvos_.empty(); }
  /// Nothing more is set loose, shown or heard.
  void End();
  /// Takes back what its impacts have done, and waits for nothing any more: it is not cast again.
  void Remove();
  /// Its repeating sound, for a beam that finds nobody for a while.
  void PauseSound(bool isPaused);
  /// Something is still to come, or lasts for as long as its caster does.
  bool IsAtWork() const;
  /// Goes on when its caster is gone. So does what somebody casts who is dying.
  void OutliveCaster() { endsWithCaster_ = false; }

  std::function<void()> DeploySucCallBack;
  /// All of a cast is set loose, which began with this value of `IsExtra`.
  std::function<void(bool isExtra)> DeployFinishCallBack;
  bool IsExtra = false;

 private:
  /// What one cast sets loose. The next cast may begin while it is still at work.
  struct Salvo {
    int Times = 0;  // still to come; below 0 without an end
    bool IsExtra = false;
    float Wait = 0;  // until the next of them
    Engine::Timer Repeat;
    Aim At;
  };
  using SalvoPtr = std::shared_ptr<Salvo>;
  /// Its impacts on one target, or on all together.
  struct Given {
    RoleHandle To;  // none for all
    ImpactCtrls Impacts;
    int Stacks = 0;
  };

  bool IsAllowed();
  void WaitForAttacks();
  void WaitForLosses(const Cfg::SkillDeployRoleHPReq& wait);
  void Cast();
  void RunImpacts();
  void ShowEffect();
  void PlaySFX();
  void Generate();
  void GenerateOnce(const SalvoPtr& salvo);
  void GenerateLater(const SalvoPtr& salvo);
  /// For a cast that outlives him.
  void ReplaceCaster();
  void DeployNext();
  void Finish(const SalvoPtr& salvo);

  const Cfg::BattleSkillCfg& cfg_;
  System::Battle::SkillData cast_;
  SkillSheet sheet_;
  std::shared_ptr<RoleData> casterData_;
  std::shared_ptr<TargetList> targets_ = std::make_shared<TargetList>();
  std::vector<int32_t> impactIds_;
  std::string impactSign_;
  std::list<Given> given_;
  std::shared_ptr<void> sound_, effect_, standIn_;
  std::vector<SalvoPtr> salvos_;
  Engine::Timer lateSound_;
  Engine::Subscription waits_;
  Engine::ScopedSubscription casterOver_;
  int64_t lostHP_ = 0;  // since the last cast, for skills that wait for it
  bool endsWithCaster_ = true;
  bool soundPaused_ = false;
  bool isRemoved_ = false;
};

/// What a skill sets loose: where, which way and at whom. None when it could not.
std::optional<std::vector<SkillData>> GenerateCasts(SkillDeploy& deploy, Aim& aim);
/// How many at a time.
int CountOfShots(const Cfg::BattleSkillCfg& skill);

}  // namespace Game::Runtime::System::Battle
