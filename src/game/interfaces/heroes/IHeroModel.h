#pragma once
#include <memory>
#include <optional>
#include <string>

#include "game/interfaces/heroes/HeroDbModel.h"

namespace Cfg {
enum class FeatureType : int32_t;
enum class HeroAttrType : int32_t;
enum class HeroBondClass : int32_t;
enum class HeroJobType : int32_t;
enum class QualityType : int32_t;
struct HeroBondCfg;
struct HeroCfg;
struct HeroConstantCfg;
struct HeroLevelCfg;
struct HeroSkillCfg;
struct HeroSkinAttrCfg;
struct HeroSkinCfg;
struct HeroStarCfg;
struct SpriteAtlasData;
struct UnlockCondition;
}  // namespace Cfg
namespace App::Protobuf {
class HeroSkinData;
}

namespace App::Runtime::Modules {

/// The 52 heroes, their bonds and their skins as the server sends them, together with their rows.
///
/// Pointers to rows are null if the tables lack them, and valid until the tables are loaded again. Pointers to records
/// are valid until the next reply.
class IHeroModel {
 public:
  virtual ~IHeroModel() = default;
  virtual void OnGameConfigLoaded() = 0;

  // Heroes: the owned ones first, then by quality, rank and suit.
  virtual const HeroDbModel* GetHero(int32_t heroId) const = 0;
  virtual std::vector<HeroDbModel> GetOwnedHeroes() const = 0;
  /// One for each row of the hero table.
  virtual std::vector<HeroDbModel> GetAllHeroes() const = 0;
  virtual std::vector<HeroDbModel> GetHeroesByQualityAndType(Cfg::QualityType quality,
                                                             Cfg::HeroAttrType suit) const = 0;

  // Total levels of the owned heroes.
  virtual int32_t GetTotalLevel() const = 0;
  virtual int32_t GetTotalLevelByJob(Cfg::HeroJobType rank) const = 0;
  virtual int32_t GetTotalLevelByAttr(Cfg::HeroAttrType suit) const = 0;
  virtual int32_t GetQualityTotalLevel(Cfg::QualityType quality) const = 0;

  // Stars come with levels. The last two are awakenings; not every hero has the second one.
  virtual int32_t GetStar(const HeroDbModel& hero) const = 0;
  /// The number of stars with which the hero starts a battle.
  virtual int32_t GetInitStar(const HeroDbModel& hero) const = 0;
  virtual int32_t GetMaxStar(int32_t heroId) const = 0;
  virtual bool IsAwaken(int32_t heroId) const = 0;
  virtual bool IsAwakenTwo(int32_t heroId) const = 0;

  // Bonds
  virtual const HeroBondDbModel* GetHeroBond(Cfg::HeroBondType type) const = 0;
  virtual std::vector<HeroBondDbModel> GetHeroBonds() const = 0;
  /// The number of awakenings, 0 to 3.
  virtual int32_t GetHeroBondLevelByType(Cfg::HeroBondType type) const = 0;
  virtual void SetHeroBondLevelByType(Cfg::HeroBondType type, int32_t level) = 0;

  // Skins: a hero has at most one, which several heroes may share.
  /// Also valid for a hero without a skin.
  virtual HeroSkinDbModel GetHeroSkinData(int32_t heroId) const = 0;
  virtual const HeroSkinDbModel* GetHeroSkinDataBySkinId(int32_t skinId) const = 0;
  /// The first hero who can wear it, or 0.
  virtual int32_t GetHeroIdBySkinId(int32_t skinId) const = 0;
  /// Updates all heroes who share the skin.
  virtual void UpdateHeroSkin(const Protobuf::HeroSkinData& data) = 0;

  // Rows
  virtual const Cfg::HeroConstantCfg& GetConstantCfg() const = 0;
  virtual const std::vector<int32_t>& UnlockPassiveSkillLevels() const = 0;
  virtual float FinalDamagePercentFactor() const = 0;  // for each level of all heroes
  /// For each awakening; always 0 so far.
  virtual float FinalAwakePercentFactor() const = 0;
  virtual int32_t MaxLevel() const = 0;
  virtual int32_t MaxStar() const = 0;
  virtual int32_t TotalHeroCount() const = 0;
  virtual const Cfg::HeroCfg* GetHeroCfg(int32_t heroId) const = 0;
  virtual const Cfg::HeroCfg* GetHeroCfg(Cfg::HeroAttrType suit, Cfg::HeroJobType rank) const = 0;
  virtual const Cfg::HeroCfg* GetHeroCfgByFragmentId(int32_t itemId) const = 0;
  /// Finds a hero by the item that stands for the whole hero, not for a fragment.
  virtual const Cfg::HeroCfg* GetHeroCfgByItemId(int32_t itemId) const = 0;
  virtual const Cfg::HeroLevelCfg* GetLevelCfg(int32_t level) const = 0;
  virtual const Cfg::HeroStarCfg* GetStarCfg(int32_t star) const = 0;
  virtual const Cfg::HeroSkillCfg* GetSkillCfg(int32_t skillId) const = 0;
  virtual const Cfg::HeroBondCfg* GetBondCfg(Cfg::HeroBondType type) const = 0;
  virtual std::vector<const Cfg::HeroBondCfg*> GetBondCfgs(Cfg::HeroBondClass bondClass) const = 0;
  /// Finds a bond by the address of its `Icon`, because all bonds of one class have equal icons.
  virtual const Cfg::HeroBondCfg* GetHeroBondCfg(const Cfg::SpriteAtlasData& icon) const = 0;
  /// The last condition of a feature.
  virtual std::shared_ptr<const Cfg::UnlockCondition> GetUnlockConditionBondAwaken(Cfg::FeatureType type) const = 0;

  virtual const Cfg::HeroSkinCfg* GetHeroSkinCfg(int32_t heroId) const = 0;
  /// Whether the hero has a page for skins.
  virtual bool GetHeroSkinUnlock(int32_t heroId) const = 0;
  /// The skin in which the hero is shown everywhere; null for his original look.
  const Cfg::HeroSkinCfg* GetWornSkinCfg(int32_t heroId) const {
    HeroSkinDbModel skin = GetHeroSkinData(heroId);
    return skin.IsWear && skin.SkinId && GetHeroSkinUnlock(heroId) ? GetHeroSkinCfg(heroId) : nullptr;
  }
  /// One id for each star.
  virtual std::vector<int32_t> GetHeroSkinAttrIds(int32_t heroId) const = 0;
  virtual const Cfg::HeroSkinAttrCfg* GetHeroSkinAttrCfg(int32_t skinAttrId) const = 0;
  /// The star that unlocks the attribute, and its description.
  virtual int32_t GetHeroSkinAttrStar(int32_t skinAttrId) const = 0;
  virtual std::string GetHeroSkinAttrDescAndValue(int32_t skinAttrId) const = 0;
  /// The rules of skins.
  virtual std::string GetHeroSkinDesc() const = 0;
  virtual const Cfg::SpriteAtlasData& GetHeroSkinLockStarIcon() const = 0;
  /// The number of copies of the skin needed for a star; none beyond the last one.
  virtual std::optional<int32_t> SkinUpStarCost(int32_t star) const = 0;
  virtual std::string HeroSkinAniName(int32_t skinStar) const = 0;
};

}  // namespace App::Runtime::Modules
