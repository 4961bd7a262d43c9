#pragma once
#include "battle/core/Battle.h"
#include "battle/levels/IEnemyBattleLevelCtrl.h"
#include "battle/levels/LevelScreens.h"
#include "rules/Waves.h"

/// What the modes other than chapters share.
namespace Game::Runtime::System::Battle {

/// These modes have their own type of waves. Most offer heroes at fixed moments instead of after kills.
class ModeBattleLevelCtrl : public IEnemyBattleLevelCtrl {
 public:
  using IEnemyBattleLevelCtrl::IEnemyBattleLevelCtrl;

  bool IsShowLvlInfo() override { return false; }
  bool IsShowTreasure() override { return false; }
  /// The rules that the battle was entered with.
  std::vector<CardJobAttrLevelData> GetCardJobAttrLevelDataList() override;
  void OpenResultView(bool isSuc) override;

 protected:
  /// Returns the waves of a mode, and stores them as the waves of this level.
  std::vector<const Cfg::EnemyWaveCfg*> WavesOf(Rules::Waves whose) {
    return waves_ = Rules::WavesOf(*Battle::Current().Tables, whose);
  }
  /// Offers heroes this many times in a row. `finish` runs after the last one.
  void Recruit(int picks, std::function<void(int heroId)> finish = {});
  /// Runs `then` after this many seconds of real time, even if the battle is paused, unless it has ended by then.
  static void AfterReal(double seconds, std::function<void()> then);
  /// Continues the battle with other enemies. They come, and `then` runs, two to three seconds later, or once they are
  /// loaded if that takes longer. `boss` is an additional one who is not in their lists.
  Engine::Task<> GoOn(std::shared_ptr<const EnemyChapterData> enemies, int boss = 0, std::function<void()> then = {});
  /// Opens the result with what the mode adds to it. The way back to the lobby is filled in.
  static void OpenResult(NewBattleResultViewParam result);
};

/// Every wave has a boss, always the first of the chapter.
class BossChallengeEnemyBattleLevelCtrl : public ModeBattleLevelCtrl {
 public:
  using ModeBattleLevelCtrl::ModeBattleLevelCtrl;
  int GetBossId(int wave) override;
};

/// Each wave comes two seconds after the previous one has fallen, with a recruit.
class ClearedWavesLevelCtrl : public ModeBattleLevelCtrl {
 public:
  using ModeBattleLevelCtrl::ModeBattleLevelCtrl;

  void OnStart() override { Recruit(Picks().Enter); }
  bool IsSpawnNextWaveEnemy(float spendTime) override;
  void OnEnemyDie(BattleRole& enemy) override;
  int GetProcess() override { return CurWave(); }

 protected:
  struct PicksOf {
    int Enter = 0, Clear = 0;  // at the start, after each wave
  };
  virtual PicksOf Picks() const = 0;

 private:
  bool isSpawnEnemy_ = false, isStartNewWave_ = false;
};

/// A tower: layer after layer in one battle, each with recruits. After a number of layers comes a boss who cannot be
/// beaten, and losing to him counts as passing. `Entry.ChapterId` is the first layer.
class LayersLevelCtrl : public ModeBattleLevelCtrl {
 public:
  using ModeBattleLevelCtrl::ModeBattleLevelCtrl;

  void InitData() override { rules_ = Rules(); }
  void OnStart() override { Recruit(rules_.EnterRecruit); }
  std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int) override { return WavesOf(Rules::Waves::Towers); }
  int GetBossId(int wave) override;
  void OnBossDie(int wave, int maxWave) override;
  void OnPassLevel(int wave) override;
  void OnFailLevel(int wave) override;
  void OpenResultView(bool isSuc) override;
  std::string GetBattleTitle() override;
  int GetProcess() override { return winTimes_; }

 protected:
  struct RulesOf {
    int EnterRecruit = 0, NextRecruit = 0, TotalWinTimes = 0, InvincibleBossId = 0;
    LevelType ResultType{};
  };
  virtual RulesOf Rules() const = 0;

 private:
  bool IsLoseLevel() const { return winTimes_ >= rules_.TotalWinTimes; }

  RulesOf rules_;
  int winTimes_ = 0;
};

}  // namespace Game::Runtime::System::Battle
