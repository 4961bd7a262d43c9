/*
 * Declares the request classes for the chapters and the other dungeons, with the struct that
 * carries a chapter's result. Methods that return void report through a callback, and those that
 * return an Engine::Task yield the Reply to whoever awaits it. The classes declare no data, so
 * each call must be given the ids it needs. Nothing here enforces an order between entering,
 * syncing and claiming.
 */
#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace Cfg {
// Declaring the enums with their underlying type makes them usable by value without including the
// configuration header. The type must match the one in the full definition, or the code no longer
// compiles where both are visible.
enum class ChapterType : int32_t;
enum class TowerDungeonType : int32_t;
}  // namespace Cfg
namespace App::Protobuf {
enum class EPeakHuntStage : int32_t;
}

/// Chapters, trials, towers and other dungeons.
namespace App::Runtime::Api {

/// The outcome of a chapter's battle.
struct ChapterDungeonResultRequestData {
  int32_t ChapterId = 0;
  bool IsWin = false;
  float RewardProgress = 0;
  int32_t HighestWave = 0;
  int32_t RewardMultiplier = 0;
  // The braces set the value to zero, whether or not an enumerator has that number. The qualifier
  // keeps the type apart from the member, which has the same name.
  Cfg::ChapterType ChapterType{};
  std::string ExtraData;  // passed on as it is
};

/// Chapters: battles, sweeps, idle rewards and boxes.
class ChapterApi : public FeatureApiBase {
 public:
  void EnterDungeon(int32_t chapterId, Cfg::ChapterType chapterType, ReplyCallback callback = {});
  // The callback has no default, unlike those around it, and it receives rewards rather than a
  // Reply. Callers must pass one explicitly, even if it is empty.
  void DungeonInfoSync(int32_t chapterId, int32_t highestWave, Cfg::ChapterType chapterType, RewardsCallback callback);
  void DungeonResult(const ChapterDungeonResultRequestData& data, ReplyCallback callback = {});
  // Has no callback parameter, so code that depends on the outcome cannot be attached here.
  void DungeonSweep(int32_t chapterId, Cfg::ChapterType chapterType);
  void GetIdleRewards(ReplyCallback callback = {});
  void GetQuickHangUpReward(ReplyCallback callback = {});
  void GetBoxReward(int32_t chapterId, int32_t rewardBoxIndex, ReplyCallback callback = {});
};

/// Bookkeeping of running battles.
class CombatApi : public FeatureApiBase {
 public:
  void DoubleSweepReward(int32_t chapterId, ReplyCallback callback = {});
  // The two int32_t values are not interchangeable: the time comes first and the chapter type
  // follows the gold.
  void BattleInfoSync(int32_t challengeTime, int64_t goldGain, int32_t chapterType, bool isQuickBattle,
                      ReplyCallback callback = {});
  void BattleShopRefresh(int32_t id, int64_t num, ReplyCallback callback = {});
  void BattleDoubleReward(ReplyCallback callback = {});
  void SetDoubleSpeedBattle(bool isDoubleSpeedBattle, ReplyCallback callback = {});
};

/// Battles that the server judges.
class BattleApi : public FeatureApiBase {
 public:
  void JudgeBattleData(int32_t type, const std::string& data, ReplyCallback callback = {});
};

/// The dragon.
class DragonDungeonApi : public FeatureApiBase {
 public:
  void EnterDungeon(ReplyCallback callback = {});
  void GetReward(int64_t totalDamage, const std::string& extraData, ReplyCallback callback = {});
  // The parameter order differs from ChapterApi::DungeonInfoSync: the type comes before the count
  // here. Both are int32_t in this class, so a call copied from there needs its arguments
  // reordered.
  void DungeonInfoSync(int32_t chapterId, int32_t chapterType, int32_t treasureCount, RewardsCallback callback);
  void GetDungeonData(ReplyCallback callback = {});
  void UpdateDayReward(ReplyCallback callback = {});
  void ReceivedDayReward(ReplyCallback callback = {});
};

/// The suit trials and their shops.
class ArtifactDungeonApi : public FeatureApiBase {
 public:
  void GetDungeonData(ReplyCallback callback = {});
  void DungeonChallenge(int32_t dungeonId, int32_t levelId, ReplyCallback callback = {});
  void GetReward(int32_t dungeonId, int32_t levelId, int32_t passStatus, bool isSweep, const std::string& extraData,
                 ReplyCallback callback = {});
  void RefreshArtifactDungeonShop(int32_t dungeonId, ReplyCallback callback = {});
  // The item id is given together with its dungeon, because this class serves several dungeons
  // with a shop each.
  void ExchangeArtifactDungeonShopItem(int32_t artifactDungeonid, int32_t shopItemid, ReplyCallback callback = {});
  void RefreshArtifactDungeonTime(int32_t dungeonId, ReplyCallback callback = {});
  void BuyTickets(int32_t dungeonId, ReplyCallback callback = {});
};

/// Both kinds of towers.
class TowerDungeonApi : public FeatureApiBase {
 public:
  void Challenge(Cfg::TowerDungeonType towerDungeonType, ReplyCallback callback = {});
  void SwapTower(Cfg::TowerDungeonType towerDungeonType, ReplyCallback callback = {});
  void GetReward(int32_t passedLevelCount, const std::string& extraData, Cfg::TowerDungeonType towerDungeonType,
                 ReplyCallback callback = {});
  void GetDungeonData(ReplyCallback callback = {});
};

/// The endless trials.
class EndlessTrialsApi : public FeatureApiBase {
 public:
  // The tasks replace callbacks in most of this class. Only UpdateReward() still takes one.
  Engine::Task<Reply> GetWaveEnemyList(int32_t levelId);
  Engine::Task<Reply> UploadWave(int32_t levelId, int32_t wave);
  void UpdateReward(ReplyCallback callback = {});
  Engine::Task<Reply> ReceivedWeeklyReward();
  Engine::Task<Reply> ReceivedReward();
  Engine::Task<Reply> GetEndlessTrialsInfo();
  Engine::Task<Reply> EnterEndlessTrial(int32_t levelId);
  Engine::Task<Reply> BuyTickets();
  Engine::Task<Reply> DropReward(int32_t levelId, int32_t wave);
};

/// The peak hunt with its tournament.
class PeakHuntDungeonApi : public FeatureApiBase {
 public:
  void UpdateDayReward(App::Protobuf::EPeakHuntStage stage, ReplyCallback callback = {});
  Engine::Task<Reply> BuyTickets();
  Engine::Task<Reply> GetPeakHuntDungeonInfoResponse();
  Engine::Task<Reply> EnterPeakHunt(App::Protobuf::EPeakHuntStage stage);
  Engine::Task<Reply> UploadDamage(App::Protobuf::EPeakHuntStage stage, int64_t damage);
  Engine::Task<Reply> GetPeakHuntRewardRequest(App::Protobuf::EPeakHuntStage stage);
  Engine::Task<Reply> SupportPeakHuntPlayerRequest(int64_t playerId, App::Protobuf::EPeakHuntStage stage);
  // The server id is 32 bits wide and the arena id 64. A swapped pair converts implicitly and may
  // lose the upper half of the arena id.
  Engine::Task<Reply> GetPreselectionRankList(int32_t serverid, int64_t arenaid, int32_t start, int32_t end);
};

}  // namespace App::Runtime::Api
