#pragma once
#include <functional>
#include <vector>

#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"
#include "game/questionnaires.pb.h"

namespace App::Runtime::Modules {

/// A ranking race. Its days are counted from the day on which the world was opened.
struct RushingLeaderBoardItemData {
  int32_t Id = 0;  // its row in TbRushingLeaderBoardSet
  bool HasReward = false;
  int32_t Rank = 0;         // the player's; below 1 if he has none
  int64_t FirstRankId = 0;  // the leading player; 0 if there is none
  int32_t StartDate = 0;
  int32_t EndDate = 0;  // the first day after the race
};

class IRushingLeaderBoardSystem {
 public:
  virtual ~IRushingLeaderBoardSystem() = default;
  virtual const std::vector<RushingLeaderBoardItemData>& GetItemData() const = 0;
  /// Whether a reward can be claimed.
  virtual bool RedDotShow() const = 0;
  virtual void GetReward(int32_t leaderboardId) = 0;
  /// The final ranking requested last.
  virtual const LeaderboardData& GetLeaderboardData() const = 0;
  virtual void ApiGetLeaderBoardData(
      int32_t leaderboardId, std::function<void(const Protobuf::GetRushingLeaderBoardDataByIdResponse&)> callback) = 0;
  virtual void FirstEntryRefreshItemsData(
      std::function<void(const Protobuf::GetRushingLeaderBoardItemDataResponse&)> callback) = 0;
};

/// The server has sent the races.
struct RushingLeaderBoardRedDotEvent {};
/// A reward was claimed.
struct RushingRefreshViewEvent {};

}  // namespace App::Runtime::Modules
