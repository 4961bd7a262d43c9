/*
 * Declares the store behind the dragon dungeon. All of its data sits in one struct, so clearing it
 * means assigning a fresh one, and the defaults written there are what callers see until the
 * server answers. The getters do not check the day, apart from the one for the tries left, so
 * callers that need today's values ask IsReady first.
 */
#pragma once
#include "features/dungeons/dragon/IDragonDungeonModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/ReadyRequest.h"

namespace App::Runtime::Modules {

class DragonDungeonModel : public Brook::Runtime::AbstractModel, public IDragonDungeonModel, public IClearData {
 public:
  // Turns false by itself when the day changes, with the old data still stored.
  bool IsReady() const override { return data_.day.IsToday(); }
  void SetData(const Protobuf::GetDragonDungeonDataResponse& data) override;

  int32_t ChallengeLevelId() const override { return data_.levelId; }
  const Cfg::DragonDungeonLevelCfg* GetCfg(int32_t levelId) const override;
  const Cfg::DragonDungeonLevelCfg* GetChallengeCfg() const override { return GetCfg(data_.levelId); }
  std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList() const override;

  int32_t GetChallengeLeftTimes() const override;
  int32_t GetChallengeTimes() const override { return data_.times; }
  void SetChallengeData(int32_t challengeLeftTimes, int32_t challengeTimes) override;

  const RankReward& DayReward() const override { return data_.reward; }
  void SetDayReward(RankReward reward) override { data_.reward = std::move(reward); }
  bool IsCanGetDayReward() const override { return data_.reward.CanReceive(); }

  void ClearData() override { data_ = {}; }

 protected:
  void OnInit() override;

 private:
  struct Data {
    DayOfData day;
    // Until data arrives, level 1 is the one looked up by GetChallengeCfg.
    int32_t levelId = 1, leftTimes = 0, times = 0;
    std::vector<int32_t> words;
    // A rank of -1 stands until the server has sent one.
    RankReward reward{.Rank = -1};
  } data_;
};

}  // namespace App::Runtime::Modules
