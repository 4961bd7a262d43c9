/*
 * Declares the system that acts on the suit trials and is also the provider a battle asks for its
 * rewards. The public methods are entry points for screens; the private coroutines behind them
 * talk to the server and return before the answer is there. The model holds the trial data, while
 * this class keeps just what belongs to running work: the timer, the open shop, the current battle
 * and the pending requests.
 */
#pragma once
#include "battle/core/BattleDataProviders.h"
#include "engine/core/Timer.h"
#include "features/dungeons/trials/IArtifactDungeonModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/ReadyRequest.h"
#include "game/interfaces/dungeons/trials/IArtifactDungeonSystem.h"

namespace App::Runtime::Modules {

class ArtifactDungeonSystem : public Brook::Runtime::AbstractSystem,
                              public IArtifactDungeonSystem,
                              public Game::Runtime::System::Battle::IBattleDropDataProvider,
                              public IClearData {
 public:
  void GetReady(std::function<void()> callback) override;
  bool IsUnlocked(int32_t dungeonId) const override;
  std::string GetUnlockDesc(int32_t dungeonId) const override;
  // The text has to equal the trial's Name in the config, because IsCanChallenge finds the row by
  // it; without a match the answer is false.
  bool IsSpadeCanChallenge() const override { return IsCanChallenge("黑桃试炼"); }
  bool IsHeartsCanChallenge() const override { return IsCanChallenge("红桃试炼"); }
  bool IsClubsCanChallenge() const override { return IsCanChallenge("梅花试炼"); }
  bool IsDiamondsCanChallenge() const override { return IsCanChallenge("方块试炼"); }
  void EnterDungeon(int32_t dungeonId, int32_t levelId) override;
  void SweepDungeon(int32_t dungeonId, int32_t levelId) override;
  void BuyTicket(int32_t dungeonId) override;
  void EnterDungeonShop(int32_t dungeonId, std::function<void()> callback) override;
  // Zero means that no shop is open, which ends the weekly check in Update.
  void LeaveDungeonShop() override { shopDungeonId_ = 0; }
  void ExchangeShopItem(int32_t dungeonId, int32_t shopItemId) override;

  // --- Rewards of the battle. They are only shown after it.
  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                               int64_t data) override;

  void ClearData() override;

 protected:
  void OnInit() override;
  // The timer's callback holds a bare `this`, so it has to be stopped before the system goes away.
  void OnDeinit() override { timer_.Cancel(); }

 private:
  IArtifactDungeonModel& Model() const { return *GetModel<IArtifactDungeonModel>(); }
  bool IsCanChallenge(std::string_view name) const;
  bool HasTicket(int32_t dungeonId) const;
  /// Returns false if no more tickets can be bought now.
  bool OfferTicket(int32_t dungeonId);
  Engine::Task<> DoBuyTicket(int32_t dungeonId);
  Engine::Task<> Enter(int32_t dungeonId, int32_t levelId);
  void StartBattle(int32_t dungeonId, int32_t levelId);
  /// Completes when the server has answered; returns false if no answer came.
  Engine::Task<bool> DoGetReward(int32_t dungeonId, int32_t levelId, TrialStatus passStatus, bool isSweep);
  void TellChange();

  void Update();
  Engine::Task<> CheckDay();
  Engine::Task<> CheckShopWeek(std::function<void()> callback);

  Engine::Timer timer_;
  ReadyRequest ready_;
  int exceptionCount_ = 0;  // refreshes that failed in a row
  // The battle ids are written by StartBattle and read by GetReward; a new battle overwrites them.
  int32_t shopDungeonId_ = 0, battleDungeonId_ = 0, battleLevelId_ = 0;
  // One gate for each kind of request, so a slow shop refresh doesn't hold up a ticket purchase.
  struct {
    OneAtATime day, shop, ticket, battle, reward;
  } asking_;
};

}  // namespace App::Runtime::Modules
