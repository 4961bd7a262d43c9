#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace Cfg {
enum class QualityType : int32_t;
struct DefensiveTowerCfg;
struct DefensiveTowerConstantCfg;
struct DefensiveTowerLotteryItemsCfg;
struct DefensiveTowerShopCfg;
struct DefensiveTowerStoneCfg;
struct DefensiveTowerStoneResearchCfg;
namespace item {
struct Simple;
}
}  // namespace Cfg
namespace App::Protobuf {
class DefensiveTowerDbModelPb;
class DefensiveTowerResearchDbModelPb;
class DefensiveTowerShopDbModelPb;
class DefensiveTowerStoneDbModelPb;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// A slot of a tower, counted from 1, and the skill stone in it.
struct WearStone {
  int32_t Slot = 0;
  int64_t StoneId = 0;  // 0 for none
};

struct DefensiveTower {
  int64_t Id = 0;
  int32_t CfgId = 0;  // id of its kind, in the tables and in the catalogue
  int32_t Star = 0;   // 0: not yet owned
  int32_t Level = 0;
  int32_t BattlePos = 0;  // 1 left, 2 right, 0 not on the wall
  std::vector<Modules::WearStone> WearStone;
};

/// A skill stone that the player has.
struct DefensiveTowerStone {
  int64_t Id = 0;
  int32_t CfgId = 0;  // id of its kind, in the tables and in the catalogue
  int32_t Level = 0;
  int64_t Exp = 0;          // returned when it is broken
  int64_t WearTowerId = 0;  // 0 for none
};

/// The institute: the quality of its next search, and the stones that it holds.
struct DefensiveTowerResearch {
  std::vector<int64_t> ResearchRewardIds;
  Cfg::QualityType ResearchQuality{};
};

/// The player's defence towers, their skill stones, the institute and the vault, together with their rows.
///
/// Pointers are null if the player or the tables lack something; pointers to records are valid until the next change.
class IDefenseTowerModel {
 public:
  virtual ~IDefenseTowerModel() = default;

  /// Clears everything before the server sends the complete state again.
  virtual void Forget() = 0;
  // Updates from the server: each record is added, or replaces the previous one.
  virtual void UpdateDefensiveTowerDbModel(const Protobuf::DefensiveTowerDbModelPb& tower) = 0;
  virtual void UpdateDefensiveTowerStoneDbModel(const Protobuf::DefensiveTowerStoneDbModelPb& stone) = 0;
  virtual void DeleteDefensiveTowerStoneDbModel(int64_t stoneId) = 0;
  virtual void UpdateDefensiveTowerShopModel(const Protobuf::DefensiveTowerShopDbModelPb& shop) = 0;
  virtual void UpdateDefensiveTowerResearchModel(const Protobuf::DefensiveTowerResearchDbModelPb& research) = 0;

  // Towers
  /// One for each kind: the owned ones first, then by quality, level and star.
  virtual std::vector<const DefensiveTower*> GetDefensiveTowers() const = 0;
  virtual std::vector<const DefensiveTower*> GetAllActiveDefensiveTowers() const = 0;
  virtual std::vector<const DefensiveTower*> GetBattleDefensiveTowers() const = 0;
  virtual const DefensiveTower* GetDefensiveTower(int64_t towerId) const = 0;
  /// 0 for none.
  virtual int64_t TowerIdUseInLeft() const = 0;
  virtual int64_t TowerIdUseInRight() const = 0;
  /// The place on the wall that the player picked last on the towers' screen: 1 left, 2 right, 0 none yet.
  virtual int32_t ChoosePos() const = 0;
  virtual void SetChoosePos(int32_t pos) = 0;
  /// The tower at that place, or the left one if nobody stands there or no place is picked yet. The screen and all tips
  /// above it refer to this tower; 0 for none.
  virtual int64_t TempTowerId() const = 0;

  // Skill stones
  virtual std::vector<const DefensiveTowerStone*> GetAllStones() const = 0;
  virtual const DefensiveTowerStone* GetDefensiveTowerStone(int64_t stoneId) const = 0;
  /// The row of a stone.
  virtual const Cfg::DefensiveTowerStoneCfg* GetDefensiveTowerStoneByStoneId(int64_t stoneId) const = 0;
  /// The stones that the institute holds.
  virtual std::vector<const DefensiveTowerStone*> GetAllStoneInResearch() const = 0;
  /// The stones that neither the institute nor a tower holds, by quality and level, highest first.
  virtual std::vector<const DefensiveTowerStone*> GetAllUnWearDefensiveTowerStone() const = 0;
  /// All stones of a quality that no tower wears.
  virtual std::vector<const DefensiveTowerStone*> GetUnWearDefensiveTowerStoneByQuality(
      Cfg::QualityType quality) const = 0;
  /// The stones that a tower wears; for 0, those that no tower wears.
  virtual std::vector<const DefensiveTowerStone*> GetAllTowerStoneListByTowerId(int64_t towerId) const = 0;
  /// The occupied slots of a tower.
  virtual std::vector<WearStone> GetWearStoneByTowerId(int64_t towerId) const = 0;
  /// Describes the effect of a stone at a level.
  virtual std::string GetDefensiveTowerStoneDesc(int64_t stoneId, int32_t level) const = 0;

  virtual const DefensiveTowerResearch& GetDefensiveTowerResearch() const = 0;
  /// How often an item of the vault was bought in the current period of its limit.
  virtual int32_t GetShopItemExchangedCount(int32_t shopId) const = 0;

  // Rows
  virtual const Cfg::DefensiveTowerCfg* GetDefensiveTowerCfg(int32_t cfgId) const = 0;
  virtual const Cfg::DefensiveTowerStoneCfg* GetDefensiveTowerStoneCfg(int32_t cfgId) const = 0;
  /// Despite its name, `MaxChapter` is a slot for stones: returned if the tables have it, otherwise 0.
  virtual int32_t TowerFrameUnlock(int32_t MaxChapter) const = 0;
  /// The price of upgrading a stone of a quality to a level.
  virtual const Cfg::item::Simple* GetStoneUpgradeCost(Cfg::QualityType quality, int32_t level) const = 0;
  /// A tower's own skill, in the player's language.
  virtual std::string GetTowerSkillDesc(int32_t cfgId) const = 0;
  virtual const Cfg::DefensiveTowerStoneResearchCfg* GetResearchCfg(Cfg::QualityType quality) const = 0;
  virtual std::span<const Cfg::DefensiveTowerShopCfg> GetDefensiveTowerShopCfg() const = 0;
  virtual std::vector<const Cfg::DefensiveTowerLotteryItemsCfg*> GetCraftLotteryItems() const = 0;
  /// The workshop's prices, the limits for stones, and the rule texts of all pages.
  virtual const Cfg::DefensiveTowerConstantCfg& DefensiveTowerConstant() const = 0;
};

}  // namespace App::Runtime::Modules
