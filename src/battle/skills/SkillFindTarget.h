#pragma once
#include <vector>

#include "battle/core/BattleRole.h"
#include "config/battle/Skills.h"

namespace Game::Runtime::System::Battle {

using TargetList = std::vector<RoleHandle>;

/// Whom a skill is cast at.
namespace SkillFindTarget {

/// `value` is what the kind needs: how many, which place, bond, rank or suit, or how near.
TargetList GetTarget(Cfg::SkillTarget kind, const SkillSheet& sheet, BattleSceneObject* attacker, int value);
inline bool TargetIsNearestEnemys(Cfg::SkillTarget kind) {
  using enum Cfg::SkillTarget;
  return kind == NearestEnemys || kind == NearestEnemysBossFirst || kind == NearestEnemysRemoteFirst;
}
/// Whether one of them stands below a line.
bool SomebodyWithin(const RoleList& roles, float attackYReq);
inline float GetYDistance(Engine::Vector2 a, Engine::Vector2 b) { return std::abs(a.y - b.y); }
/// The heroes of that rank, or all for 0.
RoleList GetHeroByCareerID(const RoleList& heroes, int rank);
/// The nearest first. Among equally near ones, he who came first.
RoleList Nearest(const RoleList& roles, Engine::Vector2 from, size_t count);

}  // namespace SkillFindTarget
}  // namespace Game::Runtime::System::Battle
