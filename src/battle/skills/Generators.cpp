#include "battle/core/Battle.h"
#include "battle/core/PhysicsHelper.h"
#include "battle/skills/SkillDeploy.h"
#include "config/Tables.h"

namespace Game::Runtime::System::Battle {

using namespace PhysicsHelper;
using Casts = std::optional<std::vector<SkillData>>;

namespace {

/// One cast of a skill, as its generator sees it.
struct Gun {
  SkillDeploy& deploy;
  BattleSceneObject& caster;
  const Cfg::SkillGenerate& row;
  Aim& aim;

  Engine::Random& Chance() const { return Battle::Current().Random.Random(); }
  SkillData Shot(Vector2 pos, float angle = 0, BattleRole* target = nullptr) const {
    return {&caster, target, caster.IsEnemy(), pos, angle};
  }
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
  return casts.empty() ? std::nullopt : Casts(std::move(casts));
}

Casts Ring(const Gun& gun, int count) {
  std::vector<SkillData> casts;
  auto* role = dynamic_cast<BattleRole*>(&gun.caster);
  for (int i = 0; role && i < count; ++i)
    casts.push_back(gun.Shot(role->GetAttackPos(), 360.0f / static_cast<float>(count) * static_cast<float>(i), role));
  return casts.empty() ? std::nullopt : Casts(std::move(casts));
}

struct Fire {
  Vector2 Pos;
  float Rotation;
};

/// On an ellipse around the muzzle, the same whatever is aimed at.
std::vector<Fire> Still(const Cfg::FireInfoCfg& row, float) {
  std::vector<Fire> shots;
  for (int i = 0; i < row.Num; ++i) {
    float angle = row.StartAngle + row.AddAngle * static_cast<float>(i);
    Vector2 direction = Vector2{1, 0}.Rotated(angle);
    shots.push_back({{row.OffsetX * direction.x, row.OffsetY * direction.y}, row.IsConsiderAngle ? angle : 0});
  }
  return shots;
}

/// Turned with the aim: so far ahead, and on a circle around that.
std::vector<Fire> Aimed(const Cfg::FireInfoCfg& row, float aim) {
  std::vector<Fire> shots;
  for (int i = 1; i <= row.Num; ++i) {
    float angle = row.StartAngle + row.AddAngle * static_cast<float>(i);
    shots.push_back({Vector2{row.OffsetX, 0}.Rotated(aim) + Vector2{row.OffsetY, 0}.Rotated(aim - angle),
                     row.IsConsiderAngle ? angle : 0});
  }
  return shots;
}

template <class Pattern>
Casts Volley(const Gun& gun, int fireInfo, Vector2 from, float aim, Pattern pattern) {
  const auto* row = Battle::Current().Tables->FireInfo.GetOrDefault(fireInfo);
  if (!row) return std::nullopt;
  std::vector<SkillData> casts;
  for (const Fire& shot : pattern(*row, aim)) casts.push_back(gun.Shot(from + shot.Pos, aim + shot.Rotation));
  return casts;
}

/// Aims only while one target is asked for.
bool Aims(const Gun& gun) {
  const auto& target = gun.deploy.Cfg().Target;
  return SkillFindTarget::TargetIsNearestEnemys(target.Type) && target.Value <= 1;
}
float AimAtFirst(const Gun& gun) {
  if (!Aims(gun)) return 0;
  if (auto targets = gun.Targets(); !targets.empty())
    gun.aim.Angle = CalcAngleByTwoPos(gun.caster.GetAttackPos(), targets[0]->GetHitPos());
  return gun.aim.Angle;
}

template <class Row>
using Generator = Casts (*)(const Gun&, const Row&);

/// Tries one kind of row.
template <class Row>
bool Try(const Gun& gun, Casts& casts, Generator<Row> generate) {
  if (gun.row.GetTypeId() != Cfg::TypeId<Row>) return false;
  casts = generate(gun, static_cast<const Row&>(gun.row));
  return true;
}

}  // namespace

int CountOfShots(const Cfg::BattleSkillCfg& skill) {
  const auto& row = *skill.Generate;
  const Cfg::FireInfoCfg* volley = nullptr;
  if (const auto* bullet = dynamic_cast<const Cfg::SkillGenerateBullet*>(&row)) volley = bullet->FireInfo_Ref;
  if (const auto* bullet = dynamic_cast<const Cfg::SkillGenerateBulletTwo*>(&row)) volley = bullet->FireInfo_Ref;
  if (const auto* bullet = dynamic_cast<const Cfg::SkillGenerateBulletPos*>(&row)) volley = bullet->FireInfo_Ref;
  if (volley) return volley->Num;
  return SkillFindTarget::TargetIsNearestEnemys(skill.Target.Type) ? std::max(1, skill.Target.Value) : 1;
}

Casts GenerateCasts(SkillDeploy& deploy, Aim& aim) {
  BattleSceneObject* caster = deploy.Caster();
  if (!caster) return std::nullopt;
  const Gun gun{deploy, *caster, *deploy.Cfg().Generate, aim};
  Casts casts;
  const bool known =
      Try<Cfg::SkillGenerateNormal>(
          gun, casts,
          [](const Gun& gun, auto&) {
            return ForEachTarget(gun, [&](BattleRole& target) { return gun.Shot(target.GetHitPos(), 0, &target); });
          }) ||
      Try<Cfg::SkillGenerateNormalOnSkillPos>(gun, casts,
                                              [](const Gun& gun, auto&) {
                                                return ForEachTarget(gun, [&](BattleRole& target) {
                                                  return gun.Shot(gun.deploy.SkillData().Pos, 0, &target);
                                                });
                                              }) ||
      Try<Cfg::SkillGenerateDirect>(
          gun, casts, [](const Gun& gun, auto&) { return Casts{{gun.Shot(gun.deploy.SkillData().Pos)}}; }) ||
      Try<Cfg::SkillGenerateDirectReverse>(gun, casts,
                                           [](const Gun& gun, auto&) {
                                             const auto& cast = gun.deploy.SkillData();
                                             return Casts{{gun.Shot(cast.Pos, cast.Angle + 180)}};
                                           }) ||
      Try<Cfg::SkillGenerateBeads>(gun, casts,
                                   [](const Gun& gun, auto&) {
                                     const auto* side = GetHeroGlobalAttrCtrl(&gun.caster);
                                     return Ring(gun, side ? side->MonkBallCount : 0);
                                   }) ||
      Try<Cfg::SkillGenerateEnemyBeads>(gun, casts,
                                        [](const Gun& gun, auto& row) { return Ring(gun, row.BallCount); }) ||
      Try<Cfg::SkillGenerateNearest>(gun, casts,
                                     [](const Gun& gun, auto&) -> Casts {
                                       if (!SkillFindTarget::TargetIsNearestEnemys(gun.deploy.Cfg().Target.Type))
                                         return std::nullopt;
                                       return ForEachTarget(gun, [&](BattleRole& target) {
                                         Vector2 from = gun.caster.GetAttackPos();
                                         return gun.Shot(from, CalcAngleByTwoPos(from, target.GetHitPos()), &target);
                                       });
                                     }) ||
      Try<Cfg::SkillGenerateBullet>(gun, casts,
                                    [](const Gun& gun, auto& row) {
                                      return Volley(gun, row.FireInfo, gun.caster.GetAttackPos(), AimAtFirst(gun),
                                                    Still);
                                    }) ||
      Try<Cfg::SkillGenerateBulletTwo>(gun, casts,
                                       [](const Gun& gun, auto& row) {
                                         return Volley(gun, row.FireInfo, gun.caster.GetAttackPos(), AimAtFirst(gun),
                                                       Aimed);
                                       }) ||
      Try<Cfg::SkillGenerateBulletPos>(gun, casts,
                                       [](const Gun& gun, auto& row) {
                                         Vector2 from = gun.deploy.SkillData().Pos;
                                         if (Aims(gun)) {
                                           auto near = SkillFindTarget::Nearest(gun.caster.GetEnemyRoleList(), from, 1);
                                           if (!near.empty())
                                             gun.aim.Angle = CalcAngleByTwoPos(from, near[0]->GetPos());
                                         }
                                         return Volley(gun, row.FireInfo, from, gun.aim.Angle, Aimed);
                                       }) ||
      Try<Cfg::SkillGenerateRandomRange>(gun, casts,
                                         [](const Gun& gun, auto& row) {
                                           float w = static_cast<float>(row.Width) / 2;
                                           float h = static_cast<float>(row.Height) / 2;
                                           float x = gun.Chance().Range(-w, w), y = gun.Chance().Range(-h, h);
                                           return Casts{{gun.Shot({x, y})}};
                                         }) ||
      Try<Cfg::SkillGenerateRandomRangePer>(
          gun, casts,
          [](const Gun& gun, auto& row) {
            auto& battle = Battle::Current();
            float x = gun.Chance().Range(row.XMinPer, row.XMaxPer);
            float y = gun.Chance().Range(row.YMinPer, row.YMaxPer);
            return Casts{{gun.Shot({battle.GetSceneXPer(x), battle.GetSceneYPer(y)}, row.Angle)}};
          }) ||
      Try<Cfg::SkillGenerateRandomAngle>(gun, casts,
                                         [](const Gun& gun, auto& row) -> Casts {
                                           if (row.AngleList.empty()) return std::nullopt;
                                           auto angle =
                                               static_cast<float>(Battle::Current().Random.Sample(row.AngleList));
                                           angle += gun.Chance().Range(-row.RandomValue, row.RandomValue);
                                           return Casts{{gun.Shot(gun.deploy.SkillData().Pos, angle)}};
                                         }) ||
      Try<Cfg::SkillGenerateRepeatSameTarget>(gun, casts,
                                              [](const Gun& gun, auto&) -> Casts {
                                                // The place is that of the first shot.
                                                auto& place = gun.aim.Place;
                                                if (!place) {
                                                  auto targets = gun.Targets();
                                                  if (targets.empty()) return std::nullopt;
                                                  place = targets[0]->GetHitPos();
                                                }
                                                return Casts{{gun.Shot(*place)}};
                                              }) ||
      Try<Cfg::SkillGenerateRepeatNewTarget>(gun, casts, [](const Gun& gun, auto&) -> Casts {
        auto targets = gun.Targets();
        if (targets.empty()) return std::nullopt;
        return Casts{{gun.Shot(targets[0]->GetPos(), 0, targets[0])}};
      });
  if (!known) Engine::Log::Warning("Skill {}: '{}' sets nothing loose", deploy.Cfg().ID, gun.row.GetKind());
  return casts;
}

}  // namespace Game::Runtime::System::Battle
