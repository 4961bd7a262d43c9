#pragma once
#include "battle/levels/EnemyBattleProcessCtrl.h"
#include "battle/looks/BattleEffects.h"
#include "battle/roles/AllEnemyCtrl.h"
#include "battle/roles/BattleCommander.h"
#include "battle/roles/BattleTower.h"
#include "battle/roles/BattleWall.h"
#include "battle/roles/HeroTeamCtrl.h"
#include "battle/shots/AllBattleGenObjCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "battle/world/BattleSystem.h"

namespace Game::Runtime::System::Battle {

/// Everybody who takes part in the steps of a battle. They live as long as the system, and register with the battle
/// once.
struct BattleSystem::Members {
  explicit Members(Battle& battle);

  BattleEffects Effects;
  SkillSystem Skills;
  BattleWallCtrl Wall;
  BattleCommanderCtrl Commander;
  BattleTowerTeamCtrl Towers{Wall};
  HeroTeamCtrl Heroes{Commander, Towers, Wall};
  AllEnemyCtrl Enemies;
  AllBattleGenObjCtrl Shots;
  EnemyBattleProcessCtrl Process;

  /// The order in which they take each step.
  std::array<IBattleCtrl*, 9> All{&Skills, &Process, &Enemies, &Heroes, &Shots, &Effects, &Wall, &Commander, &Towers};
  void Each(void (IBattleCtrl::*step)(Battle&)) {
    for (auto* member : All) (member->*step)(Battle::Current());
  }
};

}  // namespace Game::Runtime::System::Battle
