/*
 * Runs a shot from leaving the pool until its return. `Begin` stores the cast, builds the
 * components that the row names and joins the battle's clock; then `UpdateSelf` and
 * `OnContactBegin` pass time and contacts on to them, and they move the shot and deal damage
 * through its methods. A component may end the shot during such a round, so the loops compare life
 * numbers before each step. `Over` tells the caster and listeners first, then `Recycle` gives the
 * object back.
 */
#include "battle/shots/BattleGenerateObject.h"

#include "battle/core/PhysicsHelper.h"
#include "battle/shots/AllBattleGenObjCtrl.h"
#include "battle/skills/Damage.h"
#include "battle/skills/SkillSystem.h"
#include "engine/base/Numbers.h"
#include "framework/base/runtime/ObjectPoolManager.h"

namespace Game::Runtime::System::Battle {

/// Swaps the sides for the shots of a hero who fights for the enemies.
static int LayerOf(const Cfg::SkillGenerateObjectCfg& cfg, bool isForeignHero) {
  // For a foreign hero, 2 gives the heroes' cast layer instead of the enemies', and the default
  // does the reverse. 0 and 3 ignore the side, while 1 falls to the default.
  switch (cfg.LayerMask) {
    case 0:
      return BattleCfg::s_IgnorePhysColLayer;
    case 2:
      return isForeignHero ? BattleCfg::s_HeroCastLayer : BattleCfg::s_EnemyCastLayer;
    case 3:
      return BattleCfg::s_EnemyLayer;
    default:
      return isForeignHero ? BattleCfg::s_EnemyCastLayer : BattleCfg::s_HeroCastLayer;
  }
}

// The object is reused, so state that isn't set again here carries over from its last life. The
// caster must not be null.
void BattleGenerateObject::Begin(AllBattleGenObjCtrl& ctrl, const Cfg::SkillGenerateObjectCfg& cfg,
                                 const System::Battle::SkillData& cast, SkillSheet sheet,
                                 std::shared_ptr<RoleData> caster, float addDamageRange, float hurtPer) {
  ctrl_ = &ctrl;
  cfg_ = &cfg;
  cast_ = cast;
  sheet_ = sheet ? std::move(sheet) : SkillAttrData::Default();
  objectType_ = cfg.Type;
  // The bonuses add up: 0.2 from the cast and 0.1 from the sheet give 1.3, not 1.32.
  damageRangePer_ = 1 + addDamageRange + sheet_->AddAttackRangeP();
  hurtPer_ = hurtPer;
  BattleRole* role = caster->GetBattleRole();
  // Towers and walls are no enemies, yet they don't count as heroes either, so `HeroSide()` is
  // null for them. The next line relies on this being set.
  isHeroSide_ = !cast.IsEnemy && !(role && (role->GetKind() == RoleKind::Tower || role->GetKind() == RoleKind::Wall));
  if (objectType_ == Cfg::SceneObjectType::Missile && HeroSide()) hurtPer_ *= HeroSide()->MissileAddHurtPer;
  attImpacts_ = cfg.AttImpacts;
  if (sheet_->ExtraDamageImpact > 0) attImpacts_.push_back(sheet_->ExtraDamageImpact);
  liveTime_ = cfg.LiveTime * sheet_->DurationP();
  curLiveTime_ = 0;
  timeOver_ = false;
  Speed = AttackOffset = {};
  Object().SetLayerRecursively(LayerOf(cfg, cast.IsEnemy && role && role->GetHeroCfg()));
  SetPos(cast.Pos);
  SetRotation(cast.Angle);
  BeginLife(cast.IsEnemy, std::move(caster));

  done_.clear();
  for (const auto& row : cfg.Comps) {
    auto component = ctrl.Components.MakeType(row.Type);
    if (!component) {
      Engine::Log::Warning("Shot {}: no component is called '{}'", cfg.ID, row.Type);
      continue;
    }
    component->Bind(*this);
    component->InitData(row.SkillParams);
    components_.push_back(std::move(component));
  }
  // All components exist before the first `OnInit`, so one can find another whatever their order
  // in the row. Ending the shot empties the list, hence the index instead of an iterator.
  uint32_t life = LifeNumber();
  for (size_t i = 0; i < components_.size() && LifeNumber() == life; ++i) components_[i]->OnInit();
  if (LifeNumber() == life) Battle::Current().Clock.Join(*this);
}

void BattleGenerateObject::UpdateSelf(float seconds) {
  // A life time of 0 means no limit. With 1 second and steps of 0.4, the third step reaches 1.2
  // and ends the shot, without updating its components. The flag is set first so that listeners of
  // the end can read it.
  if (liveTime_ > 0 && (curLiveTime_ += seconds) > liveTime_) {
    timeOver_ = true;
    return Over();
  }
  uint32_t life = LifeNumber();
  for (size_t i = 0; i < components_.size() && LifeNumber() == life; ++i) components_[i]->OnUpdate(seconds);
}

void BattleGenerateObject::OnContactBegin(Engine::Collider&, Engine::Collider& other) {
  if (!IsAlive()) return;
  uint32_t life = LifeNumber();
  for (size_t i = 0; i < components_.size() && LifeNumber() == life; ++i)
    if (components_[i]->IsEnable()) components_[i]->OnTouch(other);
}

// The shot stays alive and its components still get updates, but touches reach only the enabled
// ones. `OnEnd` must not end the shot, as that would empty the list during the loop.
void BattleGenerateObject::EndComponents() {
  for (auto& component : components_) component->OnEnd();
}

void BattleGenerateObject::Over() {
  if (!IsAlive()) return;
  // Set first, so that a listener that calls `Over` again returns at once.
  alive_ = false;
  if (BattleRole* caster = GetBindBattleRole()) caster->OnShotOver();
  OverEvent(true);
  Recycle();
}

void BattleGenerateObject::Recycle() {
  for (auto& component : components_) component->OnRecycle();
  // Kept until the next life, as one of them may be running and have ended the shot.
  for (auto& component : components_) done_.push_back(std::move(component));
  components_.clear();
  ctrl_->Forget(*this);
  EndLife();
  Kestrel::ObjectPool::ObjectPoolManager::Instance().Recycle(Object());
}

// --- What it does

int64_t BattleGenerateObject::CalculateDamage(float hurtPer) const {
  return Engine::Saturate<int64_t>(hurtPer * static_cast<float>(Caster().CurAttack()));
}
int64_t BattleGenerateObject::CalculateDamage() const { return CalculateDamage(hurtPer_); }

// Compares bounds rather than exact shapes, so round colliders can count as touching slightly too
// early.
bool BattleGenerateObject::IsTouching(const BattleRole& role) const {
  return role.IsInBattle && Collider() && role.Collider() && Collider()->Bounds().Overlaps(role.Collider()->Bounds());
}

std::optional<DealDamageData> BattleGenerateObject::DealDamage(BattleRole* target, int64_t damage, bool isTriHitEvent,
                                                               const Cfg::HitEffectSetting& effect) {
  if (!target) return std::nullopt;
  return BattleHelper::DealDamage(*target, *this, sheet_, damage,
                                  {.EffectName = effect.PrefabName,
                                   .IsFollow = effect.IsFollow,
                                   .IsSingleton = effect.IsSingleton,
                                   .Shark = cfg_->SharkLvl_Ref,
                                   .AttImpacts = &attImpacts_,
                                   .IsTriHitEvent = isTriHitEvent});
}

// A negative id selects the row's own skill, while 0 is passed on as it is. The direction comes
// from `Speed`, not from the rotation, and the new cast gets the default sheet instead of this
// shot's.
void BattleGenerateObject::DeploySkill(int skillId) {
  System::Battle::SkillData cast = cast_;
  cast.Caster = this;
  cast.Pos = GetAttackPos();
  cast.IsEnemy = IsEnemy();
  cast.Angle = PhysicsHelper::GetAngleFromVector(Speed);
  DeploySkillEvent();
  SkillSystem::Current().DeploySkill(skillId < 0 ? cfg_->SkillID : skillId, cast, SkillAttrData::Default());
}

void BattleGenerateObject::SetInitSpeed(float speed, float angle) {
  if (objectType_ == Cfg::SceneObjectType::Missile) speed *= sheet_->AddMissileSpeedP();
  Speed = PhysicsHelper::GetVelocityByAngle(speed, angle);
}

}  // namespace Game::Runtime::System::Battle
