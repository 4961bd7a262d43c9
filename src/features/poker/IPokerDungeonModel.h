#pragma once
#include <cstdint>
#include <map>
#include <span>
#include <string>
#include <vector>

#include "config/Shared.h"

namespace Cfg {
struct PokerDungeonSettingCfg;
struct PokerDungeonShopCfg;
}  // namespace Cfg
namespace App::Protobuf {
class ExchangePokerDungeonShopItemResponse;
class GetPokerDungeonDataResponse;
class PokerDungeonUpdateDayRewardResponse;
class PokerDungeonUpdateTnRewardResponse;
class RefreshPokerDungeonShopResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// The state of the hall as sent by the server. Times are Unix times in seconds.
struct PokerHallState {
  bool IsReady = false;        // whether the rest has arrived
  int32_t CurGame = 0;         // today's game: 0 is 21 points, others are poker hands
  int64_t EndTime = 0;         // end of that game
  int32_t BuyTicketTimes = 0;  // bought today
  int64_t Score = 0;
  int32_t MyRank = 101;  // in the ranking shown last

  // The previous day; a rank below 1 means none.
  int32_t LastDayRank = -1;
  std::vector<Cfg::item::Simple> DayRewards;
  bool IsReceivedDailyReward = false;
  int64_t DayRewardRecordTime = 0;  // when the current day will be settled

  // The tournament
  int32_t PokerGameType = 1;  // this week's game: 0 is 21 points
  int64_t PokerTourGameEndTime = 0;
  int64_t PokerTourTotalReward = 0;  // the prize pool
  int64_t PokerTourPersonalReward = 0;
  int32_t MyTnRank = 37;  // in the last tournament
  std::vector<Cfg::item::Simple> TnRewards;
  bool IsReceivedTourReward = false;
  int64_t WeekRankRewardRecordTime = 0;

  int64_t RecordShopDateTime = 0;         // when the counts below were last reset
  std::map<int32_t, int64_t> ShopCounts;  // number of exchanges, by row of the shop

  int32_t ChallengeTimes = 0, ChallengeLeftTimes = 5;
};

/// The poker hall as the server sends it, and its rows.
class IPokerDungeonModel {
 public:
  virtual ~IPokerDungeonModel() = default;

  virtual const PokerHallState& State() const = 0;
  virtual PokerHallState& EditState() = 0;
  /// Whether the tournament can be played now, which is during the 46 hours before its end.
  virtual bool IsPokerTnTime() const = 0;
  virtual bool IsCanGetDayReward() const = 0;
  virtual bool IsCanGetWeekRankReward() const = 0;
  virtual int64_t GetShopItemExchangedCount(int32_t itemId) const = 0;

  // Updates from replies
  virtual void SetData(const Protobuf::GetPokerDungeonDataResponse& response) = 0;
  virtual void SetDayReward(const Protobuf::PokerDungeonUpdateDayRewardResponse& response) = 0;
  virtual void SetWeekRankReward(const Protobuf::PokerDungeonUpdateTnRewardResponse& response) = 0;
  virtual void RefreshPokerDungeonExchangeItem(const Protobuf::ExchangePokerDungeonShopItemResponse& response) = 0;
  virtual void RefreshPokerDungeonShop(const Protobuf::RefreshPokerDungeonShopResponse& response) = 0;
  virtual void SetChallengeData(int32_t challengeLeftTimes, int32_t challengeTimes) = 0;

  // Rows
  virtual const Cfg::PokerDungeonSettingCfg& GetSetting() const = 0;
  virtual std::span<const Cfg::PokerDungeonShopCfg> GetShopCfg() const = 0;
  /// The rules of the tournament.
  virtual const std::string& GetPokerTourDesc() const = 0;
  // For a game of poker hands
  virtual int32_t GetTexsaCardPushTimes() const = 0;
  virtual int32_t GetTexasCardExchangeTimes() const = 0;
  /// The price of the next ticket today.
  virtual Cfg::item::Simple GetTicketPrice() const = 0;
  /// The pool multiplied by the rank's percentage; 0 for a rank without a share.
  virtual float GetPokerTourReward(int32_t rank) const = 0;
  /// The player's share of the pool at a rank.
  virtual int64_t GetPersonalShare(int32_t rank) const = 0;

  /// A text kept on this device.
  virtual void SetCachePlayerId(const std::string& text) = 0;
  virtual std::string GetCachePlayerId() const = 0;
};

}  // namespace App::Runtime::Modules
