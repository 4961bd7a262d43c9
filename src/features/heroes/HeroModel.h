/*
 * Declares the store of the hero feature: heroes, bonds and skins as received in protobuf
 * messages, held in three containers beside a shared set of config tables. Data enters through the
 * private message handlers and through the two public setters, one for bond levels and one for
 * skins. The getters are const and answer either from the containers or from the tables.
 * HeroSystem builds costs, attributes and requests on these getters and writes skin changes back
 * here after a successful reply.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OrderedMap.h"
#include "game/heroes.pb.h"
#include "game/interfaces/heroes/IHeroModel.h"

namespace Cfg {
class Tables;
}

namespace App::Runtime::Modules {

class HeroModel : public Brook::Runtime::AbstractModel, public IHeroModel, public IClearData {
 public:
  void OnGameConfigLoaded() override;
  void ClearData() override;

  const HeroDbModel* GetHero(int32_t heroId) const override;
  std::vector<HeroDbModel> GetOwnedHeroes() const override;
  // Copies the whole list, so a caller may filter or change the result without touching the model,
  // at the price of one copy per call.
  std::vector<HeroDbModel> GetAllHeroes() const override { return heroes_; }
  std::vector<HeroDbModel> GetHeroesByQualityAndType(Cfg::QualityType quality, Cfg::HeroAttrType suit) const override;
  int32_t GetTotalLevel() const override;
  int32_t GetTotalLevelByJob(Cfg::HeroJobType rank) const override;
  int32_t GetTotalLevelByAttr(Cfg::HeroAttrType suit) const override;
  int32_t GetQualityTotalLevel(Cfg::QualityType quality) const override;
  int32_t GetStar(const HeroDbModel& hero) const override;
  int32_t GetInitStar(const HeroDbModel& hero) const override;
  int32_t GetMaxStar(int32_t heroId) const override;
  bool IsAwaken(int32_t heroId) const override;
  bool IsAwakenTwo(int32_t heroId) const override;

  // Hands out what the map finds, not a copy. Callers test the pointer for null before they read
  // levels or reward states.
  const HeroBondDbModel* GetHeroBond(Cfg::HeroBondType type) const override { return bonds_.Find(type); }
  std::vector<HeroBondDbModel> GetHeroBonds() const override { return bonds_.Values(); }
  int32_t GetHeroBondLevelByType(Cfg::HeroBondType type) const override;
  void SetHeroBondLevelByType(Cfg::HeroBondType type, int32_t level) override;

  // Returned by value, so there is no null to signal a missing skin. HeroSystem tests for Star >=
  // 1 instead.
  HeroSkinDbModel GetHeroSkinData(int32_t heroId) const override;
  const HeroSkinDbModel* GetHeroSkinDataBySkinId(int32_t skinId) const override;
  int32_t GetHeroIdBySkinId(int32_t skinId) const override;
  void UpdateHeroSkin(const Protobuf::HeroSkinData& data) override;

  const Cfg::HeroConstantCfg& GetConstantCfg() const override;
  // Matched by index with the PassiveSkills of a hero row: entry i is the level that opens skill
  // i.
  const std::vector<int32_t>& UnlockPassiveSkillLevels() const override;
  float FinalDamagePercentFactor() const override;
  // A constant 0, whatever the tables hold.
  float FinalAwakePercentFactor() const override { return 0; }
  int32_t MaxLevel() const override;
  int32_t MaxStar() const override;
  int32_t TotalHeroCount() const override;
  const Cfg::HeroCfg* GetHeroCfg(int32_t heroId) const override;
  const Cfg::HeroCfg* GetHeroCfg(Cfg::HeroAttrType suit, Cfg::HeroJobType rank) const override;
  const Cfg::HeroCfg* GetHeroCfgByFragmentId(int32_t itemId) const override;
  const Cfg::HeroCfg* GetHeroCfgByItemId(int32_t itemId) const override;
  const Cfg::HeroLevelCfg* GetLevelCfg(int32_t level) const override;
  const Cfg::HeroStarCfg* GetStarCfg(int32_t star) const override;
  const Cfg::HeroSkillCfg* GetSkillCfg(int32_t skillId) const override;
  const Cfg::HeroBondCfg* GetBondCfg(Cfg::HeroBondType type) const override;
  std::vector<const Cfg::HeroBondCfg*> GetBondCfgs(Cfg::HeroBondClass bondClass) const override;
  const Cfg::HeroBondCfg* GetHeroBondCfg(const Cfg::SpriteAtlasData& icon) const override;
  std::shared_ptr<const Cfg::UnlockCondition> GetUnlockConditionBondAwaken(Cfg::FeatureType type) const override;
  const Cfg::HeroSkinCfg* GetHeroSkinCfg(int32_t heroId) const override;
  bool GetHeroSkinUnlock(int32_t heroId) const override;
  std::vector<int32_t> GetHeroSkinAttrIds(int32_t heroId) const override;
  const Cfg::HeroSkinAttrCfg* GetHeroSkinAttrCfg(int32_t skinAttrId) const override;
  int32_t GetHeroSkinAttrStar(int32_t skinAttrId) const override;
  std::string GetHeroSkinAttrDescAndValue(int32_t skinAttrId) const override;
  std::string GetHeroSkinDesc() const override;
  const Cfg::SpriteAtlasData& GetHeroSkinLockStarIcon() const override;
  // An empty result means that the star has no cost, which HeroSystem takes as no further upgrade.
  std::optional<int32_t> SkinUpStarCost(int32_t star) const override;
  std::string HeroSkinAniName(int32_t skinStar) const override;

 protected:
  void OnInit() override;

 private:
  using HeroList = google::protobuf::RepeatedPtrField<Protobuf::HeroDbModelPb>;

  const Cfg::Tables& Tables() const;
  /// The total level of the owned heroes whose row fulfils a condition.
  template <class Is>
  int32_t SumLevels(Is is) const;

  void Store(const Protobuf::HeroDbModelPb& hero);
  void SortHeroes();
  void StoreBonds(const google::protobuf::RepeatedPtrField<Protobuf::HeroBondDbModelPb>& bonds);
  void StoreBond(const Protobuf::HeroBondDbModelPb& bond);

  void OnData(const Protobuf::HeroDataResponse& data);
  void OnUpgraded(const Protobuf::HeroUpgardeLevelResponse& reply);
  /// Several heroes were won or changed.
  void OnHeroes(const HeroList& heroes);

  // Shared ownership keeps the tables alive while the model holds them, which the plain reference
  // from Tables() relies on.
  std::shared_ptr<const Cfg::Tables> tables_;
  // Being a vector, it may move its elements when it grows or is sorted, so a pointer to an
  // element must not be kept across such a change.
  std::vector<HeroDbModel> heroes_;  // in display order
  OrderedMap<Cfg::HeroBondType, HeroBondDbModel> bonds_;
  // The key is the hero, so a search by skin id cannot use it directly.
  OrderedMap<int32_t, HeroSkinDbModel> skins_;  // by hero
};

}  // namespace App::Runtime::Modules
