#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Task.h"

namespace Cfg {
struct JokerCfg;
}

namespace Game::Runtime::System::Battle {

/// The jokers: which the player has unlocked, which a battle offers, and which were taken in it.
class IJokerSystem {
 public:
  virtual ~IJokerSystem() = default;

  // --- In a battle
  /// For a new one.
  virtual void InitUnLockJokerCfgList() = 0;
  /// As many as there are, up to `count`.
  virtual std::vector<const Cfg::JokerCfg*> GetRandomJokerCfgs(int count, bool isRefresh) = 0;
  virtual int JokerRefreshTimes() const = 0;
  virtual void JokerRefresh() = 0;
  /// Takes a joker, for the card at that place of the hand.
  virtual void RunJokerEffect(int jokerId, int index) = 0;
  /// Back to the battle.
  virtual Engine::Task<> JokerEnd() = 0;
  /// Skills of the jokers taken, to be cast for as long as the battle lasts.
  virtual std::vector<int32_t> GetAllJokerPASkill() = 0;
  virtual std::vector<const Cfg::JokerCfg*> GetSelectedPassiveJokerCfgList() = 0;

  // --- At any time
  virtual const Cfg::JokerCfg* GetCfg(int jokerId) const = 0;
  virtual bool GetIsUnlocked(const Cfg::JokerCfg& joker) const = 0;
  /// Those unlocked since the last call.
  virtual std::vector<const Cfg::JokerCfg*> UpdateUnLockJokerCfgList() = 0;
  virtual int GetUnlockedCount() const = 0;
  /// All, as they are listed: unlocked ones first, then by quality.
  virtual std::vector<const Cfg::JokerCfg*> GetOrderJokerCfgList() const = 0;
};

}  // namespace Game::Runtime::System::Battle
