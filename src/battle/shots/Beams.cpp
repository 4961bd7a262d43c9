#include "battle/shots/Beams.h"

#include <ranges>

#include "battle/core/Battle.h"
#include "battle/shots/Flights.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"

namespace Game::Runtime::System::Battle {

using Engine::Vector2;

static bool Holds(const RoleHandle& role) { return role && role->IsAlive() && role->IsInBattle; }
/// Finds the nearest of those whom its caster can aim at.
static BattleRole* Nearest(const BattleGenerateObject& shot, Vector2 from) {
  auto found = SkillFindTarget::Nearest(shot.GetEnemyRoleList(), from, 1);
  return found.empty() ? nullptr : found[0];
}

// --- Rays: [number of targets, ms between two hits, skill cast at each hit]

/// Holds the nearest enemy, and further ones at random.
class LaserMultiComp : public BeamComp {
 public:
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(2), owner); }
  void InitData(const Params& params) override {
    if (params.Count() < 2) return;
    targets_.resize(static_cast<size_t>(std::max(params.Int(0), 0)));
    tick_ = params.Seconds(1);
    skill_ = params.Int(2, -1);
  }
  void OnInit() override { Hold(); }
  void OnRecycle() override {
    if (auto* skill = CastersSkill()) skill->PauseSound(true);
  }
  void OnUpdate(float seconds) override {
    Hold();
    if (auto* skill = CastersSkill()) skill->PauseSound(std::ranges::none_of(targets_, Holds));
    float tick = tick_ / (1 + (Owner().HeroSide() ? Owner().HeroSide()->LaserDamageAddHZ : 0));
    if ((time_ += seconds) < tick) return;
    time_ -= tick;
    auto struck = targets_;
    uint32_t life = Owner().LifeNumber();
    for (const auto& target : struck) {
      if (Owner().LifeNumber() != life) return;
      if (!Holds(target)) continue;
      if (skill_ > 0) CastAt(*target);
      Owner().DealBeamDamage(target.Get());
    }
  }
  std::vector<Vector2> Corners() const override {
    std::vector<Vector2> corners{Start()};
    for (const auto& target : targets_)
      if (Holds(target)) corners.push_back(target->GetHitPos());
    return corners;
  }

 protected:
  virtual Vector2 Start() const { return Owner().SkillData().Pos; }
  virtual BattleRole* FindFirst() {
    auto* skill = CastersSkill();
    if (!skill || skill->Cfg().Target.Type != Cfg::SkillTarget::NearestEnemysBossFirst)
      return Nearest(Owner(), Start());
    auto found = SkillFindTarget::GetTarget(skill->Cfg().Target.Type, nullptr, Owner().GetBindBattleRole(), 1);
    return found.empty() ? nullptr : found[0].Get();
  }
  virtual BattleRole* FindNext() { return RandomEnemy(Owner(), targets_); }

 private:
  void Hold() {
    if (!targets_.empty() && !Holds(targets_[0])) targets_[0] = FindFirst();
    // The others whom it still holds move up, so that the ray goes on to new ones from there.
    auto others = targets_ | std::views::drop(1);
    for (auto& free : std::ranges::remove_if(others, std::not_fn(Holds))) free = FindNext();
  }
  SkillDeploy* CastersSkill() const {
    BattleRole* caster = Owner().GetBindBattleRole();
    auto* skill = caster ? caster->GetBattleComponent<SkillCtrl>() : nullptr;
    return skill ? skill->Deploy() : nullptr;
  }
  void CastAt(BattleRole& target) {
    SkillData cast = Owner().SkillData();
    cast.Caster = &Owner();
    cast.Pos = target.GetPos();
    cast.IsEnemy = Owner().IsEnemy();
    SkillSystem::Current().DeploySkill(skill_, cast, Owner().RefSkillAttrData());
  }
  std::vector<RoleHandle> targets_ = std::vector<RoleHandle>(1);  // some may be lost for now
  float tick_ = 0.5f, time_ = 0;
  int skill_ = -1;
};

static Vector2 AttackPosOf(const BattleGenerateObject& shot) {
  BattleSceneObject* caster = shot.SkillData().Caster.Get();
  return caster ? caster->GetAttackPos() : shot.SkillData().Pos;
}

/// Starts at its caster's hand, and holds the target of the cast, and further ones at random.
class LaserMultiRandomComp : public LaserMultiComp {
 protected:
  Vector2 Start() const override { return AttackPosOf(Owner()); }
  BattleRole* FindFirst() override { return Owner().SkillData().Target.Get(); }
};

/// Hits the wall with all its rays.
class EnemyLaserMultiComp final : public LaserMultiRandomComp {
  BattleRole* FindFirst() override { return Battle::Current().Wall.Get(); }
  BattleRole* FindNext() override { return FindFirst(); }
};

// --- Lightning

/// A single bolt from its caster to the target of the cast. It follows both of them until one is gone.
class ChainLightningComp final : public BeamComp {
  void OnInit() override {
    OnUpdate(0);
    Owner().DealBeamDamage(Owner().SkillData().Target.Get());
  }
  void OnUpdate(float) override {
    const auto& cast = Owner().SkillData();
    if (!IsStill()) corners_ = {cast.Caster->GetAttackPos(), cast.Target->GetHitPos()};
  }
  float Spread() const override { return 0.5f; }
  bool IsStill() const override { return !Owner().SkillData().Caster || !Holds(Owner().SkillData().Target); }
  std::vector<Vector2> Corners() const override { return corners_; }

  std::vector<Vector2> corners_;  // stored, so that they outlive a target whom the bolt kills
};

/// Jumps from one target to the next: [number of targets, ms between two jumps, ms that it stays visible afterwards].
class ChainLightningMultiComp : public BeamComp {
 public:
  void InitData(const Params& params) override {
    if (params.Count() < 3) return;
    count_ = static_cast<size_t>(std::max(params.Int(0), 0));
    delay_ = params.Seconds(1);
    stays_ = params.Seconds(2);
  }
  void OnInit() override {
    start_ = Start();
    const auto& first = Owner().SkillData().Target;
    Add(Holds(first) ? first.Get() : Nearest(Owner(), start_));
  }
  void OnUpdate(float seconds) override {
    leap_ += seconds;
    if (leap_ >= delay_ && struck_ < targets_.size()) {
      leap_ -= delay_;
      uint32_t life = Owner().LifeNumber();
      Owner().DealBeamDamage(targets_[struck_++].Get());
      if (Owner().LifeNumber() != life) return;
      if (targets_.size() < count_) Add(RandomEnemy(Owner(), targets_));
    }
    if ((lived_ += seconds) >= stays_ + delay_ * static_cast<float>(count_)) Owner().Over();
  }
  float Spread() const override { return 0.35f; }
  std::vector<Vector2> Corners() const override {
    std::vector<Vector2> corners{start_};
    for (const auto& target : targets_)
      if (Holds(target)) corners.push_back(target->GetHitPos());
    return corners;
  }

 protected:
  virtual Vector2 Start() const { return Owner().SkillData().Pos; }

 private:
  void Add(BattleRole* target) {
    if (target) targets_.emplace_back(target);
  }
  Vector2 start_;
  std::vector<RoleHandle> targets_;
  size_t count_ = 3, struck_ = 0;
  float delay_ = 0.1f, stays_ = 0, leap_ = 0, lived_ = 0;
};

class ChainLightningMultiFromAttackComp final : public ChainLightningMultiComp {
  float Spread() const override { return 0.5f; }
  Vector2 Start() const override { return AttackPosOf(Owner()); }
};

void AddBeams(ShotComponents& names) {
  names.Add<ChainLightningComp>("ChainLightningComp");
  names.Add<ChainLightningMultiComp>("ChainLightningMultiComp");
  names.Add<ChainLightningMultiFromAttackComp>("ChainLightningMultiFromAttackComp");
  names.Add<LaserMultiComp>("LaserMultiComp");
  names.Add<LaserMultiRandomComp>("LaserMultiRandomComp");
  names.Add<EnemyLaserMultiComp>("EnemyLaserMultiComp");
}

}  // namespace Game::Runtime::System::Battle
