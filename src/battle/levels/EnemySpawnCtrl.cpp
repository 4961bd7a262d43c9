/*
 * Places the enemies of a wave on a line near the top of the field. `SpawnWaveEnemy` resets the
 * counters and creates the boss at once; after that, `OnUpdate` has to be called regularly, and it
 * places one ordinary enemy per interval until the ordered count is reached. Config rows come from
 * the chapter's weighted lists, and failed placements are reported to the process control.
 */
#include "battle/levels/EnemySpawnCtrl.h"

#include "battle/core/Battle.h"
#include "battle/levels/EnemyBattleProcessCtrl.h"
#include "config/Tables.h"

namespace Game::Runtime::System::Battle {

// Enemies come from a line just below the upper edge of the field.
static constexpr float Left = -4.2f, Right = 4.2f, Line = 9.8f;

void EnemySpawnCtrl::SpawnWaveEnemy(const Order& order) {
  order_ = order;
  placed_ = 0;
  time_ = 0;
  spawning_ = true;
  SpawnBoss();
}

void EnemySpawnCtrl::SpawnBoss() {
  if (order_.BossId < 1) return;
  auto& battle = Battle::Current();
  process_.ShowBossComeView({});
  const auto* row = battle.Tables->Enemy.GetOrDefault(order_.BossId);
  if (row)
    battle.Enemies->Create(*row, {0, Line}, order_.Wave, true);
  else
    Engine::Log::Warning("No enemy has the id {}", order_.BossId);
}

void EnemySpawnCtrl::OnUpdate(float seconds) {
  if (!spawning_) return;
  time_ += seconds;
  // At most one enemy is placed per update. Keeping the remainder avoids drift: with an interval
  // of 0.5, a time of 0.6 leaves 0.1 for the next one.
  if (time_ < order_.Interval) return;
  time_ -= order_.Interval;
  if (placed_ < order_.Count) Place();
  if (placed_ >= order_.Count) spawning_ = false;
}

void EnemySpawnCtrl::Place() {
  auto& battle = Battle::Current();
  // Counted before creation, so a failed placement still uses up its turn and the wave can end.
  ++placed_;
  const auto* wave = process_.CurEnemyLevelCfg();
  const auto& enemies = *battle.Entry.EnemyChapterData;
  // A rate of 0 never gives an elite and 100 gives one each time, unless the elite list is empty.
  bool elite = wave && battle.Random.Random().RangeInclusive(1, 100) <= wave->EliteRate;
  const auto* row = GetRandomEnemyCfg(elite && !enemies.EliteInfo.empty() ? enemies.EliteInfo : enemies.EnemyInfo);
  float x = Left + (Right - Left) * battle.Random.Random().Value();
  if (!row || !battle.Enemies->Create(*row, {x, Line}, order_.Wave, false)) process_.OnPlacementFailed(order_.Wave);
}

const Cfg::EnemyCfg* EnemySpawnCtrl::GetRandomEnemyCfg(const std::vector<Cfg::EnemyRandom>& enemies) {
  if (enemies.size() < 2) return enemies.empty() ? nullptr : enemies[0].Id_Ref;
  int total = 0;
  for (const auto& entry : enemies) total += std::max(entry.Weight, 0);
  // With weights 30 and 70, a draw of 45 drops to 15 after the first entry and to −55 after the
  // second, which is chosen. Negative weights count as 0; if no weight is positive, the first
  // entry is returned.
  int drawn = Battle::Current().Random.Random().RangeInclusive(1, std::max(total, 1));
  for (const auto& entry : enemies)
    if ((drawn -= std::max(entry.Weight, 0)) <= 0 && entry.Weight > 0) return entry.Id_Ref;
  return enemies[0].Id_Ref;
}

}  // namespace Game::Runtime::System::Battle
