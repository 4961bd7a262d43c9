#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "battle/core/BattleDataProviders.h"
#include "config/battle/Enemies.h"

namespace Cfg {
struct ChapterWordEntryCfg;
}

namespace Game::Runtime::System::Battle {

/// The game modes; each has its own rules.
BOOST_DEFINE_ENUM_CLASS(LevelType, Normal, Elite, ArtifactDungeon, TowerDungeon, ConquerDragon, SecretDungeon, PvpArena,
                        PeakHunt, EndlessTrials, FlushTowerDungeon, GuildBoss)

/// The enemies of a level. The bonuses are fractions.
struct EnemyChapterData {
  std::vector<Cfg::EnemyRandom> EnemyInfo, EliteInfo;
  std::vector<int32_t> BossList;  // in the order of the waves that have a boss
  int32_t ChapterCfgID = 0;
  std::string ChapterMap;
  std::vector<const Cfg::EnemyCfg*> NewEnemyCfgList;
  float AddHPPer = 0, AddAttackPer = 0;

  EnemyChapterData() = default;
  explicit EnemyChapterData(const Cfg::EnemyChapterCfg& row);
  EnemyChapterData(const Cfg::EnemyChapterCfg& row, float addAttackPer, float addHPPer);
  /// Builds an arena opponent from his line-up: one ordinary enemy, two elites and a boss, whose strength follows from
  /// his highest chapter. Throws `ArgumentError` when the line-up is too short or the tables lack the chapter.
  EnemyChapterData(const Cfg::EnemyChapterCfg& row, const std::vector<int32_t>& lineUp, int opponentHighestChapter);
};

/// Makes some heroes and jokers more likely to be offered, or less.
struct ChapterAddWeightData {
  std::vector<int32_t> HeroIdList;
  Cfg::HeroAttrType HeroAttrType{};
  float AddFactor = 0, ReduceFactor = 0;
  std::vector<int32_t> JokerList;
};

/// Starts a battle. The feature that the battle belongs to sends it on the architecture's bus.
struct EnterBattleEvent {
  std::shared_ptr<const System::Battle::EnemyChapterData> EnemyChapterData;
  System::Battle::LevelType LevelType{};
  std::vector<int32_t> LevelSkillList;          // cast by the commander at the start
  std::string BattleUIType;                     // the screen to play on
  std::string ExtraData;                        // returned with the result
  std::function<Engine::Task<>()> LeaveAction;  // returns to the lobby, before the field is removed
  std::shared_ptr<IBattleHeroDataProvider> HeroDataProvider;
  std::shared_ptr<IBattleWallDataProvider> WallDataProvider;
  std::shared_ptr<IBattleCommanderDataProvider> CommanderDataProvider;
  std::shared_ptr<IBattleDropDataProvider> DropDataProvider;
  std::shared_ptr<IBattleArtifactDataProvider> ArtifactSkillDataProvider;  // optional
  std::shared_ptr<IBattleTowerDataProvider> TowerDataProvider;             // optional
  int32_t RecruitRefreshTimes = 0, JokerRefreshTimes = 0, AdRecruitRefreshTimes = 0;
  bool IsCanUseDoubleSpeed = false, IsCanUseTrebleSpeed = false;
  bool IsPassLevel = false;  // won before
  std::vector<const Cfg::ChapterWordEntryCfg*> ChapterWordEntryCfgList;
  int32_t Chapter = 0;  // the number that players see
  bool IsGuide = false;
  int32_t ChapterId = 0;
  std::shared_ptr<const ChapterAddWeightData> AddWeightData, ReduceWeightData;
  int64_t Power = 0, MeantPower = 0;  // the player's, and the recommended one; shown after a defeat
  float TimeLimit = 0;                // seconds; 0 for none
  int32_t Seed = 0;                   // of all random decisions in the rules; 0: a new one each time
};

struct StartBattleEvent {
  System::Battle::LevelType LevelType{};
  int32_t ChapterId = 0;
};

struct LeaveBattleEvent {
  bool IsReturnMain = false;
};

enum class LevelResult { Fail, Win };

/// A battle has ended with a result. Sent on the architecture's bus.
struct LevelResultEvent {
  System::Battle::LevelResult LevelResult{};
  System::Battle::LevelType LevelType{};
  int32_t Wave = 0;
  float WallHPPer = 0;
  std::map<Cfg::HeroBondType, int32_t> RecordBondMaxCountDict;  // how many cards each bond's highest level took
  int32_t Duration = 0;                                         // seconds
};

}  // namespace Game::Runtime::System::Battle
