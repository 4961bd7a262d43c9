/*
 * Drives a boss through the steps of its script. `AICtrl` builds one behaviour for each known
 * entry of the script's row, and runs one at a time: `Enter()`, then `Update()` until
 * `IsFinish()`, then `Leave()` and the next, starting over after the last. A step walks to a
 * place, casts a skill, or defends behind a shield. The steps act through the boss's own parts,
 * such as its body, animation and `BossSkillCtrl`, and check that these exist.
 */
#include "battle/roles/AICtrl.h"

#include "battle/core/Battle.h"
#include "battle/core/RoleParts.h"
#include "battle/roles/BattleEnemyPhyX.h"
#include "battle/roles/EnemyData.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "config/Tables.h"
#include "engine/base/Numbers.h"

namespace Game::Runtime::System::Battle {

using Engine::Vector2;

static void Play(BattleRole& role, AnimState state) {
  if (auto* anim = role.GetBattleComponent<IRoleAnim>()) anim->PlayAnim(state);
}

/// Goes to a place of the field.
class BossMoveAIBehavior final : public IAIBehavior {
 public:
  BossMoveAIBehavior(BattleRole& boss, const Cfg::BossMoveAIBehaviorData& data)
      : boss_(boss),
        target_(Battle::Current().GetSceneXPer(data.XPosPer), Battle::Current().GetSceneYPer(data.YPosPer)) {}

  void Enter() override {
    Play(boss_, AnimState::Move);
    // Without drag, the speed is limited only by the cap in `Update()`.
    if (boss_.Body()) boss_.Body()->linearDrag = 0;
  }
  void Update() override {
    Engine::Body* body = boss_.Body();
    if (!body) return;
    auto* anim = boss_.GetBattleComponent<IRoleAnim>();
    if (anim && anim->CurAnim() == AnimState::Idle) anim->PlayAnim(AnimState::Move);  // after an interruption
    // The direction is worked out anew each time, so a boss that was pushed aside still heads for
    // the target.
    body->AddForce((target_ - boss_.GetPos()).Normalized() / body->mass);
    float speed = body->Velocity().Length(), fastest = boss_.RefRoleData()->MoveSpeed();
    // Shortens the velocity but keeps its direction: at 6 with a limit of 4, it is scaled by two
    // thirds.
    if (speed > fastest) body->SetVelocity(body->Velocity() * (fastest / speed));
  }
  // A body driven by forces rarely stops exactly on a point, so 0.1 is near enough.
  bool IsFinish() override { return Vector2::Distance(boss_.GetPos(), target_) < 0.1f; }
  void Leave() override {
    Play(boss_, AnimState::Idle);
    if (boss_.Body()) boss_.Body()->SetVelocity({});
  }

 private:
  BattleRole& boss_;
  Vector2 target_;
};

/// Casts a skill once, or forever, which keeps the script at this step.
class BossAttackAIBehavior final : public IAIBehavior {
 public:
  // Keeps a reference to the row, which must outlive this step.
  BossAttackAIBehavior(BattleRole& boss, const Cfg::BossAttackAIBehaviorData& data) : boss_(boss), data_(data) {}

  void Enter() override {
    if (auto* skill = boss_.GetBattleComponent<BossSkillCtrl>())
      skill->DeploySkill(data_.SkillId_Ref, data_.Interval, data_.IsLoop);
  }
  bool IsFinish() override {
    auto* skill = boss_.GetBattleComponent<BossSkillCtrl>();
    auto* anim = boss_.GetBattleComponent<IRoleAnim>();
    // Also waits for the attack animation, so that the next step does not cut it off. Without a
    // `BossSkillCtrl` the step is over at once and does not block the script.
    return !skill || (!skill->IsDeploying() && !(anim && anim->CurAnim() == AnimState::Attack));
  }

 private:
  BattleRole& boss_;
  const Cfg::BossAttackAIBehaviorData& data_;
};

/// Hurries to the middle of the field, raises a shield there, and casts. Once the shield is broken, the boss fights on
/// like an ordinary enemy, for good.
class BossDefenseAIBehavior final : public IAIBehavior {
 public:
  BossDefenseAIBehavior(BattleRole& boss, const Cfg::BossDefenseAIBehaviorData& data) : boss_(boss), data_(data) {}

  void Enter() override {
    // The same object is entered again when the script starts over.
    isDefensing_ = isBroken_ = false;
    auto* movement = Movement();
    if (!movement) return;
    if (boss_.Body()) boss_.Body()->kind = Engine::BodyKind::Kinematic;
    movement->SetArriveData(ArriveMode::MarkPosition);
    // Lasts until the boss arrives or the step is left; both set it back to 0.
    SetHaste(data_.DefAddMoveSpeed);
  }

  void Update() override {
    auto* movement = Movement();
    if (!movement || isDefensing_) return;
    if (isBroken_) return FightOn(*movement);
    // The middle of the field is the origin, so the length of the position is the distance to it.
    if (boss_.GetPos().Length() < movement->Radius()) return Defend(*movement);
    movement->SetSpeed((-boss_.GetPos()).Normalized() * boss_.RefRoleData()->MoveSpeed());
  }

  bool IsFinish() override {
    auto* skill = boss_.GetBattleComponent<BossSkillCtrl>();
    // A broken shield clears `isDefensing_`, so this then stays false and the script remains at
    // this step. That is what makes the boss fight on for good.
    return !skill || (isDefensing_ && !skill->IsDeploying());
  }

  void Leave() override {
    SetHaste(0);
    RestoreMovement();
    // Reached from `AICtrl` and from the breaking shield. What follows undoes `Defend()`, so it
    // runs only if the boss was defending, and once. The lines above are also needed when the step
    // is left on the way to the middle.
    if (!std::exchange(isDefensing_, false)) return;
    casts_.End();
    // Ended before the reset, so that a change caused by the reset is not taken for a broken
    // shield.
    shield_.End();
    if (auto* data = Data()) data->ResetDefense();
    Play(boss_, AnimState::Move);
  }

 private:
  BattleEnemyPhyX* Movement() const { return boss_.GetBattleComponent<BattleEnemyPhyX>(); }
  BOSSData* Data() const { return dynamic_cast<BOSSData*>(boss_.RefRoleData().get()); }
  void SetHaste(int64_t add) const {
    if (boss_.RefRoleData()) boss_.RefRoleData()->Attrs.SetValue(RoleData::AttrType::MoveSpeedP, add, "defense");
  }

  void Defend(BattleEnemyPhyX& movement) {
    isDefensing_ = true;
    SetHaste(0);
    movement.RemoveSpeed();
    // `RestoreMovement()` turns this on again, at the next cast or when the step is left.
    if (boss_.Body()) boss_.Body()->SetSimulated(false);
    Play(boss_, AnimState::Idle);
    if (auto* skill = boss_.GetBattleComponent<BossSkillCtrl>()) {
      SkillSystem::Current().DeploySkill(boss_, data_.DefSkillId);
      // Not looped, since `IsFinish()` waits for this cast to end.
      skill->DeploySkill(data_.SkillId_Ref, data_.Interval, false);
    }
    auto* data = Data();
    if (!data) return;
    // Multiplied as `double`, because the product of two large integers could overflow.
    data->InitDefense(
        Engine::Saturate<int64_t>(static_cast<double>(data_.DefValue) * static_cast<double>(data->MaxHP())));
    shield_ = data->DefensePerChange.Add([this](float share) {
      // A remaining share this small counts as broken, whatever rounding leaves of it.
      if (share >= 0.0001f) return;
      // Stays set after `Leave()`, which sends `Update()` to `FightOn()` from now on.
      isBroken_ = true;
      Leave();
      if (auto* skill = boss_.GetBattleComponent<BossSkillCtrl>()) {
        skill->Forget();  // the shield broke before the cast was finished
        skill->SetCoolTime(boss_.GetEnemyCfg()->SkillCoolTime);
      }
    });
    // Lets the boss move again as soon as it casts, even while the shield holds.
    casts_ = boss_.DeploySkillEvent.Add([this](BattleRole&, bool) { RestoreMovement(); });
  }

  /// Attacks from where its walk ends, like other enemies.
  void FightOn(const BattleEnemyPhyX& movement) const {
    auto* skill = boss_.GetBattleComponent<BossSkillCtrl>();
    // Waits until the walk has reached its attacking state and the previous cast is over. Each
    // cast is then started singly, with the cool time of the skill part.
    if (!skill || skill->IsDeploying() || movement.State() != EnemyPhyXState::Atttack) return;
    skill->DeploySkill(SkillSystem::Current().GetSkillCfg(boss_.RefRoleData()->SkillId()), skill->CoolTime(), false);
  }

  void RestoreMovement() const {
    auto* movement = Movement();
    if (!movement) return;
    // May be called several times in one step; the body is only touched while it is not yet
    // dynamic again.
    if (Engine::Body* body = boss_.Body(); body && body->kind != Engine::BodyKind::Dynamic) {
      body->kind = Engine::BodyKind::Dynamic;
      body->SetSimulated(true);
    }
    movement->SetArriveData(ArriveMode::MoveToTarget);
  }

  BattleRole& boss_;
  const Cfg::BossDefenseAIBehaviorData& data_;
  bool isDefensing_ = false, isBroken_ = false;
  Engine::ScopedSubscription shield_, casts_;
};

// --- The script

static std::unique_ptr<IAIBehavior> CreateAILogic(BattleRole& boss, const Cfg::AIBehaviorData& data) {
  if (auto* move = dynamic_cast<const Cfg::BossMoveAIBehaviorData*>(&data))
    return std::make_unique<BossMoveAIBehavior>(boss, *move);
  if (auto* attack = dynamic_cast<const Cfg::BossAttackAIBehaviorData*>(&data))
    return std::make_unique<BossAttackAIBehavior>(boss, *attack);
  if (auto* defense = dynamic_cast<const Cfg::BossDefenseAIBehaviorData*>(&data))
    return std::make_unique<BossDefenseAIBehavior>(boss, *defense);
  // An entry of another kind makes no step. `Init()` leaves it out, so indices count the steps
  // that were made, not the entries of the row.
  return nullptr;
}

// `AllEnemyCtrl` calls this on a part that it makes just for loading, before there is a boss. It
// may therefore use the parameters, but not `role_`.
void AICtrl::PreLoadRes(const Params& params, const std::string& owner) {
  const auto* row = Battle::Current().Tables->AIData.GetOrDefault(params.Int(0));
  if (!row) return;
  auto& skills = SkillSystem::Current();
  for (const auto& data : row->AIBehaviorDatas) {
    if (auto* attack = dynamic_cast<const Cfg::BossAttackAIBehaviorData*>(&*data))
      skills.AddPreLoadRes(attack->SkillId, owner, 0);
    if (auto* defense = dynamic_cast<const Cfg::BossDefenseAIBehaviorData*>(&*data))
      skills.AddPreLoadResBySkillList({defense->DefSkillId, defense->SkillId}, owner);
  }
}

// Only builds the steps. The first is entered in `OnStart()`.
void AICtrl::Init(BattleRole& role, const Params& params) {
  role_ = &role;
  behaviors_.clear();
  current_ = nullptr;
  const auto* row = Battle::Current().Tables->AIData.GetOrDefault(params.Int(0));
  if (!row) return Engine::Log::Warning("Boss {} has no script {}", role.GetEnemyCfg()->ID, params.Int(0));
  for (const auto& data : row->AIBehaviorDatas)
    if (auto behavior = CreateAILogic(role, *data)) behaviors_.push_back(std::move(behavior));
}

void AICtrl::ChangeAI(size_t index) {
  if (behaviors_.empty()) return;
  // Wraps around: after the last of three steps, index 3 becomes 0. A script with a single step
  // enters that step again.
  index_ = index % behaviors_.size();
  current_ = behaviors_[index_].get();
  current_->Enter();
}

void AICtrl::OnUpdate(float) {
  // While the boss is stunned the script stands still, and a step that is finished is not left
  // either.
  if (!current_ || role_->IsState(RoleState::Dizziness)) return;
  if (current_->IsFinish()) {
    // Left before the next is entered, since both may set the same animation, body and speed. The
    // new step gets its first update right away.
    current_->Leave();
    ChangeAI(index_ + 1);
  }
  current_->Update();
}

void AICtrl::OnRecycle() {
  // Lets the step undo its changes to the boss and end its subscriptions. This must happen before
  // the steps are destroyed, as `current_` points to one of them.
  if (current_) current_->Leave();
  current_ = nullptr;
  behaviors_.clear();
}

}  // namespace Game::Runtime::System::Battle
