/*
 * Decides what happens when a shot touches something: it does damage, casts skills, passes
 * through, rebounds, or turns to another target, until its hits are used up. NormalCollisionComp
 * passes each touch to Strike, which returns the hit or none, and hands that to AfterHit, which
 * decides whether the shot ends. Subclasses replace one of these steps, or OnTouch as a whole. To
 * reach another target, they either tell the homing flight on the same shot or set its rotation
 * and speed themselves. Several add a bonus from the skill's attributes to their counters in
 * OnInit, so InitData has to run before it.
 */
#include "battle/core/Battle.h"
#include "battle/core/PhysicsHelper.h"
#include "battle/shots/BattleFollowObject.h"
#include "battle/shots/Flights.h"
#include "battle/skills/ImpactBase.h"
#include "engine/base/Lists.h"

namespace Game::Runtime::System::Battle {

using namespace PhysicsHelper;
using Engine::Collider;
using Hit = std::optional<DealDamageData>;  // none when there was nobody to hurt
// Somebody who can no longer be found through his handle counts as dead too.
static bool IsDead(const DealDamageData& hit) { return !hit.Behiter || !hit.Behiter->IsAlive(); }

static bool IsBorder(const Collider& other) { return other.Object().layer == BattleCfg::s_BorderLayer; }

/// Damages what it touches, and ends after that, or when it has left the field. The other classes change what happens
/// after a touch.
class NormalCollisionComp : public BattleComponent {
 public:
  void OnUpdate(float seconds) override {
    // Looks at the position about ten times per second, not in each frame, so a shot may live on
    // for a moment after it has left the field.
    if ((sinceTest_ += seconds) <= 0.1f) return;
    sinceTest_ = 0;
    float r = Owner().Radius(), width = BattleCfg::s_SceneRealWidth, height = BattleCfg::s_SceneRealHeight;
    if (!Engine::Rect{-width / 2 - r, -height / 2 - r, width + r, height + r}.Contains(Owner().GetPos()))
      Owner().Over();
  }
  void OnTouch(Collider& other) override {
    Hit hit = Strike(other);
    AfterHit(hit);
  }

 protected:
  virtual Hit Strike(Collider& other) { return Owner().DealDamage(ColliderGetRole(other)); }
  // Ends it even if there was no hit, so touching the border or anything else without a role is
  // enough.
  virtual void AfterHit(const Hit&) { Owner().Over(); }

 private:
  float sinceTest_ = 0;
};

/// Passes through everybody, and ends when its time is up.
class NoRecycleCollisionComp : public NormalCollisionComp {
 public:
  // Leaves out the base class's test of the position, so leaving the field doesn't end it.
  void OnUpdate(float) override {}
  void OnTouch(Collider& other) override {
    // The border is ignored altogether. Other touches still go through Strike and do damage, but
    // AfterHit does nothing afterwards.
    if (!IsBorder(other)) NormalCollisionComp::OnTouch(other);
  }

 protected:
  void AfterHit(const Hit&) override {}
};

/// Ends after a number of hits.
class AttackTimesCollisionComp final : public NoRecycleCollisionComp {
  void InitData(const Params& params) override { left_ = params.Int(0); }
  void AfterHit(const Hit& hit) override {
    // Touching something without hurting anybody doesn't use up a hit.
    if (!hit) return;
    // With 3 in the row, the third hit ends it. With 0, the first one does.
    if (--left_ <= 0) return Owner().Over();
    // Only a survivor has to be left on purpose: a dead target is noticed by the flight itself,
    // which then looks for a new one. For other kinds of flight nothing changes here.
    if (auto* flight = Owner().GetBattleComponent<TrackRandomEnemyMoveComp>(); flight && !IsDead(*hit))
      flight->FindTrackTarget();
  }
  int left_ = 0;
};

/// Null when there is no enemy besides the excepted ones.
static BattleRole* NearestEnemy(const BattleGenerateObject& shot, const std::vector<RoleHandle>& except) {
  BattleRole* nearest = nullptr;
  float best = std::numeric_limits<float>::max();
  for (BattleRole* role : shot.GetEnemyRoleList()) {
    // Squared distances are in the same order as the distances themselves, so no root is needed.
    float distance = (role->GetHitPos() - shot.GetPos()).LengthSquared();
    // The cheap comparison comes first, so the excepted ones are only searched for roles who would
    // be nearer. At equal distance, the one who comes first in the list stays.
    if (distance >= best || Engine::Contains(except, role)) continue;
    best = distance;
    nearest = role;
  }
  return nearest;
}

/// After each hit, flies on to the nearest enemy whom it hasn't hit yet.
class ChangeTargetCollisionComp : public NormalCollisionComp {
 public:
  void InitData(const Params& params) override { left_ = params.Int(0); }
  // Adds to the row's number: 2 in the row and a bonus of 1 allow three hits.
  void OnInit() override { left_ += Owner().RefSkillAttrData()->AddChainAttackTimes(); }
  void OnTouch(Collider& other) override {
    BattleRole* role = ColliderGetRole(other);
    // Somebody who was struck before is passed through without damage or a count. Things without a
    // role still go to the base class, but give no hit, so AfterHit lets the shot fly on.
    if (!role || !Engine::Contains(struck_, role)) NormalCollisionComp::OnTouch(other);
  }

 protected:
  void AfterHit(const Hit& hit) override {
    if (!hit) return;
    // Has to come before the search below, or the one just struck would usually be the nearest
    // enemy again.
    struck_.emplace_back(hit->Behiter);
    if (--left_ < 1) return Owner().Over();
    BattleRole* next = NearestEnemy(Owner(), struck_);
    // A homing flight sets the speed from its own target in each frame, so a direction set here
    // would be lost. It is told even if next is null, so that it lets go of the old target.
    if (auto* flight = Owner().GetBattleComponent<TrackMoveComp>()) return flight->GoOn(hit->Behiter, next);
    if (!next) return;
    float angle = CalcAngleByTwoPos(Owner().GetPos(), next->GetHitPos());
    Owner().SetRotation(angle);
    // Keeps the length of the speed and changes only its direction.
    Owner().Speed = GetVelocityByAngle(Owner().Speed.Length(), angle);
  }

 private:
  int left_ = 0;
  std::vector<RoleHandle> struck_;
};

/// The same, but casts a skill at each hit instead of doing damage.
class ChangeTargetDeploySkillCollisionComp final : public ChangeTargetCollisionComp {
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(1), owner); }
  void InitData(const Params& params) override {
    // The base class reads its count from index 0, so the skill is at index 1. PreLoadRes has to
    // use the same index, or another skill would be loaded ahead.
    ChangeTargetCollisionComp::InitData(params);
    skill_ = params.Int(1);
  }
  Hit Strike(Collider& other) override {
    Owner().DeploySkill(skill_);
    // Damage of 0 still goes through DealDamage, because AfterHit needs the returned hit to count
    // it and to find the next enemy.
    return Owner().DealDamage(ColliderGetRole(other), 0);
  }
  int skill_ = 0;
};

/// Casts a skill on critical hits.
class CritSkillCollisionComp final : public NormalCollisionComp {
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(0), owner); }
  void InitData(const Params& params) override { skill_ = params.Int(0); }
  void AfterHit(const Hit& hit) override {
    if (hit && hit->IsCrit) Owner().DeploySkill(skill_);
    // Ends after the first touch, critical or not.
    Owner().Over();
  }
  int skill_ = 0;
};

/// Casts a skill instead of doing damage.
class DeploySkillCollisionComp final : public NormalCollisionComp {
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(0), owner); }
  void InitData(const Params& params) override { skill_ = params.Int(0); }
  // Goes past Strike and AfterHit, so nobody is hurt, and any collider sets it off, the border
  // included.
  void OnTouch(Collider&) override {
    Owner().DeploySkill(skill_);
    Owner().Over();
  }
  int skill_ = 0;
};

/// Casts a skill when it touches anything, when it kills somebody, or for both.
class DieHitSkillCollisionComp final : public NormalCollisionComp {
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(0), owner); }
  void InitData(const Params& params) override {
    // With fewer than three values both flags stay off, so it behaves like NormalCollisionComp.
    if (params.Count() < 3) return;
    skill_ = params.Int(0);
    atTouch_ = params.Flag(1);
    atDeath_ = params.Flag(2);
  }
  void AfterHit(const Hit& hit) override {
    // The two conditions are independent: with both flags set, a touch that kills casts the skill
    // twice. The flag for touches works even when nobody was hit.
    if (atDeath_ && hit && IsDead(*hit)) Owner().DeploySkill(skill_);
    if (atTouch_) Owner().DeploySkill(skill_);
    Owner().Over();
  }
  int skill_ = 0;
  bool atTouch_ = false, atDeath_ = false;
};

/// Repeatedly hits the first target that it touches.
class MultiCollisionComp final : public NormalCollisionComp {
  void InitData(const Params& params) override {
    if (params.Count() < 2) return;
    left_ = params.Int(0);
    delay_ = params.Seconds(1);
  }
  void OnTouch(Collider& other) override {
    // Once it has a target, all other touches are ignored, and the hits come from OnUpdate.
    if (held_) return;
    struck_ = ColliderGetRole(other);
    // Something without a role, such as the border, ends it at once.
    if (!struck_) return Owner().Over();
    StrikeAgain();
  }
  void OnUpdate(float seconds) override {
    NormalCollisionComp::OnUpdate(seconds);
    // The base class may just have ended the shot, so it has to be alive for another hit. The wait
    // runs only while somebody is held.
    if (held_ && (wait_ -= seconds) <= 0 && Owner().IsAlive()) StrikeAgain();
  }
  void StrikeAgain() {
    held_ = true;
    // Added rather than set, so the time by which a frame overshot is taken off the next wait:
    // with a delay of 0.1 and wait_ at -0.02, the next one is 0.08.
    wait_ += delay_;
    Owner().DealDamage(struck_.Get());
    // Counts down even if the target has gone in the meantime, so the shot still comes to its end.
    // The default of 3 gives one hit at the touch and two more from OnUpdate.
    if (--left_ < 1) Owner().Over();
  }
  RoleHandle struck_;
  int left_ = 3;
  float delay_ = 0.1f, wait_ = 0;
  bool held_ = false;
};

/// Runs its impacts, but does no damage.
class OnlyImpactCollisionComp final : public NormalCollisionComp {
  Hit Strike(Collider& other) override { return Owner().DealDamage(ColliderGetRole(other), 0); }
};

/// Passes through enemies if its row says so, and rebounds from the border a few times.
class SpeCollisionComp : public NormalCollisionComp {
 public:
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(3), owner); }
  void InitData(const Params& params) override {
    // With fewer than two values, it ends at the first touch other than the border, and has no
    // rebounds of its own, only those that OnInit adds.
    if (params.Count() < 2) return;
    through_ = params.Flag(0);
    rebounds_ = params.Int(1);
    turns_ = params.Int(2, 1) == 1;
    // -1 means that no skill is cast on a rebound.
    skill_ = params.Int(3, -1);
  }
  void OnInit() override { rebounds_ += Owner().RefSkillAttrData()->AddReboundCount(); }
  void OnTouch(Collider& other) override {
    if (IsBorder(other))
      Rebound(other.Object().name);
    else
      NormalCollisionComp::OnTouch(other);
  }

 protected:
  void AfterHit(const Hit&) override {
    // The border never gets here, as OnTouch sends it to Rebound. So this is about roles and other
    // obstacles.
    if (!through_) Owner().Over();
  }

 private:
  void Rebound(const std::string& border) {
    Vector2 speed = Owner().Speed;
    // The border is told by its object's name, and any name other than the three tested below is
    // treated as the right side. Renaming these objects would make shots rebound in the wrong
    // direction.
    bool upDown = border == "Top" || border == "Bottom";
    bool towards = border == "Top"      ? speed.y > 0.01f
                   : border == "Bottom" ? speed.y < -0.01f
                   : border == "Left"   ? speed.x < -0.01f
                                        : speed.x > 0.01f;
    if (!towards) return;  // it has rebounded already
    // Lowered before the test below: with 2 rebounds, the third contact with a border still casts
    // the skill, and then ends the shot instead of turning it.
    --rebounds_;
    if (skill_ != -1) Owner().DeploySkill(skill_);
    if (rebounds_ < 0) return Owner().Over();
    Owner().Speed = upDown ? Vector2{speed.x, -speed.y} : Vector2{-speed.x, speed.y};
    // Mirrors the rotation in the same way as the speed: 30 degrees become 330 at the top or
    // bottom, and 150 at the sides.
    if (turns_) Owner().SetRotation((upDown ? 360 : 180) - Owner().GetRotation());
  }
  bool through_ = false, turns_ = true;
  int rebounds_ = 0, skill_ = -1;
};

// Hurts nobody and isn't stopped by anybody. What remains is the rebounding, with its skill and
// its limit.
class NoEffectSpeCollisionComp final : public SpeCollisionComp {
  Hit Strike(Collider&) override { return std::nullopt; }
  void AfterHit(const Hit&) override {}
};

/// Hits only its current target, then homes in on the next one.
class TrackMoveCollisionComp final : public NormalCollisionComp {
  void InitData(const Params& params) override { left_ = params.Int(0); }
  void OnInit() override {
    left_ += Owner().RefSkillAttrData()->AddChainAttackTimes();
    // Without a homing flight this is null, and then StrikeIfHunted ignores all touches.
    flight_ = Owner().GetBattleComponent<TrackMoveComp>();
  }
  void OnTouch(Collider& other) override { StrikeIfHunted(ColliderGetRole(other)); }
  void OnUpdate(float seconds) override {
    NormalCollisionComp::OnUpdate(seconds);
    // A contact that began before he became the target isn't reported again.
    BattleRole* target = flight_ ? flight_->Target() : nullptr;
    // The base class's update may have ended the shot, so that is checked before the contact.
    if (Owner().IsAlive() && isEnable_ && target && Owner().IsTouching(*target)) StrikeIfHunted(target);
  }
  void StrikeIfHunted(BattleRole* role) {
    // The order matters: DealDamage has an effect and therefore comes last, after it is certain
    // that this is the current target. A call that hurts nobody isn't counted.
    if (!flight_ || !role || role != flight_->Target() || !Owner().DealDamage(role)) return;
    if (--left_ < 1)
      Owner().Over();
    else
      flight_->FindTrackTarget();
  }
  TrackMoveComp* flight_ = nullptr;
  int left_ = 0;
};

/// Aims at one target after another, and flies straight from each to the next. It may also hurt others on its way.
class AimingCollisionComp final : public NormalCollisionComp {
  void InitData(const Params& params) override {
    left_ = params.Int(0);
    // Hurting others needs both the flag at index 1 and the share at index 2, so the flag only
    // counts if the row has three values.
    hurtsOthers_ = params.Count() >= 3 && params.Flag(1);
    hurtPer_ = params.Hundredths(2);
  }
  void OnInit() override {
    aimed_ = Owner().SkillData().Target;
    // Kept apart from the handle, so that a target who has vanished can be told from none at all:
    // if aims_ is true and the handle is empty, OnUpdate goes on to the next one.
    aims_ = static_cast<bool>(aimed_);
    left_ += Owner().RefSkillAttrData()->AddChainAttackTimes();
  }
  // The base class may end the shot, so it has to be alive for the rest. isNewAim_ is cleared
  // before StrikeAimed is called, because that may choose another target and set it again for him;
  // clearing it afterwards would skip the test of his contact.
  void OnUpdate(float seconds) override {
    NormalCollisionComp::OnUpdate(seconds);
    if (!Owner().IsAlive() || !aims_) return;
    // A target who dies before the hit counts as hit.
    if (!aimed_ || !aimed_->IsAlive()) return Next(nullptr);
    // A contact that began before he became the target isn't reported again.
    if (std::exchange(isNewAim_, false) && isEnable_ && Owner().IsTouching(*aimed_)) StrikeAimed();
  }
  void OnTouch(Collider& other) override {
    BattleRole* role = ColliderGetRole(other);
    // Also keeps a touch without a role from matching an empty aimed_ below.
    if (!role) return;
    if (role == aimed_.Get())
      StrikeAimed();
    else if (hurtsOthers_)
      Owner().DealSideDamage(role, Owner().CalculateDamage(hurtPer_));
  }
  void StrikeAimed() {
    BattleRole* role = aimed_.Get();
    // Without a hit it keeps its aim, and the count doesn't change.
    if (Owner().DealDamage(role)) Next(role);
  }
  void Next(BattleRole* struck) {
    // Null comes from OnUpdate, for a target who died before the hit. He uses up one of the hits
    // too, but there is nobody to list.
    if (struck) struck_.emplace_back(struck);
    if (--left_ < 1) return Owner().Over();
    BattleRole* next = RandomEnemy(Owner(), struck_);
    aimed_ = next;
    // If nobody is left, it stops aiming for good and flies straight on. It can still hurt others
    // on its way, and ends when it leaves the field.
    aims_ = isNewAim_ = next != nullptr;
    if (!next) return;
    float angle = CalcAngleByTwoPos(Owner().GetPos(), next->GetBodyCenter());
    Owner().SetRotation(angle);
    // Sets the direction once, and keeps the speed. There is no homing, so a target who moves may
    // be missed.
    Owner().Speed = GetVelocityByAngle(Owner().Speed.Length(), angle);
  }
  RoleHandle aimed_;
  std::vector<RoleHandle> struck_;
  bool aims_ = false, isNewAim_ = false, hurtsOthers_ = false;
  float hurtPer_ = 0;
  int left_ = 0;
};

/// A growing circle that hits everybody whom it reaches.
class RadiusChangeCollisionComp final : public NoRecycleCollisionComp {
  void InitData(const Params& params) override {
    if (params.Count() < 3) return;
    time_ = params.Seconds(0);
    from_ = params.Hundredths(1);
    to_ = params.Hundredths(2);
  }
  // Sets the starting radius at once, so that the collider doesn't keep its former size until the
  // first update.
  void OnInit() override { OnUpdate(0); }
  void OnUpdate(float seconds) override {
    grown_ += seconds;
    auto* circle = dynamic_cast<Engine::CircleCollider*>(Owner().Collider());
    // The share of the time stops at 1, so the circle keeps its final size. With the defaults it
    // has grown by half after 1.5 s: 0.3 + 0.5 * 4.7 = 2.65. A time of 0 gives the full size
    // immediately.
    if (circle) circle->radius = from_ + (time_ > 0 ? std::min(grown_ / time_, 1.0f) : 1) * (to_ - from_);
  }
  float time_ = 3, from_ = 0.3f, to_ = 5, grown_ = 0;
};

/// Does damage with all its parts, for a limited time.
class BattleMultiFollowCtrl final : public NoRecycleCollisionComp {
  void InitData(const Params& params) override { time_ = params.Seconds(0); }
  void OnInit() override {
    parts_ = Owner().Object().GetAllBelow<BattleFollowObject>();
    // Connects each part to this component; OnRecycle has to undo it.
    for (auto* part : parts_) part->Init(this);
  }
  void OnUpdate(float seconds) override {
    // When the time is over, it is only switched off, and its parts are no longer updated. The
    // shot itself isn't ended here.
    if ((lived_ += seconds) > time_) isEnable_ = false;
    if (isEnable_)
      for (auto* part : parts_) part->UpdateSelf();
  }
  void OnRecycle() override {
    // Takes the connection back, so that no part keeps pointing to this component after the shot
    // has been recycled.
    for (auto* part : parts_) part->Init(nullptr);
  }
  std::vector<BattleFollowObject*> parts_;
  float time_ = 0, lived_ = 0;
};

// Two classes are entered under a second name: NoRecycleCollisionComp also as
// NoRecycleBeadsCollisionComp, and NormalCollisionComp also as BattleFollowCtrl. A change to
// either class therefore affects both of its names.
void AddTouches(ShotComponents& names) {
  names.Add<NormalCollisionComp>("NormalCollisionComp");
  names.Add<MultiCollisionComp>("MultiCollisionComp");
  names.Add<NoRecycleCollisionComp>("NoRecycleCollisionComp");
  names.Add<DeploySkillCollisionComp>("DeploySkillCollisionComp");
  names.Add<ChangeTargetCollisionComp>("ChangeTargetCollisionComp");
  names.Add<AimingCollisionComp>("AimingCollisionComp");
  names.Add<ChangeTargetDeploySkillCollisionComp>("ChangeTargetDeploySkillCollisionComp");
  names.Add<AttackTimesCollisionComp>("AttackTimesCollisionComp");
  names.Add<DieHitSkillCollisionComp>("DieHitSkillCollisionComp");
  names.Add<CritSkillCollisionComp>("CritSkillCollisionComp");
  names.Add<OnlyImpactCollisionComp>("OnlyImpactCollisionComp");
  names.Add<SpeCollisionComp>("SpeCollisionComp");
  names.Add<NoEffectSpeCollisionComp>("NoEffectSpeCollisionComp");
  names.Add<NoRecycleCollisionComp>("NoRecycleBeadsCollisionComp");
  names.Add<TrackMoveCollisionComp>("TrackMoveCollisionComp");
  names.Add<RadiusChangeCollisionComp>("RadiusChangeCollisionComp");
  names.Add<BattleMultiFollowCtrl>("BattleMultiFollowCtrl");
  names.Add<NormalCollisionComp>("BattleFollowCtrl");
}

}  // namespace Game::Runtime::System::Battle
