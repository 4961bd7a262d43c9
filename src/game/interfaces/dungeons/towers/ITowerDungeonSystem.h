#pragma once
#include <functional>

namespace App::Runtime::Modules {

/// Runs through a tower: each costs a ticket.
class ITowerRuns {
 public:
  virtual ~ITowerRuns() = default;
  /// `callback` runs once today's data of all towers is there.
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  /// Whether the tower is open and the player has a ticket.
  virtual bool IsCanChallenge() const = 0;
  virtual void EnterDungeon() = 0;
  virtual void SweepDungeon() = 0;
};

/// The abyss tower.
class ITowerDungeonSystem : public ITowerRuns {};
/// The suit's tower that is open today.
class IFlushTowerDungeonSystem : public ITowerRuns {};

}  // namespace App::Runtime::Modules
