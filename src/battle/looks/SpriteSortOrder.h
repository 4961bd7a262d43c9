#pragma once
#include "battle/core/BattleRole.h"

/// The drawing order of a battle, from the ground to the heroes on the wall. A trail is one below its sprite, the hits
/// of a beam are one above it.
namespace Game::Runtime::System::Battle::SpriteSortOrder {

enum Order : int {
  Background = 50,
  WaringEffect = 51,
  LowEffectBG = 52,
  EnemyLowEffect = 55,
  EnemyLowBuffEffect = 59,
  EnemyShadow = 60,
  Enemy = 65,
  FlyEnemy = 67,
  EnemyBuffEffect = 80,
  EnemyHighEffect = 85,
  EnemyHitEffect = 90,
  WallLowHitEffect = 95,
  WallLowBuffEffect = 98,
  Wall = 100,
  WallHighBuffEffect = 102,
  WallHitEffect = 105,
  WallHPBackground = 110,
  WallHPEffect = 120,
  TowerLowEffect = 145,
  TowerLowBuffEffect = 148,
  Tower = 150,
  TowerHighBuffEffect = 152,
  TowerHighEffect = 155,
  HeroLowEffect = 205,
  HeroLowBuffEffect = 210,
  HeroShadow = 215,
  Hero = 220,
  HeroHighEffect = 230,
  HeroBuffEffect = 235,
  HeroHitEffect = 240,
  HeroHPBackground = 245,
  HeroHPEffect = 250,
  Debug = 300,
  Top = 1000
};

inline int GetRole(bool isEnemy) { return isEnemy ? Enemy : Hero; }
inline int GetShadow(bool isEnemy) { return isEnemy ? EnemyShadow : HeroShadow; }
inline int GetHitEffect(bool isEnemy) { return isEnemy ? EnemyHitEffect : HeroHitEffect; }

/// A `coverRole` other than 0 means below the role, as in the tables.
inline int GetBuffEffect(const BattleRole& role, int coverRole) {
  bool low = coverRole != 0;
  if (role.IsEnemy()) return low ? EnemyLowBuffEffect : EnemyBuffEffect;
  if (role.GetKind() == RoleKind::Wall) return low ? WallLowBuffEffect : WallHighBuffEffect;
  if (role.GetKind() == RoleKind::Tower) return low ? TowerLowBuffEffect : TowerHighBuffEffect;
  return low ? HeroLowBuffEffect : HeroBuffEffect;
}

/// For the `Hierarchy` of an object that a skill releases.
inline int GetGenerateEffect(int hierarchy) {
  constexpr int orders[] = {HeroHighEffect, HeroLowEffect,   EnemyHighEffect,
                            EnemyLowEffect, TowerHighEffect, TowerLowEffect};
  return hierarchy >= 0 && hierarchy < std::ssize(orders) ? orders[hierarchy] : HeroHighEffect;
}

}  // namespace Game::Runtime::System::Battle::SpriteSortOrder
