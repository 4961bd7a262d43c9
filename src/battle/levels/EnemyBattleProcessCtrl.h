#pragma once
#include <map>

#include "battle/core/Battle.h"
#include "battle/levels/EnemySpawnCtrl.h"
#include "battle/levels/IEnemyBattleLevelCtrl.h"
#include "framework/base/architecture/IUnregister.h"

namespace Game::Runtime::System::Battle {

/// Runs the level of a battle in any mode: wave after wave, until the wall has fallen or no enemy is left.
/// `IEnemyBattleLevelCtrl` has the rules that depend on the mode.
class EnemyBattleProcessCtrl : public IBattleCtrl, public IBattleUpdate {
 public:
  EnemyBattleProcessCtrl() : spawner_(*this) {}

  // --- The steps of a battle
  void InitData(Battle&) override;
  void AddLoadRes(Battle&) override;
  void OnEnter(Battle&) override;
  void OnStart(Battle&) override;
  void OnEnd(Battle&) override;
  void OnLeave(Battle&) override;
  void UpdateSelf(float seconds) override;

  IEnemyBattleLevelCtrl& Level() const { return *level_; }
  /// The parameters of the battle's screen.
  struct NewBattleViewParam GetViewParam() const;
  const std::string& GetBGMapName() const;

  // --- Waves
  /// Continues the battle with other enemies, as in towers; `StartNewChapter` then starts their first wave.
  void SetEnemyChapterData(std::shared_ptr<const EnemyChapterData> data);
  void StartNewChapter();
  /// Creates as many enemies as are likely to be there at once, so that none has to be created during the battle.
  static void PreCreate(const Battle& battle);
  int CurWave() const { return curWave_; }  // started so far
  int GetMaxWaveCount() const { return static_cast<int>(waves_.size()); }
  const Cfg::EnemyWaveCfg* CurEnemyLevelCfg() const { return waveCfg_; }
  bool IsKillCurWaveEnemy() const;
  bool IsPassed() const { return passed_; }  // all have come and fallen
  int KillEnemyCount() const { return killCount_; }

  /// Counts an enemy who could not be created as killed, so that his wave can end.
  void OnPlacementFailed(int wave) { ++kills_[wave]; }
  void ShowBossComeView(std::function<void()> completeAction);

 private:
  void SpawnWaveEnemy();
  void OnEnemyDie(BattleRole& enemy);
  void PlayEnemyDieFX();
  /// Ends the chapter, once, as soon as all enemies have come and none is left; also when no enemy came at all.
  void TestPass();
  void SendWave() const;

  std::unique_ptr<IEnemyBattleLevelCtrl> level_;
  EnemySpawnCtrl spawner_;
  std::vector<const Cfg::EnemyWaveCfg*> waves_;
  const Cfg::EnemyWaveCfg* waveCfg_ = nullptr;
  int curWave_ = 0, killCount_ = 0;
  std::map<int, int> kills_;  // by wave
  float idle_ = 0;            // since the last enemy was placed
  bool passed_ = false;
  bool hasFallen_ = false;  // an enemy, since the last frame
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace Game::Runtime::System::Battle
