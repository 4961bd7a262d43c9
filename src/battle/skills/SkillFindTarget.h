#pragma once
#include <vector>

#include "battle/core/BattleRole.h"
#include "config/battle/Skills.h"

namespace Game::Runtime::System::Battle {

using TargetList = std::vector<RoleHandle>;

/// Finds the targets of skills.
namespace SkillFindTarget {

/// The meaning of `value` depends on the kind: a number of targets, a place, a bond, a rank, a suit or a distance.
TargetList GetTarget(Cfg::SkillTarget kind, const SkillSheet& sheet, BattleSceneObject* attacker, int value);
inline bool TargetIsNearestEnemys(Cfg::SkillTarget kind) {
  using enum Cfg::SkillTarget;
  return kind == NearestEnemys || kind == NearestEnemysBossFirst || kind == NearestEnemysRemoteFirst;
}
/// Whether any of these roles is below this height on the field.
bool SomebodyWithin(const RoleList& roles, float attackYReq);
inline float GetYDistance(Engine::Vector2 a, Engine::Vector2 b) { return std::abs(a.y - b.y); }
/// The heroes of this rank; 0: all heroes.
RoleList GetHeroByCareerID(const RoleList& heroes, int rank);
/// The nearest first. At equal distances, the one who came first.
RoleList Nearest(const RoleList& roles, Engine::Vector2 from, size_t count);

}  // namespace SkillFindTarget
}  // namespace Game::Runtime::System::Battle
