#pragma once
#include <cstdint>
#include <vector>

#include "game/core/items/RankReward.h"

namespace App::Protobuf {
class GetDragonDungeonDataResponse;
}
namespace Cfg {
struct DragonDungeonLevelCfg;
struct DungeonWordEntryCfg;
}  // namespace Cfg

namespace App::Runtime::Modules {

/// The dragon of the day, as the server tells it: which one, what it fears, and the player's attempts.
class IDragonDungeonModel {
 public:
  virtual ~IDragonDungeonModel() = default;
  /// What is known is of today. Another day brings another dragon and new attempts.
  virtual bool IsReady() const = 0;
  virtual void SetData(const Protobuf::GetDragonDungeonDataResponse& data) = 0;

  virtual int32_t ChallengeLevelId() const = 0;
  /// Null for what the tables lack.
  virtual const Cfg::DragonDungeonLevelCfg* GetCfg(int32_t levelId) const = 0;
  virtual const Cfg::DragonDungeonLevelCfg* GetChallengeCfg() const = 0;
  virtual std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList() const = 0;

  virtual int32_t GetChallengeLeftTimes() const = 0;
  virtual int32_t GetChallengeTimes() const = 0;
  virtual void SetChallengeData(int32_t challengeLeftTimes, int32_t challengeTimes) = 0;

  /// For the rank of the day before.
  virtual const RankReward& DayReward() const = 0;
  virtual void SetDayReward(RankReward reward) = 0;
  virtual bool IsCanGetDayReward() const = 0;
};

}  // namespace App::Runtime::Modules
