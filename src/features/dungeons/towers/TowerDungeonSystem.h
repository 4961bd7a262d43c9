/*
 * Declares the systems of the abyss and of the suits' towers, both built on TowerRuns. The public
 * methods are what screens and red dots call; the protected ones are called back by the base while
 * it enters, sweeps, reports or leaves. Neither class keeps progress itself, which lives in the
 * models.
 */
#pragma once
#include "features/dungeons/towers/TowerRuns.h"
#include "game/core/ReadyRequest.h"
#include "game/interfaces/dungeons/towers/ITowerDungeonSystem.h"

namespace App::Runtime::Modules {

class TowerDungeonSystem final : public TowerRuns, public ITowerDungeonSystem {
 public:
  void GetReady(std::function<void()> callback) override;
  bool IsCanChallenge() const override;
  void EnterDungeon() override;
  void SweepDungeon() override;

  void ClearData() override;

 protected:
  std::optional<TowerRun> NextRun() const override;
  Cfg::ItemType Ticket() const override;
  Engine::Task<> Leave() const override;
  void TakeResult(const Protobuf::TowerDungeonHighestLevelIdResponse& result) override;
  void RefreshRedDot() override;

 private:
  // Shared by both towers: the other system forwards its GetReady to this one, and so needs no
  // request and no ClearData of its own.
  ReadyRequest ready_;
};

class FlushTowerDungeonSystem final : public TowerRuns, public IFlushTowerDungeonSystem {
 public:
  void GetReady(std::function<void()> callback) override;
  bool IsCanChallenge() const override;
  void EnterDungeon() override;
  void SweepDungeon() override;

 protected:
  std::optional<TowerRun> NextRun() const override;
  Cfg::ItemType Ticket() const override;
  Engine::Task<> Leave() const override;
  void TakeResult(const Protobuf::TowerDungeonHighestLevelIdResponse& result) override;
  void RefreshRedDot() override;
};

}  // namespace App::Runtime::Modules
