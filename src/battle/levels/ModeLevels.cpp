/*
 * Supplies what the modes beside the chapters have in common: offering heroes, waiting in real
 * time, exchanging the enemies during a battle and opening the result. Two kinds of progress build
 * on it. One offers a recruit after a cleared wave and then lets the next wave come; the other
 * loads the next tower layer after a win and continues in the same battle. Delayed steps check
 * that their battle is still running before they touch it.
 */
#include "battle/levels/ModeLevels.h"

#include "battle/core/BattleEvents.h"
#include "battle/levels/EnemyBattleProcessCtrl.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "game/core/GameArchitecture.h"
#include "game/core/text/Text.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;
using App::Runtime::Text;

// --- All of them

std::vector<CardJobAttrLevelData> ModeBattleLevelCtrl::GetCardJobAttrLevelDataList() {
  const auto& battle = Battle::Current();
  std::vector<CardJobAttrLevelData> words;
  // Skills without a word entry, or whose entry refers to no skill, are left out.
  for (int32_t skill : battle.Entry.LevelSkillList) {
    const auto& rows = battle.Tables->DungeonWordEntry.DataList();
    auto row = std::ranges::find(rows, skill, &Cfg::DungeonWordEntryCfg::SkillId);
    if (row != rows.end() && row->SkillId_Ref)
      words.push_back({row->Icon.AtlasName, row->Icon.SpriteName, row->SkillId_Ref->Name, row->SkillId_Ref->Desc});
  }
  return words;
}

void ModeBattleLevelCtrl::Recruit(int picks, std::function<void(int)> finish) {
  // Stored before the event goes out, so that its handlers find the new number of picks.
  lastSelectHeroTimes_ = picks;
  GameArchitecture::Interface().SendEvent(RecruitHeroesEvent{.FinishAction = std::move(finish)});
}

void ModeBattleLevelCtrl::AfterReal(double seconds, std::function<void()> then) {
  Engine::StartTimer(seconds,
                     [same = SameBattle(), then = std::move(then)] {
                       // The battle may have ended or been replaced during the wait. Callers
                       // capture `this`, which lives for one battle, so the check must come first.
                       if (same && Battle::Current().IsBattle) then();
                     },
                     {.mode = Engine::TimeMode::Real});
}

Engine::Task<> ModeBattleLevelCtrl::GoOn(std::shared_ptr<const EnemyChapterData> enemies, int boss,
                                         std::function<void()> then) {
  auto& battle = Battle::Current();
  SameBattle same;
  double won = Engine::Loop::Current().clock.unscaledTime;
  process_.SetEnemyChapterData(std::move(enemies));
  process_.AddLoadRes(battle);
  if (boss > 0) battle.Enemies->AddEnemyResKey(boss);
  co_await battle.Resources->LoadAddRes();
  // Loading may outlast the battle, so `same` is tested before the old reference or a member is
  // used.
  if (!same || !battle.IsBattle) co_return;
  EnemyBattleProcessCtrl::PreCreate(battle);
  // Loading time counts towards the pause. After 0.4 seconds of loading, 2.6 remain and are
  // rounded down to 2, so the enemies come 2.4 seconds after the win. After 5 seconds of loading
  // there is no further wait.
  double left = 3 - (Engine::Loop::Current().clock.unscaledTime - won);
  AfterReal(std::max(std::floor(left), 0.0), [this, then = std::move(then)] {
    process_.StartNewChapter();
    if (then) then();
  });
}

void ModeBattleLevelCtrl::OpenResultView(bool isSuc) {
  OpenResult({.isSuc = isSuc, .levelType = Battle::Current().Entry.LevelType});
}

void ModeBattleLevelCtrl::OpenResult(NewBattleResultViewParam result) {
  result.closeAction = [] { GameArchitecture::Interface().SendEvent(LeaveBattleEvent{.IsReturnMain = true}); };
  Battle::Current().Open("NewBattleResultView", std::move(result));
}

// --- Wave by wave

int BossChallengeEnemyBattleLevelCtrl::GetBossId(int) {
  return chapterData_ && !chapterData_->BossList.empty() ? chapterData_->BossList.front() : -1;
}

// Both conditions matter: the wave stays cleared during the pause, and the flag holds the next one
// back until the recruit has been offered.
bool ClearedWavesLevelCtrl::IsSpawnNextWaveEnemy(float) { return isSpawnEnemy_ && process_.IsKillCurWaveEnemy(); }

void ClearedWavesLevelCtrl::OnEnemyDie(BattleRole& enemy) {
  // Called enemies do not trigger the pause, and nothing follows the last wave.
  if (enemy.IsCall() || !process_.IsKillCurWaveEnemy() || process_.CurWave() == process_.GetMaxWaveCount()) return;
  // More than one death can find the wave cleared; only the first starts the timer, so there is
  // one recruit.
  if (std::exchange(isStartNewWave_, true)) return;
  isSpawnEnemy_ = false;
  AfterReal(2, [this] {
    Recruit(Picks().Clear);
    isSpawnEnemy_ = true;
    isStartNewWave_ = false;
  });
}

// --- Layer by layer

/// The layer that comes after this many; null above the top of the tower.
static const Cfg::TowerDungeonLayerCfg* LayerAfter(int passed) {
  const auto& battle = Battle::Current();
  const auto& layers = battle.Tables->TowerDungeonLayer;
  const auto* first = layers.GetOrDefault(battle.Entry.ChapterId);
  const auto* layer = layers.GetOrDefault(battle.Entry.ChapterId + passed);
  // Layers are looked up by consecutive ids, so an id past the top may belong to another tower.
  // Comparing the tower type stops the climb there.
  return first && layer && layer->TowerType == first->TowerType ? layer : nullptr;
}

int LayersLevelCtrl::GetBossId(int wave) {
  return IsLoseLevel() ? rules_.InvincibleBossId : ModeBattleLevelCtrl::GetBossId(wave);
}

// Unlike the default, the boss of the last wave brings a joker too, since another layer can follow
// in the same battle.
void LayersLevelCtrl::OnBossDie(int, int) { GameArchitecture::Interface().SendEvent(GetJokerEvent{}); }

void LayersLevelCtrl::OnPassLevel(int wave) {
  // With `TotalWinTimes` at 3, the first three wins each lead to another layer, and the one after
  // the third has the invincible boss. A fourth win would end the battle.
  if (++winTimes_ > rules_.TotalWinTimes) return ModeBattleLevelCtrl::OnPassLevel(wave);
  const auto* next = LayerAfter(winTimes_);
  if (!next || !next->EnemyChapterId_Ref) return ModeBattleLevelCtrl::OnPassLevel(1);
  GoOn(std::make_shared<EnemyChapterData>(*next->EnemyChapterId_Ref), IsLoseLevel() ? rules_.InvincibleBossId : 0,
       [this] { Recruit(rules_.NextRecruit); })
      .Forget();
}

void LayersLevelCtrl::OnFailLevel(int wave) {
  // Counted before the event is sent, so that the progress already includes this layer.
  if (IsLoseLevel()) ++winTimes_;
  ModeBattleLevelCtrl::OnFailLevel(wave);
}

void LayersLevelCtrl::OpenResultView(bool isSuc) {
  OpenResult({.isSuc = isSuc,
              .levelType = rules_.ResultType,
              .highestLayer = Battle::Current().Entry.Chapter - 1 + winTimes_});
}

std::string LayersLevelCtrl::GetBattleTitle() {
  const auto* layer = LayerAfter(winTimes_);
  return Text("第{0}层", layer ? layer->Layer : 1);
}

}  // namespace Game::Runtime::System::Battle
