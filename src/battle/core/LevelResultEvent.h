#pragma once
#include <cstdint>
#include <map>

namespace Cfg {
enum class HeroBondType : int32_t;
}

namespace Game::Runtime::System::Battle {

/// The kinds of battles. Each has level rules of its own.
enum class LevelType : int32_t {
  Normal = 0,
  Elite = 1,
  ArtifactDungeon = 2,
  TowerDungeon = 3,
  ConquerDragon = 4,
  SecretDungeon = 5,
  PvpArena = 6,
  PeakHunt = 7,
  EndlessTrials = 8,
  FlushTowerDungeon = 9,
  GuildBoss = 10
};

enum class LevelResult : int32_t { Fail = 0, Win = 1 };

/// A battle was won or lost; none is sent for one that the player left. On the architecture's bus.
struct LevelResultEvent {
  Battle::LevelResult LevelResult{};
  Battle::LevelType LevelType{};
  int32_t Wave = 0;
  float WallHPPer = 0;  // what was left of the wall, as a fraction
  /// How many cards each bond took at its best.
  std::map<Cfg::HeroBondType, int32_t> RecordBondMaxCountDict;
  int32_t Duration = 0;  // seconds
};

}  // namespace Game::Runtime::System::Battle
