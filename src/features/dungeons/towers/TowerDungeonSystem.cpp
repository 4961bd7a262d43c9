/*
 * Fills in what differs between the abyss and the suits' towers for the run logic in TowerRuns.
 * Entering and sweeping go through GetReady first, because NextRun builds the run from the models,
 * which need the server's data. After a battle TowerRuns hands the server's result back through
 * TakeResult, which stores it in the matching model. Both towers share one data request, kept by
 * the abyss system.
 */
#include "features/dungeons/towers/TowerDungeonSystem.h"

#include "battle/world/PrepareBattle.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "features/dungeons/towers/IFlushTowerDungeonModel.h"
#include "features/dungeons/towers/ITowerDungeonModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/interfaces/dungeons/towers/TowerEvents.h"
#include "game/talents.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DungeonApis.h"

namespace App::Runtime::Modules {

using Cfg::FeatureType;
using Game::Runtime::System::Battle::LeaveTo;
using Game::Runtime::System::Battle::LevelType;

// --- The abyss

void TowerDungeonSystem::GetReady(std::function<void()> callback) {
  // The request gets three hooks: how to tell that the data is there, how to fetch it and what to
  // announce. The callback is moved in, so it must not be used here afterwards.
  ready_.Run(std::move(callback),
             {.isReady = [this] { return GetModel<ITowerDungeonModel>()->IsReady(); },
              .send = [this](auto done) { GetUtility<ApiEndPoint>()->TowerDungeonApi->GetDungeonData(done); },
              .tell =
                  [this] {
                    // Both events go out because this one request also brings the data of the
                    // suits' towers.
                    SendEvent<TowerRedDotEvent>();
                    SendEvent<FlushTowerRedDotEvent>();
                  }});
}

void TowerDungeonSystem::ClearData() {
  // The base resets its guards for entering and reporting; the data request is known only here and
  // has to be cleared separately.
  TowerRuns::ClearData();
  ready_.Clear();
}

bool TowerDungeonSystem::IsCanChallenge() const {
  return GetSystem<IFeatureSystem>()->IsUnlocked(FeatureType::TowerDungeon) && HasTicket();
}

void TowerDungeonSystem::EnterDungeon() {
  // GetReady takes a plain callback, so nobody can await the task that Enter returns; Forget lets
  // it run on its own.
  GetReady([this] { Enter().Forget(); });
}
void TowerDungeonSystem::SweepDungeon() {
  GetReady([this] { Sweep(); });
}

std::optional<TowerRun> TowerDungeonSystem::NextRun() const {
  const auto& model = *GetModel<ITowerDungeonModel>();
  return TowerRun{.LevelType = LevelType::TowerDungeon,
                  .Layer = model.GetChallengeCfg(),
                  .IsEnd = model.GetHighestPassedLayerId() >= model.GetMaxLevelId(),
                  .Words = model.GetDungeonWordEntryCfgList()};
}

Cfg::ItemType TowerDungeonSystem::Ticket() const { return Cfg::ItemType::TowerDungeonChallenge; }
// LeaveTo returns a function, and the second pair of parentheses calls it to get the task.
Engine::Task<> TowerDungeonSystem::Leave() const { return LeaveTo(FeatureType::Challenge, {"TowerDungeonView"})(); }
void TowerDungeonSystem::TakeResult(const Protobuf::TowerDungeonHighestLevelIdResponse& result) {
  // The id goes first, then the layer. Both are int32_t, so the compiler would not notice a swap.
  GetModel<ITowerDungeonModel>()->SetPassedInfo(result.passed_highest_level_id(), result.passed_highest_level());
}
void TowerDungeonSystem::RefreshRedDot() { SendEvent<TowerRedDotEvent>(); }

// --- The towers of the suits, whose data comes with the abyss

void FlushTowerDungeonSystem::GetReady(std::function<void()> callback) {
  // Forwarding keeps a single request for both systems, so opening either tower serves the other
  // too.
  GetSystem<ITowerDungeonSystem>()->GetReady(std::move(callback));
}

bool FlushTowerDungeonSystem::IsCanChallenge() const {
  return GetSystem<IFeatureSystem>()->IsUnlocked(FeatureType::FlushTowerDungeon) && HasTicket() &&
         GetModel<IFlushTowerDungeonModel>()->GetFlushTowerDungeonItemData();
}

void FlushTowerDungeonSystem::EnterDungeon() {
  GetReady([this] { Enter().Forget(); });
}
void FlushTowerDungeonSystem::SweepDungeon() {
  GetReady([this] { Sweep(); });
}

std::optional<TowerRun> FlushTowerDungeonSystem::NextRun() const {
  const auto& model = *GetModel<IFlushTowerDungeonModel>();
  auto tower = model.GetFlushTowerDungeonItemData();
  // With no open tower the run stays empty, and Enter and Sweep turn that into the message that
  // the event has ended.
  if (!tower) return {};
  return TowerRun{.LevelType = LevelType::FlushTowerDungeon,
                  .Layer = model.GetChallengeCfg(*tower),
                  .IsEnd = model.IsEnd(*tower),
                  .Words = model.GetDungeonWordEntryCfgList(*tower)};
}

Cfg::ItemType FlushTowerDungeonSystem::Ticket() const { return Cfg::ItemType::FlushTowerDungeonChallenge; }

/// Returns to the tower's screen only if the tower is still open.
Engine::Task<> FlushTowerDungeonSystem::Leave() const {
  std::vector<std::string> screens = {"TowerDungeonView", "FlushTowerDungeonView"};
  // Asked when the battle is left, not when it began, so a tower that closed during the fight
  // leads back to the list instead.
  if (GetModel<IFlushTowerDungeonModel>()->GetFlushTowerDungeonItemData())
    screens.emplace_back("FlushTowerDungeonMainView");
  return LeaveTo(FeatureType::Challenge, std::move(screens))();
}

void FlushTowerDungeonSystem::TakeResult(const Protobuf::TowerDungeonHighestLevelIdResponse& result) {
  GetModel<IFlushTowerDungeonModel>()->SetFlushTowerDungeonItemData(result);
}
void FlushTowerDungeonSystem::RefreshRedDot() { SendEvent<FlushTowerRedDotEvent>(); }

}  // namespace App::Runtime::Modules
