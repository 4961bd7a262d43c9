#pragma once
#include <functional>

#include "engine/core/Task.h"

namespace Cfg {
struct EnemyCfg;
}

namespace App::Runtime::Modules {

/// The dragon: a few battles a day, in which as much damage as possible counts.
class IDragonDungeonSystem {
 public:
  virtual ~IDragonDungeonSystem() = default;
  /// Null if today's level has no boss.
  virtual const Cfg::EnemyCfg* GetBossCfg() const = 0;
  /// Starts the battle once the server has agreed.
  virtual Engine::Task<> EnterDungeon() = 0;
  /// The callback runs once today's data is there.
  virtual void GetReady(std::function<void()> callback = {}) = 0;
  virtual void ReceivedDayReward() = 0;
  virtual bool IsCanChallenge() const = 0;
  virtual bool IsCanGetDayReward() const = 0;
};

}  // namespace App::Runtime::Modules
