#pragma once
#include <cstdint>
#include <vector>

#include "game/interfaces/items/RankReward.h"

namespace App::Protobuf {
class GetDragonDungeonDataResponse;
}
namespace Cfg {
struct DragonDungeonLevelCfg;
struct DungeonWordEntryCfg;
}  // namespace Cfg

namespace App::Runtime::Modules {

/// Today's dragon as the server sends it: its level and special rules (words), and the player's attempts.
class IDragonDungeonModel {
 public:
  virtual ~IDragonDungeonModel() = default;
  /// Whether the data is from today. Each day brings another dragon and new attempts.
  virtual bool IsReady() const = 0;
  virtual void SetData(const Protobuf::GetDragonDungeonDataResponse& data) = 0;

  virtual int32_t ChallengeLevelId() const = 0;
  /// Null if the tables lack the level.
  virtual const Cfg::DragonDungeonLevelCfg* GetCfg(int32_t levelId) const = 0;
  virtual const Cfg::DragonDungeonLevelCfg* GetChallengeCfg() const = 0;
  virtual std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList() const = 0;

  virtual int32_t GetChallengeLeftTimes() const = 0;
  virtual int32_t GetChallengeTimes() const = 0;
  virtual void SetChallengeData(int32_t challengeLeftTimes, int32_t challengeTimes) = 0;

  /// The reward for yesterday's rank.
  virtual const RankReward& DayReward() const = 0;
  virtual void SetDayReward(RankReward reward) = 0;
  virtual bool IsCanGetDayReward() const = 0;
};

}  // namespace App::Runtime::Modules
