/*
 * Gives the hero interfaces their emptiest answers, so that other features can be tested without
 * hero tables or a server. Questions are answered with null, zero, false or an empty value, apart
 * from a few that need something usable, and commands do nothing. The model and the system do not
 * know each other: overriding a hero in one leaves the other empty, so a test that needs both to
 * agree must override both.
 */
#pragma once
#include <optional>

#include "config/units/Heroes.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"

/// A player without heroes, for tests of other features: derive from these and override what the test needs.
namespace App::Runtime::Modules {

// Nothing put into this model is kept. What a test overrides has to be consistent by itself, for
// example GetHero with GetOwnedHeroes and the level totals.
class NoHeroModel : public IHeroModel {
 public:
  void OnGameConfigLoaded() override {}
  // Null stands for a hero the player does not own, so code under test has to check the pointer
  // before using it.
  const HeroDbModel* GetHero(int32_t) const override { return nullptr; }
  std::vector<HeroDbModel> GetOwnedHeroes() const override { return {}; }
  std::vector<HeroDbModel> GetAllHeroes() const override { return {}; }
  std::vector<HeroDbModel> GetHeroesByQualityAndType(Cfg::QualityType, Cfg::HeroAttrType) const override { return {}; }
  int32_t GetTotalLevel() const override { return 0; }
  int32_t GetTotalLevelByJob(Cfg::HeroJobType) const override { return 0; }
  int32_t GetTotalLevelByAttr(Cfg::HeroAttrType) const override { return 0; }
  int32_t GetQualityTotalLevel(Cfg::QualityType) const override { return 0; }
  int32_t GetStar(const HeroDbModel&) const override { return 0; }
  // One and not zero: a hero without any additions still begins with one star, as in the lowest
  // row of a level table.
  int32_t GetInitStar(const HeroDbModel&) const override { return 1; }
  int32_t GetMaxStar(int32_t) const override { return 0; }
  bool IsAwaken(int32_t) const override { return false; }
  bool IsAwakenTwo(int32_t) const override { return false; }
  const HeroBondDbModel* GetHeroBond(Cfg::HeroBondType) const override { return nullptr; }
  std::vector<HeroBondDbModel> GetHeroBonds() const override { return {}; }
  int32_t GetHeroBondLevelByType(Cfg::HeroBondType) const override { return 0; }
  // The level is dropped, and GetHeroBondLevelByType goes on returning 0. A test that follows an
  // awakening must override both.
  void SetHeroBondLevelByType(Cfg::HeroBondType, int32_t) override {}
  // The asked id is handed back and the other fields keep their defaults, so a caller can still
  // tell whose data it is.
  HeroSkinDbModel GetHeroSkinData(int32_t heroId) const override { return {.HeroId = heroId}; }
  const HeroSkinDbModel* GetHeroSkinDataBySkinId(int32_t) const override { return nullptr; }
  int32_t GetHeroIdBySkinId(int32_t) const override { return 0; }
  void UpdateHeroSkin(const Protobuf::HeroSkinData&) override {}
  // A reference into this object, valid only as long as the model lives.
  const Cfg::HeroConstantCfg& GetConstantCfg() const override { return constants_; }
  const std::vector<int32_t>& UnlockPassiveSkillLevels() const override { return constants_.UnlockPassiveSkillLevels; }
  // Zero wipes out whatever is multiplied by it, so a test of damage that depends on this factor
  // has to override it.
  float FinalDamagePercentFactor() const override { return 0; }
  float FinalAwakePercentFactor() const override { return 0; }
  int32_t MaxLevel() const override { return 0; }
  int32_t MaxStar() const override { return 0; }
  int32_t TotalHeroCount() const override { return 0; }
  const Cfg::HeroCfg* GetHeroCfg(int32_t) const override { return nullptr; }
  const Cfg::HeroCfg* GetHeroCfg(Cfg::HeroAttrType, Cfg::HeroJobType) const override { return nullptr; }
  const Cfg::HeroCfg* GetHeroCfgByFragmentId(int32_t) const override { return nullptr; }
  const Cfg::HeroCfg* GetHeroCfgByItemId(int32_t) const override { return nullptr; }
  const Cfg::HeroLevelCfg* GetLevelCfg(int32_t) const override { return nullptr; }
  const Cfg::HeroStarCfg* GetStarCfg(int32_t) const override { return nullptr; }
  const Cfg::HeroSkillCfg* GetSkillCfg(int32_t) const override { return nullptr; }
  const Cfg::HeroBondCfg* GetBondCfg(Cfg::HeroBondType) const override { return nullptr; }
  std::vector<const Cfg::HeroBondCfg*> GetBondCfgs(Cfg::HeroBondClass) const override { return {}; }
  const Cfg::HeroBondCfg* GetHeroBondCfg(const Cfg::SpriteAtlasData&) const override { return nullptr; }
  // An empty pointer, to be tested before use like the plain ones.
  std::shared_ptr<const Cfg::UnlockCondition> GetUnlockConditionBondAwaken(Cfg::FeatureType) const override {
    return {};
  }
  const Cfg::HeroSkinCfg* GetHeroSkinCfg(int32_t) const override { return nullptr; }
  bool GetHeroSkinUnlock(int32_t) const override { return false; }
  std::vector<int32_t> GetHeroSkinAttrIds(int32_t) const override { return {}; }
  const Cfg::HeroSkinAttrCfg* GetHeroSkinAttrCfg(int32_t) const override { return nullptr; }
  int32_t GetHeroSkinAttrStar(int32_t) const override { return 0; }
  std::string GetHeroSkinAttrDescAndValue(int32_t) const override { return {}; }
  std::string GetHeroSkinDesc() const override { return {}; }
  // A reference cannot be empty, so the icon is lent from the default constants.
  const Cfg::SpriteAtlasData& GetHeroSkinLockStarIcon() const override { return constants_.HeroSkinLockIcon; }
  // No value means that there is no next star. A zero would read as a star that costs nothing.
  std::optional<int32_t> SkinUpStarCost(int32_t) const override { return {}; }
  // A name is given even with no skin, so code that plays an animation has one to ask for.
  std::string HeroSkinAniName(int32_t) const override { return "idle"; }

 private:
  // Backs the getters that return references. OnGameConfigLoaded does not fill it, and it is
  // private, so a derived class changes the constants by overriding those getters.
  Cfg::HeroConstantCfg constants_;
};

// Commands return without sending a request or raising an event, so a test that waits for either
// must override the command in question.
class NoHeroSystem : public IHeroSystem {
 public:
  const Cfg::HeroLevelCfg* GetNextLevelCfg(const HeroDbModel&) const override { return nullptr; }
  std::vector<Cfg::item::Simple> GetUpgradeLevelTotalCost(const HeroDbModel&) const override { return {}; }
  Cfg::item::Simple GetUpgradeLevelGoldCost(const HeroDbModel&) const override { return {}; }
  std::vector<HeroDbModel> GetAllCanUpgradeHeroes() const override { return {}; }
  // The pointer is not looked at, so null is accepted here.
  void UpgradeLevel(const HeroDbModel*) override {}
  void OneClickUpgradeLevel() override {}
  int32_t HeroToFragments(const HeroDbModel&) const override { return 0; }
  int64_t GetBaseAttack(const HeroDbModel&) const override { return 0; }
  int64_t GetUpgradeAttack(const HeroDbModel&, int32_t) const override { return 0; }
  std::vector<int32_t> GetBattlePassiveSkills(const HeroDbModel&) const override { return {}; }
  // A fresh container is returned by value on each call, so changes to it reach nobody else.
  AllAttrsCtrl GetSkillAttrAddition(const HeroDbModel&) const override { return {}; }
  int64_t GetFinalAttackP() const override { return 0; }
  std::string GetBondName(Cfg::HeroBondType, int32_t) const override { return {}; }
  std::string GetBondDesc(Cfg::HeroBondType, int32_t) const override { return {}; }
  void BondInfoSync(const std::map<Cfg::HeroBondType, int32_t>&) override {}
  void GetBondActiveReward(Cfg::HeroBondType, int32_t) override {}
  bool HasUnreceivedBondReward(Cfg::HeroBondType) const override { return false; }
  bool IsCanUpgradeBondLevel(Cfg::HeroBondType) const override { return false; }
  // An empty path is also what HeroesTest expects from the working system for a bond it does not
  // know.
  std::string GetRedDotPath(Cfg::HeroBondType) const override { return {}; }
  std::string GetBondAwakenRedDotPath(Cfg::HeroBondType) const override { return {}; }
  std::string GetUnlockDesc(Cfg::FeatureType) const override { return {}; }
  // Keys are not collected, so adding, removing and clearing may come in any order.
  void AddHeroResKey(const std::string&) override {}
  void RemoveHeroResKey(const std::string&) override {}
  void ClearHeroResKeys() override {}
  bool UnLockHeroSkin() const override { return false; }
  bool IsCanUpgradeHeroSkinStar(int32_t) const override { return false; }
  // The callback is not run, here or in the two methods below, as no success ever comes. A flow
  // that continues from it stops at this point unless a test overrides the method and calls it.
  void UpgradeHeroSkinStar(int32_t, std::function<void()>) override {}
  void HeroSkinWear(int32_t, std::function<void()>) override {}
  void HeroSkinUnWear(int32_t, std::function<void()>) override {}
};

}  // namespace App::Runtime::Modules
