/*
 * Declares the system that owns the joker state: what is unlocked, what has been played in this
 * battle, and how likely each joker is to be offered. The unlocked list outlasts battles, while
 * the rest is reset by `InitUnLockJokerCfgList`.
 */
#pragma once
#include <map>

#include "battle/cards/IJokerSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace Game::Runtime::System::Battle {

class JokerSystem : public Brook::Runtime::AbstractSystem, public IJokerSystem, public App::Runtime::IClearData {
 public:
  void InitUnLockJokerCfgList() override;
  std::vector<const Cfg::JokerCfg*> GetRandomJokerCfgs(int count, bool isRefresh) override;
  int JokerRefreshTimes() const override;
  void JokerRefresh() override;
  const Cfg::PetCfg* HelpingPet() const override;
  std::vector<size_t> RunPetSkill(std::vector<const Cfg::JokerCfg*>& offer) override;
  bool IsUseful(const Cfg::JokerCfg& joker, int index) const override;
  JokerOutlook Foresee(const Cfg::JokerCfg& joker, int index) const override;
  void RunJokerEffect(int jokerId, int index) override;
  Engine::Task<> JokerEnd() override;
  std::vector<int32_t> GetAllJokerPASkill() override;
  std::vector<const Cfg::JokerCfg*> GetSelectedPassiveJokerCfgList() override;

  const Cfg::JokerCfg* GetCfg(int jokerId) const override;
  bool GetIsUnlocked(const Cfg::JokerCfg& joker) const override;
  std::vector<const Cfg::JokerCfg*> UpdateUnLockJokerCfgList() override;
  // Counts what `UpdateUnLockJokerCfgList` has gathered so far, so it is 0 before the first
  // gathering and after `ClearData`.
  int GetUnlockedCount() const override { return static_cast<int>(unlocked_.size()); }
  std::vector<const Cfg::JokerCfg*> GetOrderJokerCfgList() const override;

  // The fields of a single battle are left alone here; they are reset when the next battle starts.
  void ClearData() override { unlocked_.clear(); }

 private:
  void FillPool();
  bool CanBeOffered(const Cfg::JokerCfg& joker) const;
  /// The jokers that the player's pet knows.
  std::vector<const Cfg::JokerCfg*> JokersOfPet() const;

  // `unlocked_` has no duplicates, but `selected_` holds an id once for each time that the joker
  // was played.
  std::vector<int32_t> unlocked_, selected_;
  std::map<int32_t, float> weights_;  // of the jokers that this battle may still offer
  // Set by `RunPetSkill`; from then on `HelpingPet` returns null until the next battle.
  bool isPetSkillUsed_ = false;
};

}  // namespace Game::Runtime::System::Battle
