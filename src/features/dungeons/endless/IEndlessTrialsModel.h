#pragma once
#include <cstdint>
#include <memory>

#include "game/core/items/RankReward.h"

namespace App::Protobuf {
class EndlessTrialsDifficultyItem;
class GetEndlessTrialsInfoResponse;
class GetEndlessTrialsWaveEnemyListResponse;
}  // namespace App::Protobuf
namespace Game::Runtime::System::Battle {
struct EnemyChapterData;
}

namespace App::Runtime::Modules {

/// The endless trials: points and records, and who comes in which wave.
class IEndlessTrialsModel {
 public:
  virtual ~IEndlessTrialsModel() = default;
  virtual bool IsReady() const = 0;
  virtual void SetData(const Protobuf::GetEndlessTrialsInfoResponse& data) = 0;
  virtual const Protobuf::GetEndlessTrialsInfoResponse& GetServerData() const = 0;

  /// The player's record in a trial; of 0 waves in one that he has never entered.
  virtual Protobuf::EndlessTrialsDifficultyItem GetDifficultyItem(int32_t levelId) const = 0;
  virtual int32_t GetHistoryMaxWave(int32_t levelId) const = 0;
  virtual int32_t GetPoint() const = 0;
  virtual int32_t GetBuyTimes() const = 0;  // tickets: each makes the next one dearer
  /// A step of the points' ladder was reached, and its reward taken.
  virtual bool IsGetPointsReward(int32_t id) const = 0;

  /// For the rank of the last week.
  virtual const RankReward& WeeklyReward() const = 0;
  virtual void SetWeeklyReward(RankReward reward) = 0;

  // --- The run
  virtual int32_t LevelId() const = 0;  // the trial
  virtual void SetLevelId(int32_t levelId) = 0;
  virtual int32_t CurrentWave() const = 0;  // that is being fought
  virtual void SetCurrentWave(int32_t wave) = 0;
  /// The server draws who comes anew each week.
  virtual bool IsNeedRequestWaveList() const = 0;
  virtual void SetWaveList(std::shared_ptr<const Protobuf::GetEndlessTrialsWaveEnemyListResponse> waves) = 0;
  /// Who comes in the current wave, and how strong.
  virtual std::shared_ptr<const Game::Runtime::System::Battle::EnemyChapterData> GetCurrentEnemyChapterData() const = 0;
  /// Whether each boss killed there offers a joker. On at the start of every battle; the player can switch it.
  virtual bool IsOpenRefreshJoker() const = 0;
  virtual void SetIsOpenRefreshJoker(bool isOpen) = 0;
};

}  // namespace App::Runtime::Modules
