/*
 * Makes a shot act at intervals instead of on touch: it hits or pushes everybody in range, casts a
 * skill, or runs impacts. CycleRunComp keeps the time and calls Run, which its subclasses supply.
 * The range attacks share one Run: Found collects the colliders, their roles are kept as handles,
 * and Strike deals with one role at a time. A subclass changes the shape in FoundIn, the places in
 * Found or the effect in Strike.
 */
#include "battle/core/Battle.h"
#include "battle/core/PhysicsHelper.h"
#include "battle/core/RoleParts.h"
#include "battle/shots/BattleGenerateObject.h"
#include "battle/shots/BattleSize.h"
#include "battle/skills/ImpactBase.h"
#include "engine/base/Numbers.h"

namespace Game::Runtime::System::Battle {

using Engine::Collider;
using Engine::Vector2;

/// Repeats an action: [interval in ms, how many times (negative: forever), delay of the first one in ms].
class CycleRunComp : public BattleComponent {
 public:
  void InitData(const Params& params) override {
    // The first three values belong to the timer, so subclasses read their own from index 3 on.
    // With fewer than three, times_ stays 0 and the action runs once, without a delay.
    if (params.Count() < 3) return;
    interval_ = params.Seconds(0);
    times_ = params.Int(1);
    next_ = params.Seconds(2);
  }
  void OnUpdate(float seconds) override {
    if (!runs_) return;
    time_ += seconds;
    // When Run returns false, neither done_ nor next_ changes, so the attempt costs nothing and is
    // repeated in the next frame.
    if (time_ <= next_ || !Run()) return;
    ++done_;
    // The test comes after the run, so 0 times still gives one run, just like 1.
    if (times_ >= 0 && done_ >= times_) runs_ = false;
    // Counts from the time of this run, not from the planned one. After a long frame the missed
    // runs aren't made up for: with an interval of 0.5, a run at 1.2 is followed by one after 1.7.
    next_ = time_ + interval_;
  }

 protected:
  /// Returns false if it has to be tried again in the next frame.
  virtual bool Run() = 0;

 private:
  int times_ = 0, done_ = 0;
  float interval_ = 0, next_ = 0, time_ = 0;
  bool runs_ = true;
};

/// Hits everybody in range. If its row says so, the damage increases with their number.
class RangeAttackComp : public CycleRunComp {
 public:
  void InitData(const Params& params) override {
    CycleRunComp::InitData(params);
    addDamage_ = params.Hundredths(3);
  }
  void OnInit() override {
    // FoundIn multiplies the searched size by the same factor, so what is seen grows along with
    // what is hit.
    float scale = Owner().DamageRangePer();
    Owner().Object().SetLocalScale({scale, scale, 1});
  }
  // Undoes the scale from OnInit, so that the object doesn't carry it into another use.
  void OnRecycle() override { Owner().Object().SetLocalScale({1, 1, 1}); }

 protected:
  bool Run() override {
    auto found = Found();
    // Handles, as the death of one may remove others.
    std::vector<RoleHandle> roles;
    // Duplicates stay in: a role whom Found returns twice is struck twice, and also counts twice
    // for the damage.
    for (Collider* collider : found)
      if (BattleRole* role = ColliderGetRole(*collider)) roles.emplace_back(role);
    // Worked out once, before the first hit, so everybody gets the same damage even if some die
    // during the loop.
    int64_t damage = DamageFor(roles.size());
    // A hit may end this shot while the loop is still running. If its life number has changed by
    // then, the remaining roles are left alone, as the object no longer stands for this cast.
    uint32_t life = Owner().LifeNumber();
    for (const auto& role : roles)
      if (role && Owner().LifeNumber() == life) Strike(*role, damage);
    return true;
  }
  virtual void Strike(BattleRole& role, int64_t damage) { Owner().DealDamage(&role, damage); }
  virtual std::vector<Collider*> Found() {
    const auto* size = Owner().Object().Get<BattleSize>();
    // Without a BattleSize nobody is found, but the run still counts.
    return size ? FoundIn(size->Offset, size->Size) : std::vector<Collider*>();
  }
  virtual std::vector<Collider*> FoundIn(Vector2 offset, Vector2 size) {
    // Only size.x is used, as the radius; size.y has no effect on a circle. With size.x 2 and a
    // factor of 1.5 the radius is 3. The offset isn't scaled.
    return Engine::Physics::Current().OverlapCircle(Owner().GetPos() + offset, size.x * Owner().DamageRangePer(),
                                                    Layers());
  }
  uint32_t Layers() const {
    return Owner().Cfg().LayerMask == 1 ? BattleCfg::s_EnemyLayerMask : BattleCfg::s_WallLayerMask;
  }

 private:
  int64_t DamageFor(size_t count) const {
    const auto& sheet = *Owner().RefSkillAttrData();
    // A fixed part plus a part for each role found: 1 + 0.25 * 2 gives 1.5, which turns a base of
    // 100 into 150. A share of 1 or less is ignored below, so it can't reduce the damage.
    float share = sheet.AddRangeAttackHurtP() + (addDamage_ + sheet.AddRangeEachAttHurtP()) * static_cast<float>(count);
    int64_t base = Owner().CalculateDamage();
    return share > 1 ? Engine::Saturate<int64_t>(share * static_cast<float>(base)) : base;
  }
  float addDamage_ = 0;
};

// Adds nothing, as the base class already searches in a circle. It gives that shape a name of its
// own and a base for the circle attacks below.
class CircleRangeAttackComp : public RangeAttackComp {};

class BoxRangeAttackComp : public RangeAttackComp {
 protected:
  std::vector<Collider*> FoundIn(Vector2 offset, Vector2 size) override {
    return Engine::Physics::Current().OverlapBox(Owner().GetPos() + offset, size * Owner().DamageRangePer(), 0,
                                                 Layers());
  }
};

/// Several boxes: whoever stands in two of them is hit twice.
class MultiBoxRangeAttackComp final : public BoxRangeAttackComp {
  std::vector<Collider*> Found() override {
    std::vector<Collider*> all;
    const auto* boxes = Owner().Object().Get<BattleMultiPhysicsSize>();
    // Four numbers make a box: offset x and y, then size x and y. An incomplete group at the end
    // is left out, so 10 numbers give two boxes.
    for (size_t i = 0; boxes && i + 3 < boxes->PhysicsSizeList.size(); i += 4) {
      const float* box = &boxes->PhysicsSizeList[i];
      for (Collider* collider : FoundIn({box[0], box[1]}, {box[2], box[3]})) all.push_back(collider);
    }
    return all;
  }
};

/// Casts a skill where one of its victims dies.
class DieSkillCircleRangeAttackComp final : public CircleRangeAttackComp {
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(4), owner); }
  void InitData(const Params& params) override {
    // Skips the InitData of RangeAttackComp, so addDamage_ stays 0. Strike doesn't use the damage
    // passed to it either.
    CycleRunComp::InitData(params);
    skill_ = params.Int(4);
  }
  void Strike(BattleRole& role, int64_t) override {
    // Read before the hit, so that the skill is cast where he stood when he was struck.
    Vector2 place = role.GetAttackPos();
    Owner().DealDamage(&role);
    auto* caster = dynamic_cast<BattleRole*>(Owner().SkillData().Caster.Get());
    if (caster && !role.IsAlive())
      Battle::Current().Skills->DeploySkill(*caster, skill_, caster->IsEnemy(), place, nullptr);
  }
  int skill_ = 0;
};

/// Pushes its victims away, or pulls them in.
class CircleRangeAttackPhysComp final : public CircleRangeAttackComp {
  void InitData(const Params& params) override {
    // Calls the timer's InitData directly, because index 3 holds the force here and not the added
    // damage.
    CycleRunComp::InitData(params);
    if (params.Count() < 5) return;
    force_ = static_cast<float>(params.Int(3));
    away_ = params.Flag(4);
  }
  void Strike(BattleRole& role, int64_t) override {
    // The angle leads from the shot to the role, so it pushes him away as it is, and pulls him in
    // when turned by 180. No damage is done here.
    float angle = PhysicsHelper::CalcAngleByTwoPos(Owner().GetPos(), role.GetPos());
    if (auto* movement = role.GetBattleComponent<IEnemyMovement>())
      movement->SetApplyForce(force_, away_ ? angle : angle + 180);
  }
  void OnRecycle() override {
    // Only when the time has run out does it stop the roles who are still in range; those who have
    // left it before are not touched.
    if (Owner().TimeOver())
      for (Collider* collider : Found())
        if (BattleRole* role = ColliderGetRole(*collider))
          if (auto* movement = role->GetBattleComponent<IEnemyMovement>()) movement->RemoveSpeed();
    CircleRangeAttackComp::OnRecycle();
  }
  float force_ = 0;
  bool away_ = false;
};

// --- Casts

class DeploySkillComp : public CycleRunComp {
 public:
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(3), owner); }
  void InitData(const Params& params) override {
    CycleRunComp::InitData(params);
    skill_ = params.Int(3);
  }

 protected:
  bool Run() override {
    Owner().DeploySkill(skill_);
    return true;
  }
  int skill_ = 0;
};

/// Casts only while somebody is within its caster's reach.
class DeploySkillRangeReqComp final : public DeploySkillComp {
  bool Run() override {
    float reach = Owner().Caster().AttackYReq();
    bool reaches =
        std::ranges::any_of(Owner().GetEnemyRoleList(), [=](auto* role) { return role->GetPos().y < reach; });
    // Returning false makes CycleRunComp ask again in the next frame without counting a run. So
    // the cast comes as soon as somebody's y is below the reach, and the interval starts from
    // there.
    return reaches && DeploySkillComp::Run();
  }
};

/// Runs its impacts on the target of the cast.
class HasTargetImpactComp final : public CycleRunComp {
  bool Run() override {
    if (BattleRole* target = Owner().SkillData().Target.Get())
      Battle::Current().Skills->RunImpacts(Owner().Cfg().AttImpacts, Owner().RefSkillAttrData(), &Owner(), target);
    // The run counts even if the target is gone, so the shot doesn't wait for one.
    return true;
  }
};

// CycleRunComp and RangeAttackComp are only bases for the others, and get no name here.
void AddRangeAttacks(ShotComponents& names) {
  names.Add<BoxRangeAttackComp>("BoxRangeAttackComp");
  names.Add<MultiBoxRangeAttackComp>("MultiBoxRangeAttackComp");
  names.Add<CircleRangeAttackComp>("CircleRangeAttackComp");
  names.Add<DieSkillCircleRangeAttackComp>("DieSkillCircleRangeAttackComp");
  names.Add<CircleRangeAttackPhysComp>("CircleRangeAttackPhysComp");
  names.Add<DeploySkillComp>("DeploySkillComp");
  names.Add<DeploySkillRangeReqComp>("DeploySkillRangeReqComp");
  names.Add<HasTargetImpactComp>("HasTargetImpactComp");
}

}  // namespace Game::Runtime::System::Battle
