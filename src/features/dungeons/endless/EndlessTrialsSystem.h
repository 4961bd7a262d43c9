/*
 * Declares one object that serves four callers at once: screens reach it as the endless trials'
 * system, battles ask it for their drops, and ClearData and the framework's OnInit and OnDeinit
 * manage its life. Entering a trial and claiming rewards are coroutines, which a caller awaits or
 * lets go with Forget(). The data itself lies in IEndlessTrialsModel, fetched through Model().
 */
#pragma once
#include "battle/core/BattleDataProviders.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/ReadyRequest.h"
#include "game/core/schedule/SettlementPoll.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsSystem.h"

namespace App::Runtime::Modules {

/// Also provides the rewards of its battles.
class EndlessTrialsSystem : public Brook::Runtime::AbstractSystem,
                            public IEndlessTrialsSystem,
                            public IClearData,
                            public ::Game::Runtime::System::Battle::IBattleDropDataProvider {
 public:
  bool IsUnlock(int32_t id) const override;
  std::string GetUnlockDesc(int32_t id) const override;
  void GetReady(std::function<void()> callback) override;
  Engine::Task<> EnterEndlessTrial(int32_t levelId) override;
  Engine::Task<> ReceivedReward() override;
  Engine::Task<> ReceivedWeeklyReward() override;
  bool IsCanPointsReward() const override;
  bool CanGetReward() const override;

  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                               int64_t data) override;
  Engine::Task<std::vector<GeneralItemData>> GetCurDropRewardList(int process) override;

  void ClearData() override;

 protected:
  void OnInit() override;
  // Stops the poll together with the system, so that it doesn't run on after the shutdown.
  void OnDeinit() override { poll_.Stop(); }

 private:
  // Dereferences without a check, so the model has to be registered before a method that uses it
  // runs.
  IEndlessTrialsModel& Model() const { return *GetModel<IEndlessTrialsModel>(); }
  // Takes no trial, unlike IsUnlock(id), which asks about a single one.
  bool IsUnlocked() const;
  Engine::Task<> Fetch(Kestrel::App::Api::ReplyCallback done);
  void OfferTicket();
  Engine::Task<> BuyTicket();
  /// Enters a trial at a wave, which costs a ticket.
  Engine::Task<> Enter(int32_t levelId, int32_t wave);
  void StartBattle(int32_t wave);
  Engine::Task<> UpdateReward();
  // The caller passes in the request for its kind of reward; isWeekly tells the two kinds apart.
  Engine::Task<> Claim(Engine::Task<::Kestrel::App::Api::Reply> request, bool isWeekly);

  ReadyRequest ready_;
  OneAtATime entering_;  // also taken while buying a ticket
  SettlementPoll poll_;
};

}  // namespace App::Runtime::Modules
