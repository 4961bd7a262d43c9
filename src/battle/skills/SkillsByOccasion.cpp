#include "battle/core/Battle.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"

/// Components that cast a skill in addition to the role's main one: with its attacks, at its death, or repeatedly.
namespace Game::Runtime::System::Battle {

class BySkill : public IBattleComponent {
 public:
  void PreLoadRes(const Params& params, const std::string& owner) override {
    if (params.Count()) PreLoadSkill(params.Int(0), owner);
  }
  void Init(BattleRole& role, const Params& params) override {
    role_ = &role;
    skillId_ = params.Int(0, -1);
  }

 protected:
  /// Returns false if the skill releases nothing.
  bool Cast() {
    auto deploy = SkillSystem::Current().DeploySkill(*role_, skillId_);
    return deploy && Shoots(deploy->Cfg());
  }
  BattleRole* role_ = nullptr;
  int skillId_ = -1;
};

/// Casts the skill whenever the role itself casts.
class AttackDeploySkillCtrl final : public BySkill {
  void Init(BattleRole& role, const Params& params) override {
    BySkill::Init(role, params);
    role.DeploySkillEvent.Add([this](BattleRole&, bool) { Cast(); });
  }
};

/// Casts the skill instead of dying for the first time.
class DieActionDeploySkillCtrl final : public BySkill {
  void Init(BattleRole& role, const Params& params) override {
    BySkill::Init(role, params);
    if (!params.Count()) return;
    role.SetOnDieAction("DieActionDeploySkillCtrl", [this](BattleRole& dying) {
      dying.RemoveOnDieAction("DieActionDeploySkillCtrl");
      dying.RefRoleData()->SetHP(1);
      Cast();
      return true;
    });
  }
};

class DieDeploySkillCtrl final : public BySkill {
  void Init(BattleRole& role, const Params& params) override {
    BySkill::Init(role, params);
    role.RealOverEvent.Add([this, chance = params.Int(1, 100)] {
      if (Battle::Current().Chance(chance)) Cast();
    });
  }
};

/// Revives the role with all its HP, a limited number of times.
class DieReviveCtrl final : public IBattleComponent {
  static std::string EffectOf(const Params& params) {
    return params.Flag(2) ? "BattleFX_M_fuhuo2" : "BattleFX_M_fuhuo1";
  }
  void PreLoadRes(const Params& params, const std::string& owner) override {
    Battle::Current().Resources->AddPreLoadResKey(EffectOf(params), PreResType::SceneObject, owner);
  }
  void Init(BattleRole& role, const Params& params) override {
    if (params.Count() < 2 || !role.GetEnemyCfg()) return;
    chance_ = params.Int(0);
    left_ = params.Int(1);
    effect_ = EffectOf(params);
    role.SetOnDieAction("DieReviveCtrl", [this](BattleRole& dying) { return Revive(dying); });
  }
  bool Revive(BattleRole& dying) {
    auto& battle = Battle::Current();
    if (left_ < 1 || !dying.IsInBattle || !battle.Chance(chance_)) return false;
    --left_;
    dying.RefRoleData()->ResetHP();
    float seconds = battle.Effects->PlayHitEff(effect_, dying.GetPos(), false);  // in front of the wall
    battle.Enemies->SetInBattle(dying, false);
    if (dying.Body()) dying.Body()->SetVelocity({});
    BattleTimer(seconds, [enemy = RoleHandle(dying)] {
      if (enemy) Battle::Current().Enemies->SetInBattle(*enemy, true);
    });
    return true;
  }
  int chance_ = 0, left_ = 0;
  std::string effect_;
};

/// Casts the skill repeatedly. Its time goes on while the role is silenced, but not while it is stunned.
class RepeatDeploySkillCtrl : public BySkill {
 public:
  void Init(BattleRole& role, const Params& params) override {
    BySkill::Init(role, params);
    left_ = params.Count() < 4 ? 0 : params.Int(1) > 0 ? params.Int(1) : -1;
    spent_ = 0;
    next_ = params.Seconds(2);
    interval_ = params.Seconds(3);
  }
  void OnUpdate(float seconds) override {
    if (left_ == 0 || role_->IsState(RoleState::Dizziness) || !IsReady()) return;
    spent_ += seconds;
    if (next_ < spent_) Next();
  }

 protected:
  virtual bool IsReady() { return true; }
  virtual void Next() {
    if (role_->IsCanDeploySkill()) Go();
  }
  bool Go() {
    next_ = spent_ + interval_;
    if (left_ > 0) --left_;
    return DeploySkill();
  }
  virtual bool DeploySkill() { return Cast(); }

 private:
  int left_ = 0;  // negative: forever
  float spent_ = 0, next_ = 0, interval_ = 0;
};

/// The same for a boss who raises his limbs before each cast, and lowers them afterwards.
class LoopAttackRepeatDeploySkillCtrl : public RepeatDeploySkillCtrl {
 public:
  void Init(BattleRole& role, const Params& params) override {
    RepeatDeploySkillCtrl::Init(role, params);
    waits_ = false;
    boss_ = dynamic_cast<IBossAttack*>(&role);
    if (!boss_) return;
    ready_ = boss_->ReadyToAttack.Add([this] {
      if (!Go()) boss_->BeginStopAttack();  // otherwise the end of a shot does this
    });
    stopped_ = boss_->EndStopAttack.Add([this] { waits_ = false; });
  }
  void OnRecycle() override { ready_ = {}, stopped_ = {}; }

 protected:
  IBossAttack* boss_ = nullptr;

 private:
  bool IsReady() override { return boss_ && !waits_; }
  void Next() override {
    waits_ = true;
    boss_->PreparateToAttack();
  }
  bool DeploySkill() override {
    role_->DeploySkillEvent(*role_, false);
    return Cast();
  }
  bool waits_ = false;
  Engine::ScopedSubscription ready_, stopped_;
};

/// Casts with every part of the boss.
class MultiLoopAttackRepeatDeploySkillCtrl final : public LoopAttackRepeatDeploySkillCtrl {
  bool DeploySkill() override {
    boss_->DeploySkill(skillId_);
    const auto* skill = SkillSystem::Current().GetSkillCfg(skillId_);
    return skill && Shoots(*skill);
  }
};

void AddSkillComponents(App::Runtime::Helper::TypeHelper<IBattleComponent>& names) {
  names.Add<SkillCtrl>("SkillCtrl");
  names.Add<BossSkillCtrl>("BossSkillCtrl");
  names.Add<ReadyAttackSkillCtrl>("ReadyAttackSkillCtrl");
  names.Add<CommanderUniqueSkillCtrl>("CommanderUniqueSkillCtrl");
  names.Add<DeadExtraConditionComp>("DeadExtraConditionComp");
  names.Add<SkillBuffCtrl>("SkillBuffCtrl");
  names.Add<SkillBuffCtrl>("SkillHeroBuffCtrl");
  names.Add<SkillBOSSBuffCtrl>("SkillBOSSBuffCtrl");
  names.Add<AttackDeploySkillCtrl>("AttackDeploySkillCtrl");
  names.Add<DieActionDeploySkillCtrl>("DieActionDeploySkillCtrl");
  names.Add<DieDeploySkillCtrl>("DieDeploySkillCtrl");
  names.Add<DieReviveCtrl>("DieReviveCtrl");
  names.Add<RepeatDeploySkillCtrl>("RepeatDeploySkillCtrl");
  names.Add<LoopAttackRepeatDeploySkillCtrl>("LoopAttackRepeatDeploySkillCtrl");
  names.Add<MultiLoopAttackRepeatDeploySkillCtrl>("MultiLoopAttackRepeatDeploySkillCtrl");
}

}  // namespace Game::Runtime::System::Battle
