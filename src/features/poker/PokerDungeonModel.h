/*
 * Keeps what the client knows about the poker hall in a single PokerHallState. PokerDungeonSystem
 * passes server answers to the setters and makes small changes through EditState, while readers
 * use State or the questions derived from it. None of the inline methods sends an event, so
 * whoever changes the state has to announce it afterwards.
 */
#pragma once
#include <google/protobuf/message.h>

#include "features/poker/IPokerDungeonModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

class PokerDungeonModel : public Brook::Runtime::AbstractModel, public IPokerDungeonModel, public IClearData {
 public:
  const PokerHallState& State() const override { return state_; }
  PokerHallState& EditState() override { return state_; }
  bool IsPokerTnTime() const override;
  // Needs rewards that have arrived and aren't claimed yet. A cleared state has an empty list, so
  // the answer is false until the server's data is in.
  bool IsCanGetDayReward() const override { return !state_.DayRewards.empty() && !state_.IsReceivedDailyReward; }
  bool IsCanGetWeekRankReward() const override { return !state_.TnRewards.empty() && !state_.IsReceivedTourReward; }
  int64_t GetShopItemExchangedCount(int32_t itemId) const override;

  void SetData(const Protobuf::GetPokerDungeonDataResponse& response) override;
  /// Accepts any message, and uses it if it contains the hall's data.
  void ResponseHandler(const google::protobuf::Message& response);
  void SetDayReward(const Protobuf::PokerDungeonUpdateDayRewardResponse& response) override;
  void SetWeekRankReward(const Protobuf::PokerDungeonUpdateTnRewardResponse& response) override;
  void RefreshPokerDungeonExchangeItem(const Protobuf::ExchangePokerDungeonShopItemResponse& response) override;
  void RefreshPokerDungeonShop(const Protobuf::RefreshPokerDungeonShopResponse& response) override;
  void SetChallengeData(int32_t challengeLeftTimes, int32_t challengeTimes) override;

  const Cfg::PokerDungeonSettingCfg& GetSetting() const override;
  std::span<const Cfg::PokerDungeonShopCfg> GetShopCfg() const override;
  const std::string& GetPokerTourDesc() const override;
  int32_t GetTexsaCardPushTimes() const override;
  int32_t GetTexasCardExchangeTimes() const override;
  Cfg::item::Simple GetTicketPrice() const override;
  float GetPokerTourReward(int32_t rank) const override;
  int64_t GetPersonalShare(int32_t rank) const override;

  void SetCachePlayerId(const std::string& text) override;
  std::string GetCachePlayerId() const override;

  // Assigns into the existing object, so references handed out by State stay valid and show the
  // defaults from then on. PokerDungeonSystem::GetReady relies on this for the reference its
  // callbacks keep.
  void ClearData() override { state_ = {}; }

 private:
  PokerHallState state_;
};

}  // namespace App::Runtime::Modules
