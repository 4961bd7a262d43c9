#pragma once
#include <string>
#include <utility>
#include <vector>

#include "framework/base/utils/DateTime.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"
#include "game/peak_hunt.pb.h"
#include "protocol/Enums.h"

namespace App::Protobuf {
class GetLeaderboardResponse;
}
namespace Cfg {
struct PeakHuntDungeonLevelCfg;
}

namespace App::Runtime::Modules {

/// A match of a round, and which side the player supports: 0 neither, 1 left, 2 right.
struct PeakHuntRoundListItem {
  Protobuf::PeakHuntRoundItem PeakHuntRoundItem;
  int64_t Support = 0;
};

/// The week's competition as last sent by the server, and its calendar.
///
/// Pointers to records are valid until the next reply.
class IPeakHuntModel {
 public:
  using EPeakHuntStage = Protobuf::EPeakHuntStage;
  using EPeakHuntStageState = Protobuf::EPeakHuntStageState;

  virtual ~IPeakHuntModel() = default;
  virtual bool IsReady() const = 0;
  virtual void SetData(const Protobuf::GetPeakHuntDungeonInfoResponse& data) = 0;
  virtual void SetPreselectionRankList(const Protobuf::GetLeaderboardResponse& ranking) = 0;
  virtual EPeakHuntStage Stage() const = 0;               // the current one, as sent by the server
  virtual EPeakHuntStage CurrentSelectStage() const = 0;  // the one that screens show
  virtual void SetCurrentSelectStage(EPeakHuntStage stage) = 0;

  // The calendar, by the server's clock
  virtual EPeakHuntStageState GetPeakHuntStageState(EPeakHuntStage stage) const = 0;
  /// What the stage is counting down to, and the remaining time, which is empty once the stage is over.
  virtual std::pair<std::string, std::string> GetStageTimeStatus(EPeakHuntStage stage) const = 0;

  // Null if the tables or the server lack them
  virtual const Cfg::PeakHuntDungeonLevelCfg* GetChallengeCfg(EPeakHuntStage stage) const = 0;
  virtual const Protobuf::PeakHuntStageItem* GetPeakHuntStageItemByStage(EPeakHuntStage stage) const = 0;

  virtual bool IsCanGetReward(EPeakHuntStage stage) const = 0;
  /// The matches of a round, complete: places that nobody has won yet are empty.
  virtual std::vector<PeakHuntRoundListItem> GetPeakHuntRoundItemsByStage(EPeakHuntStage stage) const = 0;
  /// The match of a player in this round, or an empty one.
  virtual PeakHuntRoundListItem GetRoundListItemById(EPeakHuntStage stage, int64_t uid) const = 0;
  /// The ranking of the pre-selection, filled up with empty places for all who can qualify.
  virtual LeaderboardData GetPreselectionLeaderboardData() const = 0;
};

}  // namespace App::Runtime::Modules
