#pragma once
#include <functional>

#include "engine/core/Task.h"

namespace Cfg {
struct EnemyCfg;
}

namespace App::Runtime::Modules {

/// Conquering the dragon: a few battles a day for as much damage as possible.
class IDragonDungeonSystem {
 public:
  virtual ~IDragonDungeonSystem() = default;
  /// Null when today's level has none.
  virtual const Cfg::EnemyCfg* GetBossCfg() const = 0;
  /// Starts the battle, once the server agrees.
  virtual Engine::Task<> EnterDungeon() = 0;
  /// Runs the callback once today's data are there.
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  virtual void ReceivedDayReward() = 0;
  virtual bool IsCanChallenge() const = 0;
  virtual bool IsCanGetDayReward() const = 0;
};

}  // namespace App::Runtime::Modules
