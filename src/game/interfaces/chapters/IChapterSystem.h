#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/interfaces/details/EnemyData.h"
#include "game/interfaces/items/GeneralItemData.h"

namespace Cfg {
enum class ChapterType : int32_t;
}
namespace App::Protobuf {
class CommonReward;
}
namespace App::Runtime::Api {
struct ChapterDungeonResultRequestData;
}

namespace App::Runtime::Modules {

enum class SwitchDirection { Forward, Backward };  // towards the later chapters, or the earlier ones

struct ChapterEnemyData : EnemyData {
  float SpineScale = 0;

  ChapterEnemyData() = default;
  explicit ChapterEnemyData(const Cfg::EnemyCfg& row) : EnemyData(row), SpineScale(row.SpineScale) {}
};

/// The rules of the chapters: which can be played, their battles, and what they pay outside of battles. A toast tells
/// the player why something isn't possible. Changes from the server go to the model, which sends its events.
class IChapterSystem {
 public:
  using RewardCallback = std::function<void(const Protobuf::CommonReward&)>;

  virtual ~IChapterSystem() = default;

  // Moves through the chapters. The first elite chapter that is still locked can be viewed, too.
  virtual void SwitchChapter(SwitchDirection direction) = 0;
  virtual void JumpToChapter(int32_t chapterId) = 0;
  virtual void ChangeChapterType(Cfg::ChapterType type) = 0;
  virtual int32_t OpenableChapterUpperLimit(Cfg::ChapterType type) const = 0;
  virtual int32_t OpenableChapterUpperLimit(int32_t chapterId) const = 0;
  bool CanChallenge(int32_t chapterId) const { return OpenableChapterUpperLimit(chapterId) >= chapterId; }
  virtual int32_t AlreadyUnlockChapterUpperLimit(Cfg::ChapterType type) const = 0;
  virtual bool IsPassed(int32_t chapterId) const = 0;

  // Battles
  virtual std::vector<ChapterEnemyData> GetChapterEnemyDataList(int32_t chapterId) const = 0;
  /// Challenges a chapter. The battle starts when the server agrees.
  virtual void EnterDungeon(int32_t chapterId) = 0;
  /// What the battle has earned up to a wave; nullopt if the server doesn't say.
  virtual void DungeonInfoSync(int32_t chapterId, int32_t highestWave,
                               std::function<void(std::optional<std::vector<GeneralItemData>>)> callback) = 0;
  /// Reports a battle. `callback` is told whether the player may leave: if no answer came at all, he stays to try
  /// again.
  virtual void DungeonResult(const Api::ChapterDungeonResultRequestData& data, std::function<void(bool)> callback) = 0;
  virtual bool LastBattleWin() const = 0;
  virtual void SetLastBattleWin(bool isWin) = 0;
  /// A purchase after a defeat helps in the next normal chapter.
  virtual bool IsUseChargeAddWeight() const = 0;
  virtual void SetIsUseChargeAddWeight(bool use) = 0;

  // Rewards outside of battles
  /// Collects the rewards of the highest chapter passed once more, without a battle.
  virtual void DungeonSweep(Cfg::ChapterType type) = 0;
  /// Does nothing during the first minute.
  virtual void GetIdleRewards(RewardCallback callback = {}) = 0;
  virtual void GetQuickHangUpReward(RewardCallback callback = {}) = 0;
  virtual int32_t GetQuickHangUpGainCount() const = 0;  // left today
  virtual bool CanQuickHangUpGain() const = 0;
  /// The gold that the highest chapter passed earns while the player is away; the share that privileges and runes add,
  /// such as 0.25; and the total.
  virtual int64_t GetIdleGoldEarningsPerMinute() const = 0;
  virtual float GetIdleGoldEarningsAdditionPercent() const = 0;
  virtual int64_t GetIdleGoldEarningsPerMinuteWithAddition() const = 0;
  virtual void GetChapterBoxReward(int32_t chapterId, int32_t rewardBoxIndex) = 0;
  /// The nearest normal chapter with a box to open, or 0.
  virtual int32_t GetClosestUnreceivedBoxRewardChapterId(SwitchDirection direction) const = 0;

  /// For developers.
  virtual void GMChapterSetHighestPassed(int32_t chapterId) = 0;

  /// For the main screen, which shows no new feature while this is false.
  virtual bool CanShowFeatureUnlockView() const = 0;
  virtual void SetCanShowFeatureUnlockView(bool can) = 0;
};

}  // namespace App::Runtime::Modules
