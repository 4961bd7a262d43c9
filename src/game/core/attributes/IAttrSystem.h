#pragma once
#include <cstdint>

namespace App::Runtime {
class AllAttrsCtrl;
}

namespace App::Runtime::Modules {

struct HeroDbModel;

/// The features that give attributes.
enum class SystemType : int32_t {
  Attr = 0,
  Commander = 1,
  Equip = 2,
  Hero = 3,
  DefensiveWall = 4,
  Rune = 5,
  Artifact = 6,
  Tower = 7,
  Talent = 8
};

/// A feature's share of the player's attributes. Its system registers itself with the attribute system when it is
/// initialised.
class IAttrContainer {
 public:
  virtual ~IAttrContainer() = default;
  virtual Modules::SystemType SystemType() const = 0;
  virtual const AllAttrsCtrl& AttrContainer() const = 0;
  /// Updates it to the state of the feature.
  virtual void RefreshAttrContainer() = 0;
};

/// Adds up what the features give: the player's attributes, those that a battle starts with, and the battle power. A
/// missing feature gives nothing.
class IAttrSystem {
 public:
  virtual ~IAttrSystem() = default;
  /// One for each feature; a second one is refused with an error in the log.
  virtual void RegisterAttrContainer(IAttrContainer& container) = 0;
  /// The number by which players compare themselves. Cached for 0.3 seconds, or until `CombatCapacityChangeEvent`.
  virtual int64_t GetBattlePower() = 0;

  /// `extra` holds what a mode adds to its battles.
  virtual int64_t GetHeroAttack(const HeroDbModel& hero, int32_t level, const AllAttrsCtrl* extra = nullptr) = 0;
  /// What a hero card brings into a battle.
  virtual AllAttrsCtrl GetHeroAttrs(const HeroDbModel& hero, const AllAttrsCtrl* extra = nullptr) = 0;
  /// Pass merged attributes if you already have them.
  virtual int64_t GetDefensiveWallHp(bool refresh, const AllAttrsCtrl* merged = nullptr) = 0;
  /// What the wall brings into a battle.
  virtual AllAttrsCtrl GetDefensiveWallAttrs() = 0;
  /// Everything that the features and privileges give to the player. `refresh` updates the features first.
  virtual AllAttrsCtrl GetAttrs(bool refresh) = 0;
};

}  // namespace App::Runtime::Modules
