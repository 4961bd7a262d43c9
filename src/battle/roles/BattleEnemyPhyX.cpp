/*
 * Moves an enemy with a small state machine on top of its physics body. Other code calls Push,
 * SetApplyForce, Hold or BeginHeadButting. These go through SetState, which ends a running attack
 * and lets Enter set drag, speed and animation for the new state. OnUpdate then drives the current
 * state each frame and returns to Idle whenever a movement is over, and Idle chooses between
 * walking and attacking. Init must run first, as the other methods use the role it stores; without
 * a body nothing moves.
 */
#include "battle/roles/BattleEnemyPhyX.h"

#include "battle/core/Battle.h"
#include "battle/skills/SkillCtrl.h"
#include "config/battle/Enemies.h"
#include "engine/base/Lists.h"

namespace Game::Runtime::System::Battle {

using Engine::Vector2;
using enum EnemyPhyXState;

void BattleEnemyPhyX::Init(BattleRole& role, const Params&) {
  role_ = &role;
  body_ = role.Body();
  if (auto* box = dynamic_cast<Engine::BoxCollider*>(role.Collider()))
    radius_ = std::max(box->size.x, box->size.y) * 0.5f * 1.2f;
  attackY_ = CalcAttackYReq(role.GetEnemyCfg() ? role.GetEnemyCfg()->AttackDistance : 0);
  arriveMode_ = ArriveMode::MoveToTarget;
  applied_ = {};
  holds_.clear();
  // Set directly, not through SetState, so that no skill is ended here and the change to Idle
  // below isn't skipped as a repeat.
  state_ = Invalid;
  SetState(Idle);
}

void BattleEnemyPhyX::OnEnd() {
  SetSpeed({});
  if (body_) body_->SetSimulated(false);
}

// Enemies walk towards smaller y, so having arrived means being below the line.
bool BattleEnemyPhyX::IsArrive() const { return role_->Object().LocalPosition().y < attackY_; }
bool BattleEnemyPhyX::IsAtTop() const { return role_->Object().LocalPosition().y > BattleCfg::s_fTopYPos; }

bool BattleEnemyPhyX::Resists(ImpactPhyX kind) const {
  const auto* cfg = role_->GetEnemyCfg();
  return cfg && Engine::Contains(cfg->ResistPhyX, static_cast<int32_t>(kind));
}

void BattleEnemyPhyX::Play(AnimState state) const {
  if (auto* anim = role_->GetBattleComponent<IRoleAnim>()) anim->PlayAnim(state);
}

void BattleEnemyPhyX::SetSpeed(Vector2 velocity) {
  if (body_) body_->SetVelocity(velocity);
}

// --- States

void BattleEnemyPhyX::SetState(EnemyPhyXState state) {
  // Entering the same state again does nothing: a second push keeps the drag and merely adds its
  // impulse.
  if (state == state_) return;
  // Done here, so that every way out of an attack ends the skill, be it a push, a pull or
  // recycling.
  if (state_ == Atttack)
    if (auto* skill = role_->GetBattleComponent<SkillCtrl>()) skill->End();
  state_ = state;
  if (body_) Enter();
}

void BattleEnemyPhyX::Enter() {
  switch (state_) {
    case Idle:
      SetSpeed({});
      Play(AnimState::Idle);
      break;
    case Move:
      body_->linearDrag = 0;
      Play(AnimState::Move);
      break;
    case Atttack:
      SetSpeed({});
      if (auto* skill = role_->GetBattleComponent<SkillCtrl>()) skill->Begin(0);
      break;
    case EnemyPhyXState::Push:
      // This drag ends the push: it slows the body until OnUpdate sees it below 0.2 and returns to
      // Idle. Move and PrepareHeadButting set it back to 0.
      body_->linearDrag = role_->GetEnemyCfg() ? role_->GetEnemyCfg()->PushDrag : 1;
      break;
    case PrepareHeadButting:
      body_->linearDrag = 0;
      SetSpeed({});
      break;
    default:
      break;
  }
}

void BattleEnemyPhyX::OnUpdate(float seconds) {
  if (!body_) return;
  if (Vector2 speed = body_->Velocity(); speed.y > 0 && IsAtTop()) SetSpeed({speed.x, 0});
  // While held or dizzy the states stand still, so the countdown to a charge waits too.
  if (!holds_.empty() || role_->IsState(RoleState::Dizziness)) {
    if (state_ != EnemyPhyXState::Push) SetSpeed({});  // the force of the last step may still move it
    return;
  }
  switch (state_) {
    case Idle:
      return SetState(IsArrive() ? Atttack : Move);
    case Move:
      return Steer();
    case EnemyPhyXState::Push:
      if (body_->Velocity().Length() < 0.2f) SetState(Idle);
      return;
    case PrepareHeadButting:
      charging_ -= seconds;
      return Charge();
    case HeadButting:  // until it reaches its attack line, or was stopped on its way
      if (IsArrive() || body_->Velocity().Length() < 0.2f) SetState(Idle);
      return;
    default:
      return;
  }
}

void BattleEnemyPhyX::Steer() {
  if (arriveMode_ != ArriveMode::MoveToTarget) return;
  // Also after it has arrived, as something may pull it away from the wall.
  body_->AddForce((Vector2{0, -1} + std::exchange(applied_, {})) / body_->mass);
  float speed = body_->Velocity().Length(), fastest = role_->RefRoleData()->MoveSpeed();
  // Scales the whole vector, which keeps its direction: at speed 4 with a limit of 2, both parts
  // are halved.
  if (speed > fastest) SetSpeed(body_->Velocity() * (fastest / speed));
  if (IsArrive()) SetState(Idle);
}

// --- Effects of others

void BattleEnemyPhyX::Push(const BattleSceneObject&, float force) {
  if (!body_ || Resists(ImpactPhyX::Push) || IsAtTop()) return;
  // Comes before the impulse, since entering the state sets the drag. The current velocity is
  // kept, and the impulse adds to it.
  SetState(EnemyPhyXState::Push);
  body_->AddImpulse({0, force});
}

void BattleEnemyPhyX::SetApplyForce(float force, float angle) {
  if (!body_ || Resists(ImpactPhyX::ApplyForce)) return;
  // Only Steer uses the applied force, so the enemy has to walk. This also breaks off an attack or
  // a charge.
  SetState(Move);
  applied_ = Vector2{force, 0}.Rotated(angle);
}

void BattleEnemyPhyX::Hold(const std::string& key) {
  // Holds are counted by key: the same key twice is one hold, and with two keys the enemy stays
  // until both have let go.
  holds_.insert(key);
  SetSpeed({});
}

void BattleEnemyPhyX::LetGo(const std::string& key) {
  if (holds_.erase(key) && holds_.empty() && state_ != Invalid) SetState(Idle);
}

// --- Charges

void BattleEnemyPhyX::BeginHeadButting(float seconds, float impulse) {
  // A second call during the preparation is ignored, so it can't restart the countdown.
  if (!body_ || state_ == PrepareHeadButting) return;
  SetState(PrepareHeadButting);
  charging_ = seconds;
  impulse_ = impulse;
}

/// Charges at the first hero, unless there is none, or the enemy has reached its attack line already.
void BattleEnemyPhyX::Charge() {
  if (charging_ > 0) return;
  const auto& heroes = Battle::Current().Heroes->GetRoleList();
  if (heroes.empty() || IsArrive()) return SetState(Idle);
  // Normalized, so the impulse is equally strong at any distance.
  body_->AddImpulse((heroes.front()->GetPos() - role_->GetPos()).Normalized() * impulse_);
  SetState(HeadButting);
}

}  // namespace Game::Runtime::System::Battle
