#pragma once
#include <string>
#include <vector>

#include "config/modes/Arena.h"
#include "framework/base/utils/DateTime.h"
#include "game/arena.pb.h"

namespace App::Runtime::Modules::PvpArena {

/// The arena as sent by the server. References are valid until the next reply.
class IPvpArenaModel {
 public:
  using BattleReport = Protobuf::PvpArenaBattleReport;
  static constexpr int32_t Unranked = 101;  // the rank of a player outside the ranking

  virtual ~IPvpArenaModel() = default;
  virtual const Cfg::PvpArenaSettingCfg& GetSetting() const = 0;
  virtual void SetData(const Protobuf::GetPvpArenaDataResponse& data) = 0;
  virtual bool IsReady() const = 0;

  virtual int32_t GetChallengeTimes() const = 0;
  virtual void SetChallengeTimes(int32_t times) = 0;
  virtual int32_t EloScore() const = 0;
  virtual void SetEloScore(int32_t score) = 0;
  /// The score that the current challenge can win or lose.
  virtual int32_t WinEloScore() const = 0;
  virtual int32_t LoseEloScore() const = 0;
  virtual void SetEloChanges(int32_t win, int32_t lose) = 0;
  /// The player's rank; 101 if he has none.
  virtual int32_t MyRank() const = 0;
  virtual void SetMyRank(int32_t rank) = 0;

  /// The player's defenders: an ordinary enemy, two elites and a boss. Changes are only sent when they are saved.
  virtual const std::vector<int32_t>& DefenseZombieLineup() const = 0;
  virtual void SetDefenseZombieLineup(std::vector<int32_t> lineup) = 0;
  virtual const std::vector<BattleReport>& BattleReportList() const = 0;
  /// The opponents, by their ranks.
  virtual const std::vector<int32_t>& OpponentList() const = 0;
  virtual void SetOpponentList(std::vector<int32_t> places) = 0;

  // The last settlement
  virtual int32_t LastDayRank() const = 0;
  virtual const std::vector<Cfg::item::Simple>& DayRewards() const = 0;
  virtual bool IsReceivedDailyReward() const = 0;
  virtual void SetReceivedDailyReward() = 0;
  virtual bool IsCanGetDayReward() const = 0;
  /// The time of the next settlement, in Unix seconds.
  virtual int64_t DayRewardRecordTime() const = 0;
  virtual void SetDayReward(const Protobuf::PvpArenaUpdateDayRewardResponse& reward) = 0;

  virtual int64_t GetShopItemExchangedCount(int32_t itemId) const = 0;
  virtual int64_t RecordShopDateTime() const = 0;
  virtual void RefreshPvpArenaShop(const Protobuf::RefreshPvpArenaShopResponse& shop) = 0;
  virtual void RefreshPvpArenaExchangeItem(const Protobuf::ExchangePvpArenaShopItemResponse& row) = 0;
  virtual int32_t BuyTicketTimes() const = 0;
  virtual void SetBuyTicketTimes(int32_t times) = 0;

  /// The name, not the id, of the player whose card was opened last.
  virtual void SetCachePlayerId(const std::string& name) = 0;
  virtual std::string GetCachePlayerId() const = 0;
};

}  // namespace App::Runtime::Modules::PvpArena
