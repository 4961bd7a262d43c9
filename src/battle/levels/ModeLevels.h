#pragma once
#include "battle/core/Battle.h"
#include "battle/levels/IEnemyBattleLevelCtrl.h"
#include "battle/levels/LevelScreens.h"
#include "rules/Waves.h"

/// What the modes beside the chapters share.
namespace Game::Runtime::System::Battle {

/// Waves of a type of its own, and picks of heroes at set moments instead of levels.
class ModeBattleLevelCtrl : public IEnemyBattleLevelCtrl {
 public:
  using IEnemyBattleLevelCtrl::IEnemyBattleLevelCtrl;

  bool IsShowLvlInfo() override { return false; }
  bool IsShowTreasure() override { return false; }
  /// The words that the battle was entered with.
  std::vector<CardJobAttrLevelData> GetCardJobAttrLevelDataList() override;
  void OpenResultView(bool isSuc) override;

 protected:
  /// Answers a mode's waves, and makes them the level's own.
  std::vector<const Cfg::EnemyWaveCfg*> WavesOf(Rules::Waves whose) {
    return waves_ = Rules::WavesOf(*Battle::Current().Tables, whose);
  }
  /// Offers so many heroes, one after the other. `finish` runs after the last one.
  void Recruit(int picks, std::function<void(int heroId)> finish = {});
  /// Runs `then` after so many seconds of real time, which no pause stretches, if this battle still goes on.
  static void AfterReal(double seconds, std::function<void()> then);
  /// The battle goes on with others: they come, and `then` runs, three seconds later, or as soon as they have been
  /// loaded. `boss` is one whom they don't list.
  Engine::Task<> GoOn(std::shared_ptr<const EnemyChapterData> enemies, int boss = 0, std::function<void()> then = {});
  /// With what the mode adds to it; the way out is filled in.
  static void OpenResult(NewBattleResultViewParam result);
};

/// The next wave comes once the last one has fallen: two seconds later, with a recruit.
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

/// A tower: layer after layer in one battle, with a recruit each. After so many of them the next one's boss cannot be
/// beaten, and losing to him counts as passing. The battle was entered for a row of the layers, `Entry.ChapterId`.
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
