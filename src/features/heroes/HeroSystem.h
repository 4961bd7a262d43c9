/*
 * Declares what the game can do with heroes: level-ups and their costs, attack values, bonds and
 * their rewards, skins, and a set of resource keys. Callers use it through `IHeroSystem`, while
 * the `AttrContainerOf` base ties it to `SystemType::Hero`, with `AddAttrs` as the override for
 * its attributes. Hero records are reached through `Model()` instead of being stored here, so
 * `resKeys_` is the one field that the class declares.
 */
#pragma once
#include <set>

#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AttrContainerOf.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"

namespace Cfg {
// A forward declaration is enough because this header only names pointers to the rows. Code that
// reads a row has to include the full type.
struct HeroSkillCfg;
}

namespace App::Runtime::Modules {

class HeroSystem : public Brook::Runtime::AbstractSystem, public IHeroSystem, public AttrContainerOf<SystemType::Hero> {
 public:
  const Cfg::HeroLevelCfg* GetNextLevelCfg(const HeroDbModel& hero) const override;
  std::vector<Cfg::item::Simple> GetUpgradeLevelTotalCost(const HeroDbModel& hero) const override;
  Cfg::item::Simple GetUpgradeLevelGoldCost(const HeroDbModel& hero) const override;
  std::vector<HeroDbModel> GetAllCanUpgradeHeroes() const override;
  void UpgradeLevel(const HeroDbModel* hero) override;
  void OneClickUpgradeLevel() override;
  int32_t HeroToFragments(const HeroDbModel& hero) const override;

  int64_t GetBaseAttack(const HeroDbModel& hero) const override;
  int64_t GetUpgradeAttack(const HeroDbModel& hero, int32_t level) const override;
  std::vector<int32_t> GetBattlePassiveSkills(const HeroDbModel& hero) const override;
  AllAttrsCtrl GetSkillAttrAddition(const HeroDbModel& hero) const override;
  int64_t GetFinalAttackP() const override;

  std::string GetBondName(Cfg::HeroBondType type, int32_t step) const override;
  std::string GetBondDesc(Cfg::HeroBondType type, int32_t step) const override;
  void BondInfoSync(const std::map<Cfg::HeroBondType, int32_t>& bondInfos) override;
  // Returns nothing in spite of its name, so a caller can't learn from the call whether a reward
  // was received.
  void GetBondActiveReward(Cfg::HeroBondType type, int32_t step) override;
  bool HasUnreceivedBondReward(Cfg::HeroBondType type) const override;
  bool IsCanUpgradeBondLevel(Cfg::HeroBondType type) const override;
  std::string GetRedDotPath(Cfg::HeroBondType type) const override;
  std::string GetBondAwakenRedDotPath(Cfg::HeroBondType type) const override;
  std::string GetUnlockDesc(Cfg::FeatureType type) const override;

  void AddHeroResKey(const std::string& key) override;
  void RemoveHeroResKey(const std::string& key) override;
  void ClearHeroResKeys() override;

  bool UnLockHeroSkin() const override;
  bool IsCanUpgradeHeroSkinStar(int32_t heroId) const override;
  void UpgradeHeroSkinStar(int32_t skinId, std::function<void()> callback) override;
  void HeroSkinWear(int32_t skinId, std::function<void()> callback) override;
  void HeroSkinUnWear(int32_t skinId, std::function<void()> callback) override;

 protected:
  void OnInit() override;
  void AddAttrs() override;

 private:
  // Dereferences without a check, so the model has to be registered before any method here runs.
  // The reference is not const, which lets const methods such as `StoreSkin` change the model.
  IHeroModel& Model() const { return *GetModel<IHeroModel>(); }
  void Tell(std::string_view text) const;
  std::vector<const Cfg::HeroSkillCfg*> GetUnlockedPassiveSkills(const HeroDbModel& hero) const;
  /// The cost of a skin's next star; none at the last one.
  std::optional<Cfg::item::Simple> NextSkinStarCost(int32_t skinId) const;
  /// Updates the skin here, because the server's reply doesn't contain its new state.
  void StoreSkin(int32_t skinId, int32_t addStar, std::optional<bool> isWear) const;

  void AddSuitAttacks();
  void AddSuitSkills();
  void AddSkins();
  void AddAwakenedBonds();

  // A set holds a key once however often it is added, so it can't tell how many users a key has.
  std::set<std::string> resKeys_;
};

}  // namespace App::Runtime::Modules
