/*
 * Answers attribute queries from a list of containers that it refers to but doesn't own, mostly
 * recomputing on demand. The battle power is the one result it stores between calls.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/attributes/IAttrSystem.h"

namespace App::Runtime::Modules {

class AttrSystem : public Brook::Runtime::AbstractSystem, public IAttrSystem {
 public:
  void RegisterAttrContainer(IAttrContainer& container) override;
  int64_t GetBattlePower() override;
  int64_t GetHeroAttack(const HeroDbModel& hero, int32_t level, const AllAttrsCtrl* extra) override;
  AllAttrsCtrl GetHeroAttrs(const HeroDbModel& hero, const AllAttrsCtrl* extra) override;
  int64_t GetDefensiveWallHp(bool refresh, const AllAttrsCtrl* merged) override;
  AllAttrsCtrl GetDefensiveWallAttrs() override;
  AllAttrsCtrl GetAttrs(bool refresh) override;

 protected:
  void OnInit() override;

 private:
  using AttrType = AllAttrsCtrl::AttrType;

  void Refresh();
  /// What a feature gives; nothing if the game doesn't have it.
  const AllAttrsCtrl& Of(SystemType type) const;
  // Neither refreshes nor looks up the hero's skills: the caller has to do both first, or the
  // attack is based on old shares.
  int64_t HeroAttack(const HeroDbModel& hero, int32_t level, const AllAttrsCtrl& skills,
                     const AllAttrsCtrl* extra) const;
  int64_t WorkOutBattlePower();

  std::vector<std::pair<SystemType, IAttrContainer*>> containers_;  // in the order of their registration
  // -1 means that it has to be worked out again, whatever the time.
  int64_t lastBattlePower_ = -1;
  double lastBattlePowerUpdateTime_ = 0;  // real time since start
};

}  // namespace App::Runtime::Modules
