/*
 * Declares the system behind the poker hall's screens and red dots. It keeps the state of running
 * requests itself and leaves the hall's data to IPokerDungeonModel, so its questions combine the
 * model's answers with the unlocking of the feature. OnInit starts the poll for day rewards and
 * OnDeinit stops it.
 */
#pragma once
#include "features/poker/IPokerDungeonModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/ReadyRequest.h"
#include "game/core/schedule/SettlementPoll.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"

namespace App::Runtime::Modules {

class PokerDungeonSystem : public Brook::Runtime::AbstractSystem, public IPokerDungeonSystem, public IClearData {
 public:
  void GetReady(Callback callback) override;

  Engine::Task<> ChallengeDungeon(Callback callback, bool isTournament) override;
  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int32_t process, int64_t score,
                               bool isTournament) override;
  /// Scores of card games are never doubled.
  int GetLeftDoubleTimes(const std::string&) const { return 0; }
  std::vector<int32_t> TexsaRates() const override;
  std::vector<PlayingCard> GetXRandomCards(int32_t x) override;

  Cfg::item::Simple GetCost() const override;
  BuyTicketData GetBuyTicketData() const override;
  bool DealBuyTicket() override;
  void BuyTicket() override;

  void ReceivedDayReward() override;
  void ReceivedWeekRankReward() override;
  void UpdateWeekRankReward() override;
  int64_t GetRewardEndTime() const override;
  std::vector<GeneralItemData> GetCurDropRewardList() const override;

  void ExchangeShopItem(int32_t shopItemId) override;
  Engine::Task<> EnterPokerDungeonShop(Callback callback) override;

  bool IsUnlocked() const override;
  bool IsCanChallenge() const override;
  // The model knows about rewards but not about unlocking, so red dots should ask here.
  bool IsCanGetDayReward() const override { return IsUnlocked() && Model().IsCanGetDayReward(); }
  bool IsCanGetWeekRankReward() const override { return IsUnlocked() && Model().IsCanGetWeekRankReward(); }
  // Leaves out the tournament's reward, which has a red dot of its own.
  bool IsBlackJackRedDot() const override { return IsCanChallenge() || IsCanGetDayReward(); }
  void RefreshDungeonMainRedDot() override;

  void ClearData() override;

 protected:
  void OnInit() override;
  void OnDeinit() override { poll_.Stop(); }

 private:
  // Gives const methods a model that can be changed, so const here doesn't protect the hall's
  // data.
  IPokerDungeonModel& Model() const { return *GetModel<IPokerDungeonModel>(); }
  bool IsEnough(const Cfg::item::Simple& cost) const;
  Engine::Task<> UpdateDayReward();
  Engine::Task<> DoBuyTicket();

  // Shares one request for the hall's data among callers of GetReady.
  ReadyRequest ready_;
  struct {
    // One turn for each kind of request: a pending ticket purchase doesn't hold up a challenge,
    // but does hold up another purchase.
    OneAtATime challenge, score, ticket, shop;
  } asking_;
  SettlementPoll poll_;
};

}  // namespace App::Runtime::Modules
