#pragma once
#include <functional>
#include <map>
#include <string>

#include "game/interfaces/heroes/HeroDbModel.h"

namespace Cfg {
enum class FeatureType : int32_t;
struct HeroLevelCfg;
namespace item {
struct Simple;
}
}  // namespace Cfg
namespace App::Runtime {
class AllAttrsCtrl;
}

namespace App::Runtime::Modules {

/// What heroes can do and how they grow. The player's requests are checked first: if something isn't possible, the
/// player is told why and nothing is sent.
class IHeroSystem {
 public:
  virtual ~IHeroSystem() = default;

  // Levels
  virtual const Cfg::HeroLevelCfg* GetNextLevelCfg(const HeroDbModel& hero) const = 0;
  /// The fragments and gold for the next level; empty if the tables lack the hero.
  virtual std::vector<Cfg::item::Simple> GetUpgradeLevelTotalCost(const HeroDbModel& hero) const = 0;
  virtual Cfg::item::Simple GetUpgradeLevelGoldCost(const HeroDbModel& hero) const = 0;
  virtual std::vector<HeroDbModel> GetAllCanUpgradeHeroes() const = 0;
  virtual void UpgradeLevel(const HeroDbModel* hero) = 0;
  /// Upgrades heroes by as many levels as the player can pay for.
  virtual void OneClickUpgradeLevel() = 0;
  /// The number of fragments that the player gets when he wins this hero again.
  virtual int32_t HeroToFragments(const HeroDbModel& hero) const = 0;

  // Values for battles
  virtual int64_t GetBaseAttack(const HeroDbModel& hero) const = 0;
  /// The attack that a level adds to the base attack.
  virtual int64_t GetUpgradeAttack(const HeroDbModel& hero, int32_t level) const = 0;
  int64_t GetUpgradeAttack(const HeroDbModel& hero) const { return GetUpgradeAttack(hero, hero.Level); }
  virtual std::vector<int32_t> GetBattlePassiveSkills(const HeroDbModel& hero) const = 0;
  /// What the hero's unlocked passive skills add to his own attributes.
  virtual AllAttrsCtrl GetSkillAttrAddition(const HeroDbModel& hero) const = 0;
  /// What the levels of all heroes add to the attack of the whole army, in ten-thousandths.
  virtual int64_t GetFinalAttackP() const = 0;

  // Bonds. Steps count from 0.
  virtual std::string GetBondName(Cfg::HeroBondType type, int32_t step) const = 0;
  virtual std::string GetBondDesc(Cfg::HeroBondType type, int32_t step) const = 0;
  /// Reports to the server for which bonds a battle has reached a new step.
  virtual void BondInfoSync(const std::map<Cfg::HeroBondType, int32_t>& bondInfos) = 0;
  virtual void GetBondActiveReward(Cfg::HeroBondType type, int32_t step) = 0;
  virtual bool HasUnreceivedBondReward(Cfg::HeroBondType type) const = 0;
  virtual bool IsCanUpgradeBondLevel(Cfg::HeroBondType type) const = 0;
  // Empty for a bond without red dot.
  virtual std::string GetRedDotPath(Cfg::HeroBondType type) const = 0;
  virtual std::string GetBondAwakenRedDotPath(Cfg::HeroBondType type) const = 0;
  /// The condition that the player has yet to fulfil for a feature.
  virtual std::string GetUnlockDesc(Cfg::FeatureType type) const = 0;

  // Skeletons kept loaded for hero cards, until the list of heroes releases them all.
  virtual void AddHeroResKey(const std::string& key) = 0;
  virtual void RemoveHeroResKey(const std::string& key) = 0;
  virtual void ClearHeroResKeys() = 0;

  // Skins. Only the server checks whether one can be worn. The callbacks run once it has agreed.
  virtual bool UnLockHeroSkin() const = 0;
  virtual bool IsCanUpgradeHeroSkinStar(int32_t heroId) const = 0;
  virtual void UpgradeHeroSkinStar(int32_t skinId, std::function<void()> callback) = 0;
  virtual void HeroSkinWear(int32_t skinId, std::function<void()> callback) = 0;
  virtual void HeroSkinUnWear(int32_t skinId, std::function<void()> callback) = 0;
};

}  // namespace App::Runtime::Modules
