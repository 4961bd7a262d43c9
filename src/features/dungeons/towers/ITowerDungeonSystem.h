#pragma once
#include <functional>
#include <vector>

#include "game/core/details/EnemyData.h"

namespace App::Runtime::Modules {

/// Runs through the abyss tower: each costs a ticket.
class ITowerDungeonSystem {
 public:
  virtual ~ITowerDungeonSystem() = default;
  /// `callback` runs once the data of all towers is there and of today.
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  /// The tower is open, and there is a ticket.
  virtual bool IsCanChallenge() const = 0;
  virtual void EnterDungeon() = 0;
  virtual void SweepDungeon() = 0;
  /// Who waits in the layer to fight next.
  virtual std::vector<EnemyData> GetEnemyData() const = 0;
};

/// The same for the suit tower that is open today.
class IFlushTowerDungeonSystem {
 public:
  virtual ~IFlushTowerDungeonSystem() = default;
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  virtual bool IsCanChallenge() const = 0;
  virtual void EnterDungeon() = 0;
  virtual void SweepDungeon() = 0;
};

}  // namespace App::Runtime::Modules
