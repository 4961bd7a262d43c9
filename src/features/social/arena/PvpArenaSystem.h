/*
 * Declares the arena's actions and the state that lasts between them. The arena's data stays in
 * the model, reached through Model(), while this class keeps the requests in progress and the
 * opponent of the current challenge. Since it also provides the rewards for its battles, a battle
 * can report its result to the object that started it.
 */
#pragma once
#include "battle/core/BattleDataProviders.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/ReadyRequest.h"
#include "game/core/items/Prices.h"
#include "game/core/schedule/SettlementPoll.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"

namespace App::Runtime::Modules::PvpArena {

/// Also provides the rewards of its battles.
class PvpArenaSystem : public Brook::Runtime::AbstractSystem,
                       public IPvpArenaSystem,
                       public IClearData,
                       public ::Game::Runtime::System::Battle::IBattleDropDataProvider {
 public:
  void GetReady(Done callback) override;
  void ReceivedDayReward() override;
  void ExchangeShopItem(int32_t shopItemId) override;
  Engine::Task<> ChallengeOpponent(int64_t opponentPlayerId, int64_t opponentPower) override;
  void ChangeDefenseZombieLineup(const std::vector<int32_t>& lineup, Done onSaved) override;
  std::array<int32_t, 3> GetRandomRank(int32_t selfRank) const override;
  void RefreshOpponents(bool isFree) override;
  Engine::Task<> EnterPvpArenaShop(Done callback) override;
  bool IsCanChallenge() const override;
  bool IsCanGetDayReward() const override;
  void RefreshPvpRedDot() override;
  bool IsCanBlitzBattle(int64_t opponentPlayerId, int64_t opponentPower) const override;
  void BuyTicket() override;

  // The opponent isn't a parameter: the one stored by the last accepted ChallengeOpponent is used,
  // so that has to come first.
  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                               int64_t data) override;
  Engine::Task<std::vector<GeneralItemData>> GetCurDropRewardList(int process) override;

  void ClearData() override;

 protected:
  void OnInit() override;
  // The poll's functions capture this object, so it must not go on after the system ends.
  void OnDeinit() override { poll_.Stop(); }

 private:
  // Dereferenced without a check, so the model has to be registered before any action runs.
  IPvpArenaModel& Model() const { return *GetModel<IPvpArenaModel>(); }
  bool IsUnlocked() const;
  TicketSale TicketForSale();
  Engine::Task<> DoBuyTicket();
  Engine::Task<> UpdateDayReward();
  Engine::Task<> PickOpponents(bool isFree);
  void StartBattle(const Protobuf::ChallengeOpponentResponse& opponent);

  struct Busy {
    // One turn for each kind of request, so that buying a ticket, say, doesn't hold up a visit to
    // the shop.
    OneAtATime opponents, challenge, result, ticket, shop;
  } busy_;
  ReadyRequest ready_;
  int32_t opponentScore_ = 1500;  // default before the first challenge
  // Set together with the score when a challenge is accepted, and set back to 0 by ClearData.
  int64_t opponentId_ = 0;
  SettlementPoll poll_;
};

}  // namespace App::Runtime::Modules::PvpArena
