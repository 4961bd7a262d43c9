#pragma once
#include <cstdint>
#include <memory>

#include "game/interfaces/items/RankReward.h"

namespace App::Protobuf {
class EndlessTrialsDifficultyItem;
class GetEndlessTrialsInfoResponse;
class GetEndlessTrialsWaveEnemyListResponse;
}  // namespace App::Protobuf
namespace Game::Runtime::System::Battle {
struct EnemyChapterData;
}

namespace App::Runtime::Modules {

/// The endless trials: the player's points and records, and the enemies of each wave.
class IEndlessTrialsModel {
 public:
  virtual ~IEndlessTrialsModel() = default;
  virtual bool IsReady() const = 0;
  virtual void SetData(const Protobuf::GetEndlessTrialsInfoResponse& data) = 0;
  virtual const Protobuf::GetEndlessTrialsInfoResponse& GetServerData() const = 0;

  /// The player's record in a trial; 0 waves if he has never entered it.
  virtual Protobuf::EndlessTrialsDifficultyItem GetDifficultyItem(int32_t levelId) const = 0;
  virtual int32_t GetHistoryMaxWave(int32_t levelId) const = 0;
  virtual int32_t GetPoint() const = 0;
  virtual int32_t GetBuyTimes() const = 0;  // tickets bought; each makes the next one more expensive
  /// Whether a reward for points has been reached and claimed.
  virtual bool IsGetPointsReward(int32_t id) const = 0;

  /// The reward for last week's rank.
  virtual const RankReward& WeeklyReward() const = 0;
  virtual void SetWeeklyReward(RankReward reward) = 0;

  // --- The run
  virtual int32_t LevelId() const = 0;  // the current trial
  virtual void SetLevelId(int32_t levelId) = 0;
  virtual int32_t CurrentWave() const = 0;  // the one being fought
  virtual void SetCurrentWave(int32_t wave) = 0;
  /// Whether the enemies have to be requested: the server draws new ones each week.
  virtual bool IsNeedRequestWaveList() const = 0;
  virtual void SetWaveList(std::shared_ptr<const Protobuf::GetEndlessTrialsWaveEnemyListResponse> waves) = 0;
  /// The enemies of the current wave, with their strength.
  virtual std::shared_ptr<const Game::Runtime::System::Battle::EnemyChapterData> GetCurrentEnemyChapterData() const = 0;
  /// Whether each boss killed in the battle offers a joker. On at the start of every battle; the player can switch it
  /// off.
  virtual bool IsOpenRefreshJoker() const = 0;
  virtual void SetIsOpenRefreshJoker(bool isOpen) = 0;
};

}  // namespace App::Runtime::Modules
