/*
 * Keeps the arena's data in memory behind an interface that the system and the screens can read.
 * Almost all of it sits in one struct, which the setters fill and ClearData resets as a whole.
 * Apart from SetChallengeTimes, the setters tell nobody, so the caller has to send the matching
 * event afterwards.
 */
#pragma once
#include <map>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/ReadyRequest.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"

namespace App::Runtime::Modules::PvpArena {

class PvpArenaModel : public Brook::Runtime::AbstractModel, public IPvpArenaModel, public IClearData {
 public:
  const Cfg::PvpArenaSettingCfg& GetSetting() const override;
  void SetData(const Protobuf::GetPvpArenaDataResponse& data) override;
  /// Accepts any message, and uses it if it contains the arena's state.
  void ResponseHandler(const google::protobuf::Message& reply);
  // Turns false by itself when the date changes, even though the old values are still there. The
  // system then loads them again before it relies on daily limits.
  bool IsReady() const override { return state_.day.IsToday(); }

  int32_t GetChallengeTimes() const override { return state_.challengeTimes; }
  void SetChallengeTimes(int32_t times) override;
  int32_t EloScore() const override { return state_.eloScore; }
  void SetEloScore(int32_t score) override { state_.eloScore = score; }
  int32_t WinEloScore() const override { return state_.win; }
  int32_t LoseEloScore() const override { return state_.lose; }
  // What the current challenge can win or lose. Both come from the same reply, so they are set
  // together.
  void SetEloChanges(int32_t win, int32_t lose) override {
    state_.win = win;
    state_.lose = lose;
  }
  int32_t MyRank() const override { return state_.myRank; }
  // A rank below 1 means that the player has none: 0 becomes Unranked, while 12 stays 12. Higher
  // ranks aren't capped here; GetRandomRank does that for its own use.
  void SetMyRank(int32_t rank) override { state_.myRank = rank < 1 ? Unranked : rank; }

  // This and the other lists are returned by reference. The next setter or ClearData changes them,
  // so copy a list that must survive a wait.
  const std::vector<int32_t>& DefenseZombieLineup() const override { return state_.lineup; }
  void SetDefenseZombieLineup(std::vector<int32_t> lineup) override { state_.lineup = std::move(lineup); }
  const std::vector<BattleReport>& BattleReportList() const override { return state_.reports; }
  const std::vector<int32_t>& OpponentList() const override { return state_.opponents; }
  void SetOpponentList(std::vector<int32_t> places) override { state_.opponents = std::move(places); }

  int32_t LastDayRank() const override { return state_.lastDayRank; }
  const std::vector<Cfg::item::Simple>& DayRewards() const override { return state_.dayRewards; }
  bool IsReceivedDailyReward() const override { return state_.isReceived; }
  // The rewards themselves stay in the list, so they can still be shown after they were received.
  void SetReceivedDailyReward() override { state_.isReceived = true; }
  // The flag alone isn't enough: before the first load it is false as well, but there are no
  // rewards yet.
  bool IsCanGetDayReward() const override { return !state_.dayRewards.empty() && !state_.isReceived; }
  int64_t DayRewardRecordTime() const override { return state_.nextSettlement; }
  void SetDayReward(const Protobuf::PvpArenaUpdateDayRewardResponse& reward) override;

  int64_t GetShopItemExchangedCount(int32_t itemId) const override;
  int64_t RecordShopDateTime() const override { return state_.shopTime; }
  void RefreshPvpArenaShop(const Protobuf::RefreshPvpArenaShopResponse& shop) override;
  void RefreshPvpArenaExchangeItem(const Protobuf::ExchangePvpArenaShopItemResponse& row) override;
  int32_t BuyTicketTimes() const override { return state_.ticketsBought; }
  void SetBuyTicketTimes(int32_t times) override { state_.ticketsBought = times; }

  void SetCachePlayerId(const std::string& name) override;
  std::string GetCachePlayerId() const override;

  // Assigning a new State restores the initial values below, including the day, so IsReady needs a
  // new load to become true.
  void ClearData() override { state_ = {}; }

 protected:
  void OnInit() override;

 private:
  // Data that belongs to one player goes in here, because ClearData resets exactly this struct.
  struct State {
    DayOfData day;
    bool isReceived = false;
    int32_t challengeTimes = 0, eloScore = 0, win = 0, lose = 0, myRank = Unranked, lastDayRank = -1;
    int32_t ticketsBought = 0;
    int64_t nextSettlement = 0, shopTime = 0;
    std::vector<int32_t> lineup, opponents;
    std::vector<BattleReport> reports;
    std::vector<Cfg::item::Simple> dayRewards;
    std::map<int32_t, int64_t> exchanged;  // by row of the shop
  } state_;
};

}  // namespace App::Runtime::Modules::PvpArena
