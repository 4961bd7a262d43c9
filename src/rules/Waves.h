#pragma once
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/modes/Dungeons.h"

/// The waves of the modes: the client fights them, and the server knows how many there are and what they are worth.
namespace Rules {

/// Which mode the waves belong to: the `Type` of their rows.
enum class Waves {
  Chapters = 0,
  Trials = 2,
  Towers = 3,  // of each layer
  Dragon = 4,
  Arena = 5,
  SecretDungeon = 6,
  SecretBosses = 7,
  Beasts = 8,  // of the hunt and the guilds
  EndlessTrials = 9
};

inline std::vector<const Cfg::EnemyWaveCfg*> WavesOf(const Cfg::Tables& tables, Waves whose) {
  std::vector<const Cfg::EnemyWaveCfg*> waves;
  for (const auto& row : tables.EnemyWave.DataList())
    if (row.Type == static_cast<int32_t>(whose)) waves.push_back(&row);
  return waves;
}

/// The wave from which an endless trial may resume, some waves before the best one reached. Below 1 it starts from the
/// beginning.
inline int32_t EndlessStart(const Cfg::Tables& tables, int32_t best) {
  return best - tables.EndlessTrialsSetting->InheritedWaves;
}
inline double EndlessPoints(const Cfg::EndlessTrialsCfg& trial, int32_t wave) {
  return 1.0 * wave * trial.Difficulty * trial.DifficultyCoefficient;
}

}  // namespace Rules
