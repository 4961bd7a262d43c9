/*
 * Moves a shot in each frame: straight, in a spiral, towards a target, in an arc, in waves, or
 * along with its caster or target. InitData reads the row's values into fields, and OnInit uses
 * them for the first speed and rotation, so it has to come second. The straight, spiral and homing
 * flights steer through the owner's Speed and leave the step itself to the base class, while the
 * arc and the waves set the position themselves. RandomEnemy at the end chooses the targets for
 * the homing flight, and also serves the touch components.
 */
#include "battle/shots/Flights.h"
#include "battle/core/Battle.h"
#include "battle/core/PhysicsHelper.h"

namespace Game::Runtime::System::Battle {

using namespace PhysicsHelper;

static Engine::Random& Chance() { return Battle::Current().Random.Random(); }

// --- Straight

void DirMoveComp::InitData(const Params& params) {
  speed_ = static_cast<float>(params.Int(0, 10));
  upright_ = params.Flag(1);
}

void DirMoveComp::OnInit() {
  Owner().SetInitSpeed(speed_, Owner().GetRotation());
  // The speed has been set from the old rotation by now, so this turns only the shot itself. In
  // the other order, each upright shot would fly at angle 0.
  if (upright_) Owner().SetRotation(0);
}

void DirMoveComp::Turn(float angle) {
  // Replaces the whole speed, so its length is speed_ again after each turn.
  Owner().Speed = GetVelocityByAngle(speed_, angle);
  Owner().SetRotation(angle);
}

/// Flies in a spiral that becomes tighter.
class OrbitMoveComp final : public DirMoveComp {
  void InitData(const Params& params) override {
    // With fewer than four values the defaults stay. Then turn_ already equals maxTurn_, so the
    // shot flies in a circle that doesn't tighten.
    if (params.Count() < 4) return;
    speed_ = static_cast<float>(params.Int(0));
    turn_ = static_cast<float>(params.Int(1));
    maxTurn_ = static_cast<float>(params.Int(2));
    addTurn_ = static_cast<float>(params.Int(3));
  }
  void OnInit() override {
    DirMoveComp::OnInit();
    angle_ = Owner().GetRotation();
    Turn(angle_);
  }
  void OnUpdate(float seconds) override {
    // The limit is tested before the addition, so turn_ may end slightly above it: with a limit of
    // 1, addTurn_ 15 and frames of 0.02 s, it goes from 0.9 to 1.2 and stays there.
    if (turn_ < maxTurn_) turn_ += addTurn_ * seconds;
    angle_ = std::fmod(angle_ + turn_, 360.0f);  // turns by the same angle in each frame
    Turn(angle_);
    DirMoveComp::OnUpdate(seconds);
  }
  float angle_ = 0, turn_ = 0.1f, maxTurn_ = 0.1f, addTurn_ = 0.1f;
};

// --- Homing

void TrackMoveComp::InitData(const Params& params) {
  if (params.Count() < 2) return;
  speed_ = static_cast<float>(params.Int(0));
  homing_ = params.Hundredths(1);
}

void TrackMoveComp::OnInit() {
  DirMoveComp::OnInit();
  angle_ = Owner().GetRotation();
  FindTrackTarget();
}

void TrackMoveComp::FindTrackTarget() {
  target_ = {};
  wait_ = 0;
  if (BattleRole* found = RandomEnemy(Owner(), tracked_))
    SetTarget(found);
  else
    wait_ = Chance().Range(0.5f, 1.0f);
}

void TrackMoveComp::SetTarget(BattleRole* target) {
  target_ = target;
  wait_ = 0;
  // He is listed when he is chosen, not when he is hit, so a later search passes over him even if
  // the shot never reached him.
  if (target) tracked_.emplace_back(target);
}

void TrackMoveComp::GoOn(const RoleHandle& struck, BattleRole* next) {
  tracked_.push_back(struck);  // he may not have been the target, but only in its way
  // If next is null, wait_ is 0 now, so the next OnUpdate makes a search of its own.
  SetTarget(next);
}

void TrackMoveComp::OnUpdate(float seconds) {
  BattleRole* target = target_.Get();
  // A dead target counts as none. As SetTarget left wait_ at 0, the branch below looks for another
  // one in this same frame.
  if (target && !target->IsAlive()) target = nullptr;
  if (target) {
    // Turns by a share of the angle that is left, whatever the length of the frame: with homing_
    // 0.1 and 90 degrees to go, by 9 degrees.
    angle_ = LerpAngle(angle_, CalcAngleByTwoPos(Owner().GetPos(), target->GetHitPos()), homing_);
    Turn(angle_);
  } else if ((wait_ -= seconds) <= 0) {
    FindTrackTarget();
  }
  DirMoveComp::OnUpdate(seconds);
}

// --- Curves

/// Flies in an arc to the target's position at the time of the cast, then straight on.
class BezierMoveComp final : public DirMoveComp {
  void OnInit() override {
    start_ = last_ = Owner().GetPos();
    BattleRole* target = Owner().SkillData().Target.Get();
    if (target) {
      end_ = target->GetPos();
      middle_ = BezierGetMiddle(start_, end_, 2, 0.2f, Chance());
      float distance = Vector2::Distance(start_, end_);
      // With a speed of 10 and a distance of 20 this is 0.5 per second, so the arc takes 2
      // seconds. Without a target, or at distance 0, it stays 0, which means straight flight here
      // and in OnUpdate.
      progress_ = distance > 0 ? speed_ / distance : 0;
    }
    if (progress_ <= 0) return DirMoveComp::OnInit();
    OnUpdate(Engine::GetClock().deltaTime);  // so that it is turned the right way when it first appears
  }
  void OnUpdate(float seconds) override {
    if (progress_ <= 0) return DirMoveComp::OnUpdate(seconds);
    done_ += progress_ * seconds;
    if (done_ > 1) {
      // From the next frame on, the base class moves the shot. Its rotation still comes from the
      // last two points of the arc, so it leaves in the direction in which the arc ended.
      progress_ = 0;
      return Owner().SetInitSpeed(speed_, Owner().GetRotation());
    }
    Vector2 place = Bezier(done_, start_, middle_, end_);
    Owner().SetPos(place);
    Owner().SetRotation(CalcAngleByTwoPos(last_, place));
    last_ = place;
  }
  Vector2 start_, middle_, end_, last_;
  float progress_ = 0, done_ = 0;  // share of the way: per second, and so far
};

/// Flies in waves.
class SinMoveComp final : public DirMoveComp {
  void OnInit() override {
    DirMoveComp::OnInit();
    bool left = Chance().Range(0, 100) > 50;
    height_ = static_cast<float>(Chance().RangeInclusive(1, 2));
    // A vector of length 1 across the flight, to one side or the other at random. It gives the
    // direction of the first swing.
    side_ = Owner().Speed.Normalized().Rotated(left ? 90 : -90);
    line_ = Owner().GetPos();
    OnUpdate(Engine::GetClock().deltaTime);
  }
  void OnUpdate(float seconds) override {
    // line_ runs straight along the middle of the waves, and the position is worked out from it
    // anew each time, so the swings don't add up. The phase grows by Pi per second: a full wave
    // takes 2 seconds, and the shot is farthest out after half a second.
    line_ += Owner().Speed * seconds;
    Vector2 last = Owner().GetPos(), place = line_ + side_ * (height_ * std::sin(phase_));
    Owner().SetPos(place);
    Owner().SetRotation(CalcAngleByTwoPos(last, place));
    phase_ += Engine::Pi * seconds;
  }
  Vector2 side_, line_;
  float height_ = 1, phase_ = 0;
};

// --- Following somebody

/// Stays on its caster or target, and ends with him.
class FollowParentMoveComp : public BattleComponent {
 public:
  void InitData(const Params& params) override { followsTarget_ = params.Int(0) != 0; }
  void OnInit() override {
    const auto& cast = Owner().SkillData();
    followed_ = followsTarget_ ? Handle<BattleSceneObject>(cast.Target) : cast.Caster;
    // Remembers whether there was anybody at the start. If not, the shot stays where it is and
    // isn't ended here; if he disappears later, OnUpdate ends it.
    follows_ = static_cast<bool>(followed_);
  }
  void OnUpdate(float seconds) override {
    if (!follows_) return;
    BattleSceneObject* followed = followed_.Get();
    if (!followed || !followed->IsAlive()) return Owner().Over();
    Follow(*followed, seconds);
  }

 protected:
  virtual void Follow(BattleSceneObject& followed, float) { Owner().SetPos(followed.GetPos()); }
  Handle<BattleSceneObject> followed_;
  bool followsTarget_ = false, follows_ = false;
};

// Circles around the one whom it follows, at the distance radius_. The base class still decides
// when it ends.
class FollowParentCircleMoveComp final : public FollowParentMoveComp {
  void InitData(const Params& params) override {
    FollowParentMoveComp::InitData(params);
    if (params.Count() < 3) return;
    radius_ = static_cast<float>(params.Int(1));
    // The row gives radians per second, but angle_ is in degrees: 5 becomes about 286 degrees per
    // second.
    turn_ = static_cast<float>(params.Int(2)) * Engine::RadToDeg;
  }
  void OnInit() override {
    FollowParentMoveComp::OnInit();
    angle_ = Owner().GetRotation();
    // Puts it on the circle at once, as Follow would only bring it there bit by bit.
    if (auto* followed = followed_.Get()) Owner().SetPos(Place(*followed));
  }
  void Follow(BattleSceneObject& followed, float seconds) override {
    angle_ += turn_ * seconds;
    // Covers a fifth of the gap in each frame, so the shot trails behind its point on the circle.
    Owner().SetPos(Vector2::Lerp(Owner().GetPos(), Place(followed), 0.2f));
  }
  Vector2 Place(const BattleSceneObject& followed) const {
    return followed.GetPos() + GetVelocityByAngle(radius_, angle_);
  }
  float radius_ = 2, turn_ = 5 * Engine::RadToDeg, angle_ = 0;
};

void AddFlights(ShotComponents& names) {
  names.Add<DirMoveComp>("DirMoveComp");
  names.Add<OrbitMoveComp>("OrbitMoveComp");
  names.Add<TrackMoveComp>("TrackMoveComp");
  names.Add<TrackRandomEnemyMoveComp>("TrackRandomEnemyMoveComp");
  names.Add<BezierMoveComp>("BezierMoveComp");
  names.Add<SinMoveComp>("SinMoveComp");
  names.Add<FollowParentMoveComp>("FollowParentMoveComp");
  names.Add<FollowParentCircleMoveComp>("FollowParentCircleMoveComp");
}

// --- Choosing a target

BattleRole* RandomEnemy(const BattleGenerateObject& shot, const std::vector<RoleHandle>& except) {
  RoleList left = shot.GetEnemyRoleList();
  for (const auto& role : except) {
    // Handles whose role is gone are passed over, and so are roles who are no longer in the list.
    auto found = role ? std::ranges::find(left, role.Get()) : left.end();
    if (found != left.end()) left.erase(found);
  }
  return Battle::Current().Random.Sample(left);
}

}  // namespace Game::Runtime::System::Battle
