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

/// The hall as the server has told it. Times are Unix times in seconds.
struct PokerHallState {
  bool IsReady = false;        // the rest has come
  int32_t CurGame = 0;         // today's game: 0 is 21 points, others are poker hands
  int64_t EndTime = 0;         // of that game
  int32_t BuyTicketTimes = 0;  // today
  int64_t Score = 0;
  int32_t MyRank = 101;  // on the board that was shown last

  // The last day: a rank below 1 is none.
  int32_t LastDayRank = -1;
  std::vector<Cfg::item::Simple> DayRewards;
  bool IsReceivedDailyReward = false;
  int64_t DayRewardRecordTime = 0;  // when the next day is settled

  // The tournament
  int32_t PokerGameType = 1;  // its game: 0 is 21 points
  int64_t PokerTourGameEndTime = 0;
  int64_t PokerTourTotalReward = 0;  // the pool
  int64_t PokerTourPersonalReward = 0;
  int32_t MyTnRank = 37;  // in the last one
  std::vector<Cfg::item::Simple> TnRewards;
  bool IsReceivedTourReward = false;
  int64_t WeekRankRewardRecordTime = 0;

  int64_t RecordShopDateTime = 0;         // since when exchanges count
  std::map<int32_t, int64_t> ShopCounts;  // how often each row of the shop was exchanged

  int32_t ChallengeTimes = 0, ChallengeLeftTimes = 5;
};

/// The poker hall: what the server tells of it, and its rows.
class IPokerDungeonModel {
 public:
  virtual ~IPokerDungeonModel() = default;

  virtual const PokerHallState& State() const = 0;
  virtual PokerHallState& EditState() = 0;
  /// The tournament takes games now: the 46 hours before its end.
  virtual bool IsPokerTnTime() const = 0;
  virtual bool IsCanGetDayReward() const = 0;
  virtual bool IsCanGetWeekRankReward() const = 0;
  virtual int64_t GetShopItemExchangedCount(int32_t itemId) const = 0;

  // Replies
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
  // Of a game of poker hands
  virtual int32_t GetTexsaCardPushTimes() const = 0;
  virtual int32_t GetTexasCardExchangeTimes() const = 0;
  /// Of the next ticket today.
  virtual Cfg::item::Simple GetTicketPrice() const = 0;
  /// The pool times the percentage of that rank; 0 for a rank that has no share.
  virtual float GetPokerTourReward(int32_t rank) const = 0;
  /// What a player of that rank gets of the pool.
  virtual int64_t GetPersonalShare(int32_t rank) const = 0;

  /// A text kept on this device.
  virtual void SetCachePlayerId(const std::string& text) = 0;
  virtual std::string GetCachePlayerId() const = 0;
};

}  // namespace App::Runtime::Modules
