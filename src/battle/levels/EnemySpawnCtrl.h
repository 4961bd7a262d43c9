#pragma once
#include <vector>

#include "config/battle/Enemies.h"
#include "engine/base/Vector.h"

namespace Game::Runtime::System::Battle {

class EnemyBattleProcessCtrl;

/// Places the enemies of one wave: its boss at once, then the others one by one.
class EnemySpawnCtrl {
 public:
  explicit EnemySpawnCtrl(EnemyBattleProcessCtrl& process) : process_(process) {}

  struct Order {
    int Count = 0;
    float Interval = 0;  // seconds between two enemies
    int BossId = 0;      // below 1: none
    int Wave = 0;
  };
  void SpawnWaveEnemy(const Order& order);
  void OnUpdate(float seconds);
  void Stop() { spawning_ = false; }
  bool IsSpawningEnemy() const { return spawning_; }
  int HasSpawnEnemyCount() const { return placed_; }

  /// Picks one at random, by weight; null when the list is empty.
  static const Cfg::EnemyCfg* GetRandomEnemyCfg(const std::vector<Cfg::EnemyRandom>& enemies);

 private:
  void SpawnBoss();
  void Place();

  EnemyBattleProcessCtrl& process_;
  Order order_;
  int placed_ = 0;
  bool spawning_ = false;
  float time_ = 0;
};

}  // namespace Game::Runtime::System::Battle
