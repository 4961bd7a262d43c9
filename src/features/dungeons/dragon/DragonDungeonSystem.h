/*
 * Declares the system that runs the dragon dungeon and serves its battles as reward provider. It
 * holds no game data: that is in the model, reached through Model(), while the three members here
 * govern the timing of requests. Work that waits for the server is written as coroutines or takes
 * a callback.
 */
#pragma once
#include "battle/core/BattleDataProviders.h"
#include "features/dungeons/dragon/IDragonDungeonModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/core/ReadyRequest.h"
#include "game/core/schedule/SettlementPoll.h"
#include "game/interfaces/dungeons/dragon/IDragonDungeonSystem.h"

namespace App::Runtime::Modules {

/// Also provides the rewards of its battles.
class DragonDungeonSystem : public Brook::Runtime::AbstractSystem,
                            public IDragonDungeonSystem,
                            public IClearData,
                            public ::Game::Runtime::System::Battle::IBattleDropDataProvider {
 public:
  const Cfg::EnemyCfg* GetBossCfg() const override;
  Engine::Task<> EnterDungeon() override;
  // Runs the callback once today's data is there, asking the server for it if needed.
  void GetReady(std::function<void()> callback) override;
  void ReceivedDayReward() override;
  bool IsCanChallenge() const override;
  bool IsCanGetDayReward() const override;

  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                               int64_t damage) override;
  Engine::Task<std::vector<GeneralItemData>> GetCurDropRewardList(int treasureCount) override;

  void ClearData() override;

 protected:
  void OnInit() override;
  // Ends the poll started in OnInit, whose functions hold a pointer to this system.
  void OnDeinit() override { poll_.Stop(); }

 private:
  IDragonDungeonModel& Model() const { return *GetModel<IDragonDungeonModel>(); }
  bool IsUnlocked() const;
  void StartBattle();
  Engine::Task<> UpdateDayReward();

  ReadyRequest ready_;
  // Lets one EnterDungeon through at a time.
  OneAtATime entering_;
  // Refetches the rank reward when its settlement is due.
  SettlementPoll poll_;
};

}  // namespace App::Runtime::Modules
