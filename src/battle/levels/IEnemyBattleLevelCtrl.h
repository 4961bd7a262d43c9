#pragma once
#include <string>
#include <variant>
#include <vector>

#include "battle/core/Neighbours.h"

namespace Game::Runtime::System::Battle {

class EnemyBattleProcessCtrl;

/// A rule of the level that the recruit screen shows.
struct CardJobAttrLevelData {
  std::string AtlasName, SpriteName, Name, Desc;
};

/// The rules of a level: its waves, the strength of its enemies, and what happens after a death, a win or a defeat.
/// Each mode derives its own from this, which has the defaults. An object lives for one battle.
class IEnemyBattleLevelCtrl : public ILevel {
 public:
  explicit IEnemyBattleLevelCtrl(EnemyBattleProcessCtrl& process) : process_(process) {}

  // --- The steps of a battle
  virtual void InitData() {}
  virtual void OnEnter() {}
  virtual void OnStart() {}
  virtual void OnEnd() {}

  // --- Waves
  /// The waves, in the order in which they come.
  virtual std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int chapterId) = 0;
  void SetEnemyChapterData(std::shared_ptr<const EnemyChapterData> data) { chapterData_ = std::move(data); }
  void SetEnemyWaveCfg(const Cfg::EnemyWaveCfg* row) { waveCfg_ = row; }
  /// Below 1 when this wave has no boss.
  virtual int GetBossId(int wave);
  /// Called while no enemies are being placed. `spendTime` is in seconds since the last one was.
  virtual bool IsSpawnNextWaveEnemy(float spendTime);

  // --- Events. The enemy is still valid, but no longer in battle.
  virtual void OnEnemyDie(BattleRole& enemy) { (void)enemy; }
  virtual void OnBossDie(int wave, int maxWave);
  virtual void OnPassLevel(int wave);
  virtual void OnFailLevel(int wave);
  virtual void OpenResultView(bool isSuc) = 0;
  /// The progress that the rewards depend on.
  virtual int GetProcess() { return 0; }
  /// What the mode adds to its result.
  virtual int64_t GetData() { return 0; }

  // --- What screens show
  virtual bool IsShowLvlInfo() { return true; }
  virtual bool IsShowTreasure() { return true; }
  virtual bool IsShowTime() { return true; }
  virtual bool IsShowChapterEnemy() { return false; }
  /// Whether a hero is stronger against these enemies: 0 to 2, or −1 if he is weaker.
  int GetHeroEnhance(const Cfg::HeroCfg& hero) const;
  /// The boss who is there or comes next, or null.
  const Cfg::EnemyCfg* NextBoss();
  /// How much more damage a hero's rank and suit deal to a boss, in ten-thousandths.
  static int64_t MoreDamageTo(const Cfg::EnemyCfg& boss, const Cfg::HeroCfg& hero);
  virtual std::vector<CardJobAttrLevelData> GetCardJobAttrLevelDataList() { return {}; }

  // --- As enemies and cards see it
  void SetEnemyAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) override;
  void SetBossAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) override;
  int CurWave() const override;
  /// "Wave 1/20"
  std::string GetBattleTitle() override;
  int GetLastSelectHeroTimes() const override { return lastSelectHeroTimes_; }
  int UseLastSelectHeroTimes() override;
  int GetEndlessTrialSelectionCount() const override { return endlessTrialSelectionCount_; }
  void UseEndlessTrialSelectionCount() override;

 protected:
  void SetAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs, bool waveRaisesHP) const;

  EnemyBattleProcessCtrl& process_;
  std::vector<const Cfg::EnemyWaveCfg*> waves_;  // the latest result of `GetEnemyWaveCfgList`
  std::shared_ptr<const EnemyChapterData> chapterData_;
  const Cfg::EnemyWaveCfg* waveCfg_ = nullptr;
  int lastSelectHeroTimes_ = 0, endlessTrialSelectionCount_ = 0;
};

/// Creates the rules of a mode; modes without rules of their own have those of the chapters.
std::unique_ptr<IEnemyBattleLevelCtrl> CreateLevelCtrl(LevelType levelType, EnemyBattleProcessCtrl& process);

}  // namespace Game::Runtime::System::Battle
