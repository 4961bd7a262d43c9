/*
 * Runs the trials as a chain of chapters with one wave each: passing one raises the wave in the
 * trials model and hands the model's next chapter to `GoOn`. At the start, `CatchUp` goes through
 * the table of earlier waves, sends their picks and jokers, and sets `kills_` to the level and the
 * remaining kills from which `OnEnemyDie` counts on.
 */
#include "battle/levels/EndlessTrialsEnemyBattleLevelCtrl.h"

#include "battle/core/BattleEvents.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Numbers.h"
#include "game/core/GameArchitecture.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;

App::Runtime::Modules::IEndlessTrialsModel& EndlessTrialsEnemyBattleLevelCtrl::Trials() {
  return *GameArchitecture::Interface().GetModel<App::Runtime::Modules::IEndlessTrialsModel>();
}

// --- Waves

std::vector<const Cfg::EnemyWaveCfg*> EndlessTrialsEnemyBattleLevelCtrl::GetEnemyWaveCfgList(int chapterId) {
  constexpr int firstId = 11000;
  const auto& tables = *Battle::Current().Tables;
  // Chapter 5 looks for wave 11005. A chapter without its own row gets the last of the endless
  // waves.
  if (const auto* own = tables.EnemyWave.GetOrDefault(firstId + chapterId)) return waves_ = {own};
  auto all = Rules::WavesOf(tables, Rules::Waves::EndlessTrials);
  return waves_ = all.empty() ? all : std::vector{all.back()};
}

void EndlessTrialsEnemyBattleLevelCtrl::OnPassLevel(int) {
  auto& trials = Trials();
  // The wave must be raised first, because the model is then asked for the enemies of its current
  // wave.
  trials.SetCurrentWave(trials.CurrentWave() + 1);
  GoOn(trials.GetCurrentEnemyChapterData()).Forget();
}

// --- Picks and jokers

void EndlessTrialsEnemyBattleLevelCtrl::OnStart() {
  // Counts the pick that is sent next; `CatchUp` adds its own to it.
  endlessTrialSelectionCount_ = 1;
  GameArchitecture::Interface().SendEvent(RecruitHeroesEvent{});
  CatchUp();
}

void EndlessTrialsEnemyBattleLevelCtrl::CatchUp() {
  const auto& tables = *Battle::Current().Tables;
  const auto& levels = tables.EndlessTrialUpgradeLvl.DataList();
  int level = Trials().LevelId(), wave = Trials().CurrentWave(), kills = 0, rows = 0;
  size_t lvl = 1;
  const Cfg::EndlessTrialsDifficultyCfg* last = nullptr;
  auto skip = [&](const Cfg::EndlessTrialsDifficultyCfg& row) {
    const auto* enemies = row.Wave < wave ? tables.EnemyWave.GetOrDefault(row.WaveId) : nullptr;
    if (!enemies) return;
    // Surplus kills carry over. If levels 1 and 2 need 10 and 15, 27 kills give two picks and
    // leave 2 towards level 3. The table's end stops the loop.
    for (kills += enemies->EnemyCount; lvl < levels.size() && kills >= levels[lvl].MonsterCount; ++lvl) {
      kills -= levels[lvl].MonsterCount;
      ++endlessTrialSelectionCount_;
      GameArchitecture::Interface().SendEvent(RecruitHeroesEvent{});
    }
    if (enemies->IsBossLvl) GameArchitecture::Interface().SendEvent(GetJokerEvent{});
  };
  for (const auto& row : tables.EndlessTrialsDifficulty.DataList()) {
    if (row.LevelId != level) continue;
    ++rows;
    last = &row;
    skip(row);
  }
  // The last row stands for all waves after it.
  constexpr int most = 1000;
  // The cap limits the repeats when the start is at a very late wave.
  for (int more = last ? std::min(wave - rows, most) : 0; more > 0; --more) skip(*last);
  kills_ = KillLevel(levels);
  kills_.Start(static_cast<int>(lvl), kills);
}

void EndlessTrialsEnemyBattleLevelCtrl::OnEnemyDie(BattleRole& enemy) {
  // Called enemies are not part of a wave's `EnemyCount`, which is what `CatchUp` adds up.
  if (!enemy.IsCall()) kills_.Add();
}

void EndlessTrialsEnemyBattleLevelCtrl::OnBossDie(int, int) {
  if (Trials().IsOpenRefreshJoker()) GameArchitecture::Interface().SendEvent(GetJokerEvent{});
}

// --- What screens show

std::string EndlessTrialsEnemyBattleLevelCtrl::GetBattleTitle() {
  return App::Runtime::Text("第{0}波", Trials().CurrentWave());
}

void EndlessTrialsEnemyBattleLevelCtrl::OpenResultView(bool) {
  int32_t wave = Trials().CurrentWave();
  const auto* trial = Battle::Current().Tables->EndlessTrials.GetOrDefault(Trials().LevelId());
  // A trial without a row scores 0.
  double points = trial ? Rules::EndlessPoints(*trial, wave) : 0;
  OpenResult({.isSuc = true,
              .levelType = LevelType::EndlessTrials,
              .isEndlessTrial = true,
              .wave = wave,
              .point = Engine::Saturate<int32_t>(points)});
}

}  // namespace Game::Runtime::System::Battle
