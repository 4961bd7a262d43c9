/*
 * Turns a skill's generate row into the list of objects that a cast sets loose, each with its
 * position, angle and perhaps a target. `GenerateCasts` bundles the cast into a `Gun`, and
 * `GenerateOneOf` finds the `Generate` overload for the row's type. Most of the work is shared:
 * `ForEachTarget` makes one object per target, `Ring` spreads them around a role, and `Volley`
 * places them by a fire info row and a pattern. `nullopt` means that there was nothing to fire at
 * or with.
 */
#include "battle/core/Battle.h"
#include "battle/core/PhysicsHelper.h"
#include "battle/skills/SkillDeploy.h"
#include "config/Tables.h"

namespace Game::Runtime::System::Battle {

using namespace PhysicsHelper;
using Casts = std::optional<std::vector<SkillData>>;

namespace {

/// What a generator needs to know about a cast.
struct Gun {
  // These are references, so a `Gun` must not outlive the call of `GenerateCasts` that makes it.
  SkillDeploy& deploy;
  BattleSceneObject& caster;
  const Cfg::SkillGenerate& row;
  // Belongs to the caller of `GenerateCasts`, so that a place chosen by one shot is still known to
  // the next.
  std::optional<Vector2>& place;

  Engine::Random& Chance() const { return Battle::Current().Random.Random(); }
  SkillData Shot(Vector2 pos, float angle = 0, BattleRole* target = nullptr) const {
    return {&caster, target, caster.IsEnemy(), pos, angle};
  }
  // Searches anew with each call and leaves out targets that are gone, so callers may use the
  // pointers without a check.
  RoleList Targets() const {
    RoleList living;
    for (const auto& target : deploy.FindTarget())
      if (target) living.push_back(target.Get());
    return living;
  }
};

/// An object for each target, at a place that depends on him.
template <class Place>
Casts ForEachTarget(const Gun& gun, Place place) {
  std::vector<SkillData> casts;
  for (BattleRole* target : gun.Targets()) casts.push_back(place(*target));
  // Having no target is reported as `nullopt` rather than as an empty list.
  return casts.empty() ? std::nullopt : Casts(std::move(casts));
}

// Spreads the objects evenly over the full circle: a count of 3 gives 0, 120 and 240 degrees. The
// role itself is their target. A caster that is no `BattleRole`, or a count of 0, gives `nullopt`.
Casts Ring(const Gun& gun, int count) {
  std::vector<SkillData> casts;
  auto* role = dynamic_cast<BattleRole*>(&gun.caster);
  for (int i = 0; role && i < count; ++i)
    casts.push_back(gun.Shot(role->GetAttackPos(), 360.0f / static_cast<float>(count) * static_cast<float>(i), role));
  return casts.empty() ? std::nullopt : Casts(std::move(casts));
}

// A shot relative to its volley: `Volley` adds `Pos` to the muzzle and `Rotation` to the aim.
struct Fire {
  Vector2 Pos;
  float Rotation;
};

/// Places the shots on an ellipse around the muzzle, whatever the target is.
std::vector<Fire> Still(const Cfg::FireInfoCfg& row, float) {
  std::vector<Fire> shots;
  for (int i = 0; i < row.Num; ++i) {
    // Counts from 0, so the first shot is at `StartAngle` itself: with 0, a step of 30 and 3
    // shots, the angles are 0, 30 and 60.
    float angle = row.StartAngle + row.AddAngle * static_cast<float>(i);
    Vector2 direction = Vector2{1, 0}.Rotated(angle);
    // The offsets are the half axes of the ellipse. Equal offsets give a circle.
    shots.push_back({{row.OffsetX * direction.x, row.OffsetY * direction.y}, row.IsConsiderAngle ? angle : 0});
  }
  return shots;
}

/// Places the shots relative to the direction of the target: ahead by `OffsetX`, then on a circle around that point.
std::vector<Fire> Aimed(const Cfg::FireInfoCfg& row, float aim) {
  std::vector<Fire> shots;
  // Counts from 1, unlike `Still`: with a start of 0, a step of 30 and 3 shots, the angles are 30,
  // 60 and 90.
  for (int i = 1; i <= row.Num; ++i) {
    float angle = row.StartAngle + row.AddAngle * static_cast<float>(i);
    // For an aim of 90 and an angle of 30, the shot starts `OffsetX` ahead in direction 90 and
    // then `OffsetY` further in direction 60.
    shots.push_back({Vector2{row.OffsetX, 0}.Rotated(aim) + Vector2{row.OffsetY, 0}.Rotated(aim - angle),
                     row.IsConsiderAngle ? angle : 0});
  }
  return shots;
}

// Both patterns have the same signature, so this works with either. An unknown fire info id gives
// `nullopt`, but a row with no shots gives an empty list.
template <class Pattern>
Casts Volley(const Gun& gun, int fireInfo, Vector2 from, float aim, Pattern pattern) {
  const auto* row = Battle::Current().Tables->FireInfo.GetOrDefault(fireInfo);
  if (!row) return std::nullopt;
  std::vector<SkillData> casts;
  for (const Fire& shot : pattern(*row, aim)) casts.push_back(gun.Shot(from + shot.Pos, aim + shot.Rotation));
  return casts;
}

/// Only skills with a single target are aimed.
bool Aims(const Gun& gun) {
  const auto& target = gun.deploy.Cfg().Target;
  return SkillFindTarget::TargetIsNearestEnemys(target.Type) && target.Value <= 1;
}
// Without a target, or for a skill that is not aimed, the angle is 0. The search for targets is
// skipped when its result would not matter.
float AimAtFirst(const Gun& gun) {
  auto targets = Aims(gun) ? gun.Targets() : RoleList();
  return targets.empty() ? 0 : CalcAngleByTwoPos(gun.caster.GetAttackPos(), targets[0]->GetHitPos());
}

// --- One function for each type of row

Casts Generate(const Gun& gun, const Cfg::SkillGenerateNormal&) {
  return ForEachTarget(gun, [&](BattleRole& target) { return gun.Shot(target.GetHitPos(), 0, &target); });
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateNormalOnSkillPos&) {
  // One object for each target, but all at the skill's position: they differ only in the target
  // they carry.
  return ForEachTarget(gun, [&](BattleRole& target) { return gun.Shot(gun.deploy.SkillData().Pos, 0, &target); });
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateDirect&) {
  return Casts{{gun.Shot(gun.deploy.SkillData().Pos)}};
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateDirectReverse&) {
  const auto& cast = gun.deploy.SkillData();
  // An angle of 30 becomes 210. The sum is not brought back below 360 here.
  return Casts{{gun.Shot(cast.Pos, cast.Angle + 180)}};
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateBeads&) {
  // Enemies and towers share nothing with the heroes' side, so they get a count of 0 and fire
  // nothing.
  const auto* side = GetHeroGlobalAttrCtrl(&gun.caster);
  return Ring(gun, side ? side->MonkBallCount : 0);
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateEnemyBeads& row) { return Ring(gun, row.BallCount); }

Casts Generate(const Gun& gun, const Cfg::SkillGenerateNearest&) {
  if (!SkillFindTarget::TargetIsNearestEnemys(gun.deploy.Cfg().Target.Type)) return std::nullopt;
  // All shots leave from the same muzzle, each turned towards its own target.
  return ForEachTarget(gun, [&](BattleRole& target) {
    Vector2 from = gun.caster.GetAttackPos();
    return gun.Shot(from, CalcAngleByTwoPos(from, target.GetHitPos()), &target);
  });
}

Casts Generate(const Gun& gun, const Cfg::SkillGenerateBullet& row) {
  return Volley(gun, row.FireInfo, gun.caster.GetAttackPos(), AimAtFirst(gun), Still);
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateBulletTwo& row) {
  return Volley(gun, row.FireInfo, gun.caster.GetAttackPos(), AimAtFirst(gun), Aimed);
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateBulletPos& row) {
  Vector2 from = gun.deploy.SkillData().Pos;
  // Measured from the skill's position, which need not be the caster's. So the nearest enemy is
  // looked up again from there instead of using the skill's own targets.
  auto near = Aims(gun) ? SkillFindTarget::Nearest(gun.caster.GetEnemyRoleList(), from, 1) : RoleList();
  return Volley(gun, row.FireInfo, from, near.empty() ? 0 : CalcAngleByTwoPos(from, near[0]->GetPos()), Aimed);
}

Casts Generate(const Gun& gun, const Cfg::SkillGenerateRandomRange& row) {
  // Halved as a float, so that odd sizes keep their half: a width of 5 gives -2.5 to 2.5. The
  // range lies around the origin of the scene, not around the caster.
  float w = static_cast<float>(row.Width) / 2, h = static_cast<float>(row.Height) / 2;
  float x = gun.Chance().Range(-w, w), y = gun.Chance().Range(-h, h);
  return Casts{{gun.Shot({x, y})}};
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateRandomRangePer& row) {
  auto& battle = Battle::Current();
  float x = gun.Chance().Range(row.XMinPer, row.XMaxPer), y = gun.Chance().Range(row.YMinPer, row.YMaxPer);
  return Casts{{gun.Shot({battle.GetSceneXPer(x), battle.GetSceneYPer(y)}, row.Angle)}};
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateRandomAngle& row) {
  if (row.AngleList.empty()) return std::nullopt;
  auto angle = static_cast<float>(Battle::Current().Random.Sample(row.AngleList));
  // Spreads the chosen angle to both sides: 90 with a random value of 10 ends between 80 and 100.
  angle += gun.Chance().Range(-row.RandomValue, row.RandomValue);
  return Casts{{gun.Shot(gun.deploy.SkillData().Pos, angle)}};
}

/// All shots go to the place that the first one has chosen.
Casts Generate(const Gun& gun, const Cfg::SkillGenerateRepeatSameTarget&) {
  // Only a shot that finds a target sets the place. If there is none yet, the next shot searches
  // again.
  if (!gun.place) {
    auto targets = gun.Targets();
    if (targets.empty()) return std::nullopt;
    gun.place = targets[0]->GetHitPos();
  }
  return Casts{{gun.Shot(*gun.place)}};
}
Casts Generate(const Gun& gun, const Cfg::SkillGenerateRepeatNewTarget&) {
  // Unlike the row above, this searches for every shot, and the shot carries its target along.
  auto targets = gun.Targets();
  if (targets.empty()) return std::nullopt;
  return Casts{{gun.Shot(targets[0]->GetPos(), 0, targets[0])}};
}

/// Calls the function for the row's type. Returns false if it is none of these types.
template <class... Rows>
bool GenerateOneOf(const Gun& gun, Casts& casts) {
  auto isOf = [&]<class Row>(std::type_identity<Row>) {
    // Compares the exact type, which makes the cast below valid. A type derived from a listed one
    // does not match and needs its own entry.
    if (gun.row.GetTypeId() != Cfg::TypeId<Row>) return false;
    casts = Generate(gun, static_cast<const Row&>(gun.row));
    return true;
  };
  // Stops at the first match. The result is true even if that row had nothing to fire, which keeps
  // an unknown type apart from a lack of targets.
  return (isOf(std::type_identity<Rows>()) || ...);
}

}  // namespace

// Tells how many shots a cast is meant to have, without firing. Volleys use the number in their
// fire info; if that is missing, or for other rows, the skill's target count decides: 3 gives 3,
// and 0 still gives 1.
int CountOfShots(const Cfg::BattleSkillCfg& skill) {
  const auto& row = *skill.Generate;
  const Cfg::FireInfoCfg* volley = nullptr;
  if (const auto* bullet = dynamic_cast<const Cfg::SkillGenerateBullet*>(&row)) volley = bullet->FireInfo_Ref;
  if (const auto* bullet = dynamic_cast<const Cfg::SkillGenerateBulletTwo*>(&row)) volley = bullet->FireInfo_Ref;
  if (const auto* bullet = dynamic_cast<const Cfg::SkillGenerateBulletPos*>(&row)) volley = bullet->FireInfo_Ref;
  if (volley) return volley->Num;
  return SkillFindTarget::TargetIsNearestEnemys(skill.Target.Type) ? std::max(1, skill.Target.Value) : 1;
}

Casts GenerateCasts(SkillDeploy& deploy, std::optional<Vector2>& place) {
  BattleSceneObject* caster = deploy.Caster();
  if (!caster) return std::nullopt;
  const Gun gun{deploy, *caster, *deploy.Cfg().Generate, place};
  Casts casts;
  // A new row type needs an overload of `Generate` above and an entry in this list. Without the
  // entry it only leads to the warning below.
  const bool known =
      GenerateOneOf<Cfg::SkillGenerateNormal, Cfg::SkillGenerateNormalOnSkillPos, Cfg::SkillGenerateDirect,
                    Cfg::SkillGenerateDirectReverse, Cfg::SkillGenerateBeads, Cfg::SkillGenerateEnemyBeads,
                    Cfg::SkillGenerateNearest, Cfg::SkillGenerateBullet, Cfg::SkillGenerateBulletTwo,
                    Cfg::SkillGenerateBulletPos, Cfg::SkillGenerateRandomRange, Cfg::SkillGenerateRandomRangePer,
                    Cfg::SkillGenerateRandomAngle, Cfg::SkillGenerateRepeatSameTarget,
                    Cfg::SkillGenerateRepeatNewTarget>(gun, casts);
  if (!known) Engine::Log::Warning("Skill {}: '{}' sets nothing loose", deploy.Cfg().ID, gun.row.GetKind());
  return casts;
}

}  // namespace Game::Runtime::System::Battle
