#pragma once
#include "config/Shared.h"
#include "features/social/leaderboard/IRushingLeaderBoardSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "framework/base/utils/DateTime.h"
#include "game/core/IClearData.h"
#include "game/core/schedule/TaskScheduler.h"

namespace App::Runtime::Modules {

/// The stage of a race, and the local time at which it opens or is settled.
struct RaceState {
  enum { NotOpen, Running, Settled } stage{};
  Kestrel::Core::Utils::DateTime until;
};
/// `today` is the day of the world at `now`. A race is settled at 23:00 on its last day.
RaceState StateOf(const RushingLeaderBoardItemData& race, int32_t today, Kestrel::Core::Utils::DateTime now);

/// The rewards of a race for a rank, or null.
const std::vector<Cfg::item::Simple>* RaceRewardOf(int32_t raceId, int32_t rank);

/// The races as last sent by the server.
class RushingLeaderBoardSystem : public Brook::Runtime::AbstractSystem,
                                 public IRushingLeaderBoardSystem,
                                 public IDailyScheduledTask,
                                 public IClearData {
 public:
  const std::vector<RushingLeaderBoardItemData>& GetItemData() const override { return races_; }
  bool RedDotShow() const override;
  void GetReward(int32_t leaderboardId) override;
  const LeaderboardData& GetLeaderboardData() const override { return final_; }
  void ApiGetLeaderBoardData(
      int32_t leaderboardId,
      std::function<void(const Protobuf::GetRushingLeaderBoardDataByIdResponse&)> callback) override;
  void FirstEntryRefreshItemsData(
      std::function<void(const Protobuf::GetRushingLeaderBoardItemDataResponse&)> callback) override;

  void Execute() override;
  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  void Rebuild(const Protobuf::GetRushingLeaderBoardItemDataResponse& reply);

  std::vector<RushingLeaderBoardItemData> races_;
  LeaderboardData final_;
};

}  // namespace App::Runtime::Modules
