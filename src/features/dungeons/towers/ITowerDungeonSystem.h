#pragma once
#include <functional>

namespace App::Runtime::Modules {

/// Runs through a tower: each costs a ticket.
class ITowerRuns {
 public:
  virtual ~ITowerRuns() = default;
  /// `callback` runs once the data of all towers is there and of today.
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  /// The tower is open, and there is a ticket.
  virtual bool IsCanChallenge() const = 0;
  virtual void EnterDungeon() = 0;
  virtual void SweepDungeon() = 0;
};

/// The abyss.
class ITowerDungeonSystem : public ITowerRuns {};
/// The suit's tower that is open today.
class IFlushTowerDungeonSystem : public ITowerRuns {};

}  // namespace App::Runtime::Modules
