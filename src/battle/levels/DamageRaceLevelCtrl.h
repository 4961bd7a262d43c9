#pragma once
#include "battle/levels/ModeLevels.h"
#include "framework/base/architecture/IUnregister.h"

namespace Game::Runtime::System::Battle {

/// A race for damage: a boss stands there from the start whom nobody can kill. What is done to bosses opens treasures,
/// and each brings a recruit or a joker at once. The chapter's first boss is the one.
class DamageRaceLevelCtrl : public ModeBattleLevelCtrl {
 public:
  void OnEnter() override;
  void OnStart() override;
  void OnEnd() override;
  std::vector<const Cfg::EnemyWaveCfg*> GetEnemyWaveCfgList(int) override { return WavesOf(race_.Waves); }
  void OnBossDie(int, int) override {}
  void OpenResultView(bool isSuc) override;
  int GetProcess() override { return treasureCount_; }
  int64_t GetData() override { return bossDamage_ + enemyDamage_; }
  std::string GetBattleTitle() override;
  bool IsShowTreasure() override { return true; }
  bool IsShowTime() override { return false; }

 protected:
  /// What its mode's rows say.
  struct Race {
    Rules::Waves Waves{};
    int EnterChallengeRecruit = 0;
    bool EnemiesCount = false;  // the others, too: for the total, not for treasures
    /// Each takes so much damage on top of those before it.
    struct Treasure {
      int64_t DamageReq;
      int32_t RecruitRewardTimes, JokerRewardTimes;
    };
    std::vector<Treasure> Treasures;
  };
  template <class Rows>
  static std::vector<Race::Treasure> Treasures(const Rows& table) {
    std::vector<Race::Treasure> treasures;
    for (const auto& row : table.DataList())
      treasures.push_back({row.DamageReq, row.RecruitRewardTimes, row.JokerRewardTimes});
    return treasures;
  }
  DamageRaceLevelCtrl(EnemyBattleProcessCtrl& process, Race race)
      : ModeBattleLevelCtrl(process), race_(std::move(race)) {}

 private:
  const Cfg::EnemyCfg* GetBossCfg() const;
  void UpdateDamage();

  Race race_;
  RoleHandle boss_;
  int64_t bossDamage_ = 0, enemyDamage_ = 0;
  int treasureCount_ = 0;
  Brook::Runtime::UnregisterList handlers_;
};

class DragonEnemyBattleLevelCtrl final : public DamageRaceLevelCtrl {
 public:
  explicit DragonEnemyBattleLevelCtrl(EnemyBattleProcessCtrl& process);
};

/// The beasts are the same for everybody, whatever the strength of those around them.
class PeakHuntEnemyBattleLevelCtrl final : public DamageRaceLevelCtrl {
 public:
  explicit PeakHuntEnemyBattleLevelCtrl(EnemyBattleProcessCtrl& process);
  void SetBossAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) override;
};

class GuildBossBattleLevelCtrl final : public DamageRaceLevelCtrl {
 public:
  explicit GuildBossBattleLevelCtrl(EnemyBattleProcessCtrl& process);
  /// Its words are read on the guild's own screen.
  std::vector<CardJobAttrLevelData> GetCardJobAttrLevelDataList() override { return {}; }
};

}  // namespace Game::Runtime::System::Battle
