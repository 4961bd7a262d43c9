#pragma once
#include <cstdint>

namespace App::Runtime {
class AllAttrsCtrl;
}

namespace App::Runtime::Modules {

struct HeroDbModel;

/// What heroes can do and what becomes of them.
class IHeroSystem {
 public:
  virtual ~IHeroSystem() = default;
  virtual int64_t GetBaseAttack(const HeroDbModel& hero) const = 0;
  /// What a level adds to it.
  virtual int64_t GetUpgradeAttack(const HeroDbModel& hero, int32_t level) const = 0;
  /// What the hero's unlocked passive skills add.
  virtual AllAttrsCtrl GetSkillAttrAddition(const HeroDbModel& hero) const = 0;
};

}  // namespace App::Runtime::Modules
