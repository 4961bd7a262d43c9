#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "game/interfaces/defenses/towers/DefenseTowerEvents.h"

namespace Cfg {
enum class QualityType : int32_t;
namespace Items {
struct ItemCfg;
}
namespace Shop {
enum class LotteryDrawType : int32_t;
}
namespace item {
struct Simple;
}
}  // namespace Cfg
namespace App::Runtime {
class AllAttrsCtrl;
}

namespace App::Runtime::Modules {

/// Asks the server to upgrade and place towers, and to find, wear and upgrade skill stones. Except for research, it
/// checks nothing: screens check what is possible, and the server decides. Callbacks run once the server has agreed and
/// the model is up to date; a refusal is shown to the player, and the callback does not run.
class IDefenseTowerSystem {
 public:
  using Callback = std::function<void()>;

  virtual ~IDefenseTowerSystem() = default;

  // Requests
  /// 1 is the left place on the wall, 2 the right one.
  virtual void SetTowerToBattle(int64_t towerId, int32_t pos, Callback callback) = 0;
  /// With its first star, the player owns the tower.
  virtual void StarUpTower(int64_t towerId, int32_t toStar, Callback callback) = 0;
  virtual void LevelUpTower(int64_t towerId, int32_t toLevel, Callback callback) = 0;
  virtual void LevelUpTowerStone(int64_t stoneId, int32_t toLevel, Callback callback) = 0;
  virtual void EquipStone(int64_t towerId, int64_t stoneId, int32_t slot, Callback callback) = 0;
  virtual void UnEquipStone(int64_t towerId, int64_t stoneId, Callback callback) = 0;
  /// Breaks stones into experience.
  virtual void TowerStoneDecompose(const std::vector<int64_t>& stoneIds, int32_t expectExp, Callback callback) = 0;
  /// Looks for a skill stone at the institute. If that isn't possible, the player is told why.
  virtual Engine::Task<> Research() = 0;
  /// Looks for one stone after another, wherever the player goes meanwhile, until he stops it or something is missing.
  virtual void SetAutoResearch(bool isOn) = 0;
  virtual bool IsAutoResearch() const = 0;
  virtual void CollectResearchStone(const std::vector<int64_t>& stoneIds, Callback callback) = 0;
  virtual void TowerLottery(Cfg::Shop::LotteryDrawType draw, Callback callback) = 0;
  virtual void TowerShopBuy(int32_t shopId) = 0;

  // Growth. Levels and stars beyond the tables cost nothing and add nothing.
  /// The price of reaching a level.
  virtual Cfg::item::Simple GetUpgradeTowerCost(int32_t level, Cfg::QualityType quality) const = 0;
  /// The fragments needed to reach a star.
  virtual int32_t GetRiseStarCost(int32_t star) const = 0;
  virtual float UpgradeTowerAttr(int32_t level, int32_t star, Cfg::QualityType quality) const = 0;
  virtual float GetStarAddAttrPercent(int32_t star) const = 0;
  /// A tower's attack in battle, as a share of the strongest hero's attack.
  virtual float GetStarAddExtendAttrPercent(int32_t cfgId, int32_t star) const = 0;
  virtual int64_t GetDefensiveTowerAddAttack(int64_t towerId) const = 0;
  virtual int64_t GetAllOnerTowerAddAttack() const = 0;
  /// What the worn stones give a tower in battle.
  struct AttrsAndSkill {
    std::shared_ptr<const AllAttrsCtrl> Attrs;
    std::vector<int32_t> SkillIds;
  };
  virtual AttrsAndSkill GetTowerAttrsAndSkill(int64_t towerId) const = 0;

  // Slots for stones: unlocking one of the six unlocks it for all towers.
  virtual bool VerilyUnlockSlot(int32_t slot) const = 0;  // counted from 1
  virtual int32_t GetSlotCount() const = 0;               // unlocked slots
  /// What unlocks a slot, counted from 0.
  virtual std::string GetSlotUnlockDesc(int32_t index) const = 0;
  /// The slot in which the tower can wear the stone; 0 if there is none, and the player is told why.
  virtual int32_t GetSlotId(int64_t towerId, int64_t stoneId) const = 0;

  /// The items that can be won in the workshop.
  virtual std::vector<const Cfg::Items::ItemCfg*> GetCraftRewardPool() const = 0;
  /// Call when the player enters the workshop: offers its gift pack.
  virtual void InitCraftShop() = 0;

  // Conditions for red dots. Those of the workshop and the institute only come on when more than the price is there.
  virtual bool IsCanCraft() const = 0;
  virtual bool IsCanInstitute() const = 0;
  virtual bool IsCanTreasure() const = 0;
  /// Whether the player has enough fragments to win a new tower.
  virtual bool IsCanActive() const = 0;
  virtual bool IsCanUpgradeLv(int64_t towerId) const = 0;
  virtual bool IsCanUpgradeStar(int64_t towerId) const = 0;
};

}  // namespace App::Runtime::Modules
