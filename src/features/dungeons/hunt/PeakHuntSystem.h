/*
 * Declares the system that lets the player enter a peak hunt, support another player and fetch
 * stage rewards. It has two audiences: the rest of the game calls it through IPeakHuntSystem, and
 * battle code can ask it for a result through IBattleDropDataProvider. State of the hunt is read
 * from IPeakHuntModel; the system's own fields are there for readiness and for entering.
 */
#pragma once
#include "battle/core/BattleDataProviders.h"
#include "features/dungeons/hunt/IPeakHuntModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/ReadyRequest.h"
#include "game/interfaces/dungeons/hunt/IPeakHuntSystem.h"

namespace App::Runtime::Modules {

/// Also provides the rewards of its battles.
class PeakHuntSystem : public Brook::Runtime::AbstractSystem,
                       public IPeakHuntSystem,
                       public IClearData,
                       public ::Game::Runtime::System::Battle::IBattleDropDataProvider {
 public:
  using EPeakHuntStage = Protobuf::EPeakHuntStage;

  void GetReady(std::function<void()> callback) override;
  Engine::Task<> GetPeakHuntDungeonInfoResponse() override;
  Engine::Task<> EnterDungeon() override;
  const Cfg::EnemyCfg* GetBossCfg(EPeakHuntStage stage) const override;
  Engine::Task<> SupportPeakHuntPlayerRequest(int64_t playerId) override;
  Engine::Task<> GetPeakHuntRewardRequest(EPeakHuntStage stage) override;
  bool IsCanChallenge() const override;
  bool IsCanGetReward(EPeakHuntStage stage) const override;
  int64_t GetChallengeLeftTimes() const override;
  void RefreshRedDot() override;

  // Part of the battle's drop provider interface, so its parameters are fixed there. The reward of
  // a stage is a separate request, GetPeakHuntRewardRequest.
  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                               int64_t damage) override;

  void ClearData() override;

 private:
  // Looked up anew at each call and dereferenced at once, so the model must be registered before
  // anything here uses it.
  IPeakHuntModel& Model() const { return *GetModel<IPeakHuntModel>(); }
  bool IsUnlocked() const;
  Engine::Task<> Fetch(Kestrel::App::Api::ReplyCallback done);
  Engine::Task<> GetPreselectionRankList();
  void OfferTicket();
  Engine::Task<> BuyTicket();
  Engine::Task<> Enter();
  void StartBattle();

  ReadyRequest ready_;
  OneAtATime entering_;  // also taken while buying a ticket
};

}  // namespace App::Runtime::Modules
