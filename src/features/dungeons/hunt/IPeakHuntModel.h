#pragma once
#include <string>
#include <utility>
#include <vector>

#include "features/social/leaderboard/ILeaderboardSystem.h"
#include "framework/base/utils/DateTime.h"
#include "game/peak_hunt.pb.h"
#include "protocol/Enums.h"

namespace App::Protobuf {
class GetLeaderboardResponse;
}
namespace Cfg {
struct PeakHuntDungeonLevelCfg;
}

namespace App::Runtime::Modules {

/// A match of a round, and whom the player supports in it: 0 nobody, 1 the left one, 2 the right one.
struct PeakHuntRoundListItem {
  Protobuf::PeakHuntRoundItem PeakHuntRoundItem;
  int64_t Support = 0;
};

/// The competition of the week as the server last told it, and its calendar.
///
/// Pointers to records hold until the next reply.
class IPeakHuntModel {
 public:
  using EPeakHuntStage = Protobuf::EPeakHuntStage;
  using EPeakHuntStageState = Protobuf::EPeakHuntStageState;

  virtual ~IPeakHuntModel() = default;
  virtual bool IsReady() const = 0;
  virtual void SetData(const Protobuf::GetPeakHuntDungeonInfoResponse& data) = 0;
  virtual void SetPreselectionRankList(const Protobuf::GetLeaderboardResponse& ranking) = 0;
  virtual EPeakHuntStage Stage() const = 0;               // the server's
  virtual EPeakHuntStage CurrentSelectStage() const = 0;  // that screens show
  virtual void SetCurrentSelectStage(EPeakHuntStage stage) = 0;

  // The calendar, by the server's clock
  virtual EPeakHuntStageState GetPeakHuntStageState(EPeakHuntStage stage) const = 0;
  /// What the stage waits for, and for how long; no time once it is over.
  virtual std::pair<std::string, std::string> GetStageTimeStatus(EPeakHuntStage stage) const = 0;

  // Null for what the tables or the server lack
  virtual const Cfg::PeakHuntDungeonLevelCfg* GetChallengeCfg(EPeakHuntStage stage) const = 0;
  virtual const Protobuf::PeakHuntStageItem* GetPeakHuntStageItemByStage(EPeakHuntStage stage) const = 0;
  const Protobuf::PeakHuntStageItem* GetPeakHuntCurrentStageItem() const {
    return GetPeakHuntStageItemByStage(Stage());
  }

  virtual bool IsCanGetReward(EPeakHuntStage stage) const = 0;
  /// At least as many as the round has; places that nobody has won yet are empty.
  virtual std::vector<PeakHuntRoundListItem> GetPeakHuntRoundItemsByStage(EPeakHuntStage stage) const = 0;
  /// The match that a player fights in; an empty one when there is none.
  virtual PeakHuntRoundListItem GetRoundListItemById(EPeakHuntStage stage, int64_t uid) const = 0;
  /// The ranking of the pre-selection, with places for all who go on.
  virtual LeaderboardData GetPreselectionLeaderboardData() const = 0;
};

}  // namespace App::Runtime::Modules
