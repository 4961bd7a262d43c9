/*
 * Declares the calls through which the client reads and changes equipment, towers and the wall on
 * the game server. The three classes declare no fields of their own and inherit their sending from
 * FeatureApiBase, so what a call needs comes in as arguments. An empty callback that reaches
 * FeatureApiBase::Send is replaced by one that shows a refusal as a toast, while a callback from
 * the caller gets the reply, refusal included.
 */
#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace Cfg {
// Declaring the enums with their underlying type is enough to pass them by value without including
// their definitions. The definitions must keep int32_t, or the declarations conflict.
enum class EquipPartType : int32_t;
enum class QualityType : int32_t;
}  // namespace Cfg
namespace Cfg::Shop {
enum class LotteryDrawType : int32_t;
}

/// Equipment, towers and the wall.
namespace App::Runtime::Api {

/// Equipment and jewels.
class EquipApi : public FeatureApiBase {
 public:
  void GetAllEquipItemData(ReplyCallback callback = {});
  void EquipLevelUp(int64_t uid, ReplyCallback callback = {});
  void EquipQuickLevelUp(int64_t uid, ReplyCallback callback = {});
  void EquipWear(int64_t uid, Cfg::EquipPartType partType, int32_t suitIndex, ReplyCallback callback = {});
  void EquipUnload(int64_t uid, Cfg::EquipPartType partType, int32_t suitIndex, ReplyCallback callback = {});
  void EquipLevelStar(Cfg::EquipPartType partType, int32_t costid, ReplyCallback callback = {});
  void EquipQuickLevelStar(int32_t satrLevel, ReplyCallback callback = {});
  void EquipWash(int64_t uid, ReplyCallback callback = {});
  void EquipLock(int64_t uid, bool isLock, ReplyCallback callback = {});
  void EquipRefining(int64_t uid, ReplyCallback callback = {});
  void EquipDecompose(const std::vector<int64_t>& uids, ReplyCallback callback = {});
  void EquipSetSuitIndex(int32_t suitIndex, ReplyCallback callback = {});
  void EquipResonanceLevelUp(ReplyCallback callback = {});
  /// The only request without room for a large id: such a piece is refused here, so that no other piece is locked
  /// instead.
  void SetEquipSecondaryAttrLock(int64_t uid, int32_t attrIndex, ReplyCallback callback = {});
  void QuickWearEquip(int32_t suitIndex, const std::vector<int64_t>& needWearEquipIds, ReplyCallback callback = {});
  void EquipEnhance(int64_t equipUID, ReplyCallback callback = {});
  // The jewel comes before the piece of equipment. Both are int64_t, so swapped ids still compile.
  void WearEquipJewel(int32_t wearIndex, int64_t jewelUid, int64_t equipUid, ReplyCallback callback = {});
  void UnWearEquipJewel(int64_t jewelUid, ReplyCallback callback = {});
  void SynthesisJewel(ReplyCallback callback = {});
};

/// Towers and their skill stones.
class DefensiveTowerApi : public FeatureApiBase {
 public:
  void SetTowerToBattle(int64_t towerId, int32_t pos, ReplyCallback callback = {});
  void StarUpTower(int64_t towerId, int32_t toStar, ReplyCallback callback = {});
  void LevelUpTower(int64_t towerId, int32_t level, ReplyCallback callback = {});
  void LevelUpTowerStone(int64_t stoneId, int32_t level, ReplyCallback callback = {});
  void Research(Cfg::QualityType qualityType, ReplyCallback callback = {});
  void CollectResearchStone(const std::vector<int64_t>& stoneIds, ReplyCallback callback = {});
  void TowerStoneDecompose(const std::vector<int64_t>& stoneIds, int32_t expectExp, ReplyCallback callback = {});
  void TowerShopBuy(int32_t itemId, ReplyCallback callback = {});
  void TowerLottery(Cfg::Shop::LotteryDrawType lotteryDrawType, ReplyCallback callback = {});
  // Tower first, then stone, as in UnEquipStone; the compiler can't tell the two ids apart.
  void EquipStone(int64_t towerId, int64_t towerStoneId, int32_t slot, ReplyCallback callback = {});
  void UnEquipStone(int64_t towerId, int64_t towerStoneId, ReplyCallback callback = {});
};

/// The wall and its looks.
class DefensiveWallApi : public FeatureApiBase {
 public:
  // Takes a level, whereas UseSkin takes a skin id. Both are int32_t, so passing one for the other
  // goes unnoticed at compile time.
  void WearSkin(int32_t currentSkinLevel, ReplyCallback callback = {});
  void UpgradeLevel(int32_t currentLevel, ReplyCallback callback = {});
  void StarLevelUpSkin(int32_t skinId, int32_t star, ReplyCallback callback = {});
  void UseSkin(int32_t skinId, ReplyCallback callback = {});
};

}  // namespace App::Runtime::Api
