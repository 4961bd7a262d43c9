#pragma once
#include "battle/core/EnterBattleEvent.h"
#include "config/modes/Dungeons.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"

namespace App::Protobuf {
class TowerDungeonHighestLevelIdResponse;
}

namespace App::Runtime::Modules {

/// Where the next run through a tower begins.
struct TowerRun {
  Game::Runtime::System::Battle::LevelType LevelType{};
  const Cfg::TowerDungeonLayerCfg* Layer = nullptr;
  bool IsEnd = false;  // all layers have been passed
  std::vector<const Cfg::DungeonWordEntryCfg*> Words;
};

/// The common part of the abyss and the towers of the suits: runs are requested, fought, reported and rewarded. A run
/// begins above the highest passed layer that the server knows of, even if the last report got lost.
class TowerRuns : public Brook::Runtime::AbstractSystem,
                  public Game::Runtime::System::Battle::IBattleDropDataProvider,
                  public IClearData {
 public:
  // --- Rewards of the battle; `process` is the number of layers passed.
  Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int process, float score,
                               int64_t data) override;
  Engine::Task<std::vector<GeneralItemData>> GetCurDropRewardList(int process) override;

  void ClearData() override;

 protected:
  /// None if no tower is open.
  virtual std::optional<TowerRun> NextRun() const = 0;
  virtual Cfg::ItemType Ticket() const = 0;
  virtual Engine::Task<> Leave() const = 0;
  virtual void TakeResult(const Protobuf::TowerDungeonHighestLevelIdResponse& result) = 0;
  virtual void RefreshRedDot() = 0;

  bool HasTicket() const;
  Engine::Task<> Enter();
  void Sweep();

 private:
  void StartBattle(const TowerRun& run);

  Cfg::TowerDungeonType tower_{};  // the tower and the first layer of the last battle
  int32_t layerId_ = 0;
  OneAtATime entering_, reporting_;
};

}  // namespace App::Runtime::Modules
