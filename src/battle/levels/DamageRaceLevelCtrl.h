#pragma once
#include "battle/levels/ModeLevels.h"
#include "framework/base/architecture/IUnregister.h"

namespace Game::Runtime::System::Battle {

/// A race for damage: from the start, there is a boss whom nobody can kill, the first of the chapter. Damage to bosses
/// opens treasures, which bring recruits or a joker at once. If a hit opens several, only the last one does.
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
  /// Settings of the mode.
  struct Race {
    Rules::Waves Waves{};
    int EnterChallengeRecruit = 0;
    bool EnemiesCount = false;  // damage to other enemies adds to the total, but opens no treasures
    /// Opens after this much more damage than the one before it.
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

/// The player's chapters strengthen the enemies around these beasts, but not the beasts themselves.
class PeakHuntEnemyBattleLevelCtrl final : public DamageRaceLevelCtrl {
 public:
  explicit PeakHuntEnemyBattleLevelCtrl(EnemyBattleProcessCtrl& process);
  void SetBossAllAttrs(const Cfg::EnemyCfg& cfg, App::Runtime::AllAttrsCtrl& attrs) override;
};

class GuildBossBattleLevelCtrl final : public DamageRaceLevelCtrl {
 public:
  explicit GuildBossBattleLevelCtrl(EnemyBattleProcessCtrl& process);
  /// The guild's own screen explains the rules already.
  std::vector<CardJobAttrLevelData> GetCardJobAttrLevelDataList() override { return {}; }
};

}  // namespace Game::Runtime::System::Battle
