/*
 * Turns a target kind and a value into a list of role handles. GetTarget adds the extra number
 * from the sheet to the value and calls Find, which first handles the kinds that need no attacker
 * and then those that depend on the attacker or its side. Small helpers filter, draw at random or
 * sort by distance, and leave the source lists unchanged. When nobody can be found, the result is
 * an empty list.
 */
#include "battle/skills/SkillFindTarget.h"

#include "battle/core/Battle.h"
#include "config/battle/Enemies.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"

namespace Game::Runtime::System::Battle::SkillFindTarget {

RoleList Nearest(const RoleList& roles, Engine::Vector2 from, size_t count) {
  // Pairs compare by squared distance and then by index, which keeps equal distances in their
  // former order. Squared distances of 4, 1 and 4 with count 2 give the second role, then the
  // first.
  std::vector<std::pair<float, size_t>> order;
  order.reserve(roles.size());
  for (size_t i = 0; i < roles.size(); ++i) order.emplace_back((roles[i]->GetPos() - from).LengthSquared(), i);
  // A count above the size would carry partial_sort past the end.
  count = std::min(count, order.size());
  std::partial_sort(order.begin(), order.begin() + static_cast<ptrdiff_t>(count), order.end());
  RoleList nearest;
  for (size_t i = 0; i < count; ++i) nearest.push_back(roles[order[i].second]);
  return nearest;
}

bool SomebodyWithin(const RoleList& roles, float attackYReq) {
  return std::ranges::any_of(roles, [=](BattleRole* role) { return role->GetPos().y < attackYReq; });
}

static RoleList Some(const RoleList& roles, int count) {
  auto& random = Battle::Current().Random;
  // Clamped, so a negative count draws nobody, and asking for 5 out of 3 roles draws all 3.
  return random.SampleSize(roles, std::clamp(count, 0, static_cast<int>(roles.size())));
}

template <class Test>
static RoleList Those(const RoleList& roles, Test test) {
  RoleList found;
  std::ranges::copy_if(roles, std::back_inserter(found), test);
  return found;
}

RoleList GetHeroByCareerID(const RoleList& heroes, int rank) {
  return Those(heroes, [=](auto* hero) { return !rank || static_cast<int>(hero->GetHeroCfg()->Job) == rank; });
}

/// The nearest of those for whom `matters` is true and who are within the attacker's reach. If there are none, the
/// nearest of all.
template <class Test>
static RoleList NearestFirst(BattleSceneObject& attacker, int count, Test matters) {
  const auto& enemies = attacker.GetEnemyRoleList();
  float reach = attacker.RefRoleData() ? attacker.RefRoleData()->AttackYReq() : 0;
  auto first = Those(enemies, [&](BattleRole* role) { return matters(*role) && role->GetPos().y < reach; });
  // If one boss is within reach and count is 3, only that boss is returned; the list isn't filled
  // up with others. The fallback ignores the reach, so distant enemies can be chosen.
  return Nearest(first.empty() ? enemies : first, attacker.GetPos(), static_cast<size_t>(std::max(count, 1)));
}

static RoleList Find(Cfg::SkillTarget kind, BattleSceneObject* attacker, int value) {
  using enum Cfg::SkillTarget;
  auto& battle = Battle::Current();
  static const RoleList nobody;
  const RoleList& heroes = battle.Heroes ? battle.Heroes->GetRoleList() : nobody;
  auto* role = dynamic_cast<BattleRole*>(attacker);
  switch (kind) {  // those that need no attacker
    case Wall:
      return battle.Wall ? RoleList{battle.Wall.Get()} : RoleList();
    case HeroByJob:
      return Those(heroes, [=](auto* hero) { return static_cast<int>(hero->GetHeroCfg()->Job) == value; });
    case HeroByAttr:
      return Those(heroes, [=](auto* hero) {
        return hero->IsFitAllAttr() || static_cast<int>(hero->GetHeroCfg()->Attr) == value;
      });
    case HeroByCareerIDAndRandomOne:
      return Some(GetHeroByCareerID(heroes, value), 1);
    case AnimTargetEnemys:
      return Those(battle.Enemies->GetRoleList(),
                   [=](auto* enemy) { return enemy->GetEnemyCfg() && enemy->GetEnemyCfg()->ID == value; });
    case AnimDamageAttacker:
      return battle.Hit && battle.Hit->AttackerRole ? RoleList{battle.Hit->AttackerRole.Get()} : RoleList();
    default:
      break;
  }
  if (!attacker) return {};
  const RoleList& friends = attacker->GetFriendRoleList();
  const RoleList& enemies = attacker->GetEnemyRoleList();
  switch (kind) {
    case Self:
      // An attacker that is no BattleRole, such as a StandIn, gets nobody.
      return role ? RoleList{role} : RoleList();
    case Friends:
      return friends;
    case FriendsExceptSelf:
      return Those(friends, [=](auto* other) { return other != role; });
    case HeroByOrder:
      // The value counts from 1: with three friends, 3 gives friends[2], while 0 and 4 give
      // nobody.
      return value >= 1 && static_cast<size_t>(value) <= friends.size() ? RoleList{friends[value - 1]} : RoleList();
    case LowestHPFriend: {
      // For an empty list min_element would return the end, which must not be dereferenced. Among
      // equal values it picks the first.
      if (friends.empty()) return {};
      return {*std::ranges::min_element(friends, {}, [](auto* other) { return other->RefRoleData()->GetCurHPPer(); })};
    }
    case NearestEnemys:
      return Nearest(enemies, attacker->GetPos(), static_cast<size_t>(std::max(value, 1)));
    case NearestEnemysBossFirst:
      return NearestFirst(*attacker, value, [](auto& enemy) { return enemy.GetKind() == RoleKind::Boss; });
    case NearestEnemysRemoteFirst:
      return NearestFirst(*attacker, value,
                          [](auto& enemy) { return enemy.GetEnemyCfg() && enemy.GetEnemyCfg()->AttackDistance > 0; });
    case AllEnemy:
      return enemies;
    case RandomCountFriends:
      return Some(friends, value);
    case RandomCountEnemys:
      return Some(enemies, value);
    case HeroByFetter:
      if (!role || role->GetKind() != RoleKind::Hero) return {};
      return Those(heroes, [=](auto* hero) {
        const auto& bonds = hero->FetterList();
        return Engine::Contains(bonds, static_cast<Cfg::HeroBondType>(value));
      });
    case FriendsByRadius:
      // The distance must be less than the value, so a friend exactly that far away is left out.
      return Those(friends, [&](auto* other) {
        return other != role &&
               Engine::Vector2::Distance(other->GetPos(), attacker->GetPos()) < static_cast<float>(value);
      });
    default:
      return {};
  }
}

TargetList GetTarget(Cfg::SkillTarget kind, const SkillSheet& sheet, BattleSceneObject* attacker, int value) {
  // A value of 2 with one additional target asks Find for 3.
  auto roles = Find(kind, attacker, value + (sheet ? sheet->AddTargetNum() : 0));
  return {roles.begin(), roles.end()};
}

}  // namespace Game::Runtime::System::Battle::SkillFindTarget
