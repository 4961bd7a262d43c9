#pragma once
#include <cstdint>
#include <vector>

#include "battle/cards/Bonds.h"
#include "engine/core/Task.h"

namespace Cfg {
struct JokerCfg;
struct PetCfg;
}  // namespace Cfg

namespace Game::Runtime::System::Battle {

/// What a joker would do to the hand.
struct JokerOutlook {
  FetterList Gained, Lost;            // the bonds that would rise, and those that would fall
  FetterList After;                   // all bonds that the hand would form
  int LeastStars = 0, MostStars = 0;  // what the chosen card would gain, without the risk of a gamble

  bool LosesMore() const {
    const auto *gained = BestBond(Gained), *lost = BestBond(Lost);
    return lost && (!gained || lost->IsBetterThan(*gained));
  }
  /// Whether it completes the better bond. With equal ones, the others that it completes or breaks decide.
  bool GainsMoreThan(const JokerOutlook& other) const {
    const auto *gained = BestBond(Gained), *its = BestBond(other.Gained);
    if (!gained || !its) return gained;
    auto balance = [](const JokerOutlook& of) { return std::ssize(of.Gained) - std::ssize(of.Lost); };
    return gained->IsBetterThan(*its) || (!its->IsBetterThan(*gained) && balance(*this) > balance(other));
  }
};

/// The jokers that the player has unlocked, those that a battle offers, and those taken in it.
class IJokerSystem {
 public:
  virtual ~IJokerSystem() = default;

  // --- In a battle
  /// Prepares the jokers of a new battle.
  virtual void InitUnLockJokerCfgList() = 0;
  /// Up to `count` random jokers to choose from; fewer when there aren't enough.
  virtual std::vector<const Cfg::JokerCfg*> GetRandomJokerCfgs(int count, bool isRefresh) = 0;
  virtual int JokerRefreshTimes() const = 0;
  virtual void JokerRefresh() = 0;
  /// The pet that can replace some of the jokers on offer by its own; null if there is none. It helps once in a battle.
  virtual const Cfg::PetCfg* HelpingPet() const = 0;
  /// Lets the pet do so. Returns the places of its jokers in the offer.
  virtual std::vector<size_t> RunPetSkill(std::vector<const Cfg::JokerCfg*>& offer) = 0;
  /// Whether a joker would change anything for the card at this index of the hand.
  virtual bool IsUseful(const Cfg::JokerCfg& joker, int index) const = 0;
  /// What it would do there. Empty if that is nothing.
  virtual JokerOutlook Foresee(const Cfg::JokerCfg& joker, int index) const = 0;
  /// What its best use would do.
  JokerOutlook ForeseeBest(const Cfg::JokerCfg& joker) const;
  /// Takes a joker, and applies it to the card at this index of the hand. `RunJokerEffectResultEvent` tells the result.
  virtual void RunJokerEffect(int jokerId, int index) = 0;
  /// Returns to the battle.
  virtual Engine::Task<> JokerEnd() = 0;
  /// Skills of the jokers taken, to be cast for the rest of the battle.
  virtual std::vector<int32_t> GetAllJokerPASkill() = 0;
  virtual std::vector<const Cfg::JokerCfg*> GetSelectedPassiveJokerCfgList() = 0;

  // --- At any time
  virtual const Cfg::JokerCfg* GetCfg(int jokerId) const = 0;
  virtual bool GetIsUnlocked(const Cfg::JokerCfg& joker) const = 0;
  /// Returns the jokers unlocked since the last call.
  virtual std::vector<const Cfg::JokerCfg*> UpdateUnLockJokerCfgList() = 0;
  virtual int GetUnlockedCount() const = 0;
  /// All jokers in the order of the list: unlocked ones first, then by quality.
  virtual std::vector<const Cfg::JokerCfg*> GetOrderJokerCfgList() const = 0;
};

}  // namespace Game::Runtime::System::Battle
