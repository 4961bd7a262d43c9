/*
 * Sends the requests for equipment and its jewels, for defensive towers and their stones, and for
 * the wall and its skins. Each method fills one protobuf message and passes it, with a fixed path
 * and the caller's callback, to Send(). Pieces of equipment, jewels, towers and stones are named
 * by 64-bit ids, while parts, slots and levels are 32-bit numbers. Validation is left to the
 * receiver, with one exception: SetEquipSecondaryAttrLock() may refuse a call and answer it
 * locally.
 */
#include "net/feature_api/EquipmentApis.h"

#include "game/requests_items.pb.h"
#include "game/towers.pb.h"
#include "game/wall.pb.h"

namespace App::Runtime::Api {

void EquipApi::GetAllEquipItemData(ReplyCallback callback) {
  Protobuf::EquipAllDataRequest request;
  Send("api/v1/Equip/EquipAllData", request, std::move(callback));
}

void EquipApi::EquipLevelUp(int64_t uid, ReplyCallback callback) {
  Protobuf::EquipLevelUpRequest request;
  request.set_equip_id(uid);
  Send("api/v1/Equip/EquipLevelUp", request, std::move(callback));
}

void EquipApi::EquipQuickLevelUp(int64_t uid, ReplyCallback callback) {
  // The same message as for a single level up. Only the path makes it the quick variant.
  Protobuf::EquipLevelUpRequest request;
  request.set_equip_id(uid);
  Send("api/v1/Equip/EquipQuickLevelUp", request, std::move(callback));
}

void EquipApi::EquipWear(int64_t uid, Cfg::EquipPartType partType, int32_t suitIndex, ReplyCallback callback) {
  Protobuf::EquipWearRequest request;
  request.set_equip_id(uid);
  // The setter's spelling comes from the field in the message definition, so it can only be
  // changed there.
  request.set_waer_part(static_cast<int32_t>(partType));
  request.set_suit_index(suitIndex);
  Send("api/v1/Equip/EquipWear", request, std::move(callback));
}

void EquipApi::EquipUnload(int64_t uid, Cfg::EquipPartType partType, int32_t suitIndex, ReplyCallback callback) {
  Protobuf::EquipUnloadRequest request;
  request.set_equip_id(uid);
  request.set_unload_part(static_cast<int32_t>(partType));
  request.set_suit_index(suitIndex);
  Send("api/v1/Equip/EquipUnload", request, std::move(callback));
}

// Addresses a part and not a piece of equipment: no id of a worn item is sent, only the part type
// and the item to pay with.
void EquipApi::EquipLevelStar(Cfg::EquipPartType partType, int32_t costid, ReplyCallback callback) {
  Protobuf::EquipLevelStarRequest request;
  request.set_part_type(static_cast<int32_t>(partType));
  request.set_cost_item_id(costid);
  Send("api/v1/Equip/EquipLevelStar", request, std::move(callback));
}

void EquipApi::EquipQuickLevelStar(int32_t satrLevel, ReplyCallback callback) {
  Protobuf::EquipQuickLevelStarRequest request;
  // The star level travels in the field quality_level. A satrLevel of 3 is sent as quality_level =
  // 3.
  request.set_quality_level(satrLevel);
  Send("api/v1/Equip/EquipQuickLevelStar", request, std::move(callback));
}

void EquipApi::EquipWash(int64_t uid, ReplyCallback callback) {
  Protobuf::EquipWashRequest request;
  request.set_equip_id(uid);
  Send("api/v1/Equip/EquipWash", request, std::move(callback));
}

void EquipApi::EquipLock(int64_t uid, bool isLock, ReplyCallback callback) {
  Protobuf::EquipLockRequest request;
  request.set_equip_id(uid);
  request.set_is_lock(isLock);
  Send("api/v1/Equip/EquipLock", request, std::move(callback));
}

void EquipApi::EquipRefining(int64_t uid, ReplyCallback callback) {
  Protobuf::EquipRefiningRequest request;
  request.set_equip_id(uid);
  Send("api/v1/Equip/EquipRefining", request, std::move(callback));
}

void EquipApi::EquipDecompose(const std::vector<int64_t>& uids, ReplyCallback callback) {
  Protobuf::EquipDecomposeRequest request;
  // Assign() replaces the content of the field with the whole range, keeping order and duplicates.
  // An empty list still sends a request, with no ids in it.
  request.mutable_equip_ids()->Assign(uids.begin(), uids.end());
  Send("api/v1/Equip/EquipDecompose", request, std::move(callback));
}

void EquipApi::EquipSetSuitIndex(int32_t suitIndex, ReplyCallback callback) {
  Protobuf::EquipSetSuitIndexRequest request;
  request.set_suit_index(suitIndex);
  Send("api/v1/Equip/EquipSetSuitIndex", request, std::move(callback));
}

void EquipApi::EquipResonanceLevelUp(ReplyCallback callback) {
  Protobuf::EquipResonanceLevelUpRequest request;
  Send("api/v1/Equip/EquipResonanceLevelUp", request, std::move(callback));
}

void EquipApi::SetEquipSecondaryAttrLock(int64_t uid, int32_t attrIndex, ReplyCallback callback) {
  // This message takes the id as a 32-bit number, unlike the other equipment requests. The
  // comparison detects an id that would not survive the cast: 5000000000 would become 705032704
  // and name another piece, so it is refused, while 2147483647 is unchanged and passes.
  if (uid != static_cast<int32_t>(uid)) {
    Engine::Log::Error("The attributes of equipment {} cannot be locked: its id is too large.", uid);
    // Callers may wait for an answer, so the refusal delivers a default Reply. It does so before
    // this method returns, and callers must be ready for that. The test is needed because the
    // callback may be empty, and calling an empty one would fail.
    if (callback) callback(Reply());
    return;
  }
  Protobuf::SetEquipSecondaryAttrLockRequest request;
  request.set_equip_uid(static_cast<int32_t>(uid));
  // Only the index is sent. There is no flag for the wanted state, as EquipLock() has.
  request.set_index(attrIndex);
  Send("api/v1/Equip/SetEquipSecondaryAttrLock", request, std::move(callback));
}

// Dresses a whole suit with one request instead of one EquipWear() for each piece. No part types
// are sent, only the ids.
void EquipApi::QuickWearEquip(int32_t suitIndex, const std::vector<int64_t>& needWearEquipIds, ReplyCallback callback) {
  Protobuf::QuickWearEquipRequest request;
  request.set_suit_index(suitIndex);
  request.mutable_need_wear_equip_ids()->Assign(needWearEquipIds.begin(), needWearEquipIds.end());
  Send("api/v1/Equip/QuickWearEquip", request, std::move(callback));
}

void EquipApi::EquipEnhance(int64_t equipUID, ReplyCallback callback) {
  Protobuf::EquipEnhanceRequest request;
  request.set_equipu_id(equipUID);
  Send("api/v1/Equip/EquipEnhance", request, std::move(callback));
}

// The jewel comes before the equipment. Both ids are int64_t, so the compiler does not catch a
// swapped pair.
void EquipApi::WearEquipJewel(int32_t wearIndex, int64_t jewelUid, int64_t equipUid, ReplyCallback callback) {
  Protobuf::WearEquipJewelRequest request;
  request.set_wear_index(wearIndex);
  request.set_jewel_uid(jewelUid);
  request.set_equipuid(equipUid);
  Send("api/v1/Equip/WearEquipJewel", request, std::move(callback));
}

// The jewel's id suffices here: neither the equipment nor the index from WearEquipJewel() is sent.
void EquipApi::UnWearEquipJewel(int64_t jewelUid, ReplyCallback callback) {
  Protobuf::UnWearEquipJewelRequest request;
  request.set_jewel_uid(jewelUid);
  Send("api/v1/Equip/UnWearEquipJewel", request, std::move(callback));
}

// The message is left empty, so the caller cannot choose which jewels are used.
void EquipApi::SynthesisJewel(ReplyCallback callback) {
  Protobuf::SynthesisJewelRequest request;
  Send("api/v1/Equip/SynthesisJewel", request, std::move(callback));
}

void DefensiveTowerApi::SetTowerToBattle(int64_t towerId, int32_t pos, ReplyCallback callback) {
  Protobuf::DefensiveTowerSetToBattleRequest request;
  request.set_tower_id(towerId);
  request.set_pos(pos);
  Send("api/v1/DefensiveTower/SetTowerToBattle", request, std::move(callback));
}

// The star is sent as to_star, the value to reach and not the number of steps. Going from 2 to 3
// means passing 3.
void DefensiveTowerApi::StarUpTower(int64_t towerId, int32_t toStar, ReplyCallback callback) {
  Protobuf::DefensiveTowerStarUpRequest request;
  request.set_tower_id(towerId);
  request.set_to_star(toStar);
  Send("api/v1/DefensiveTower/StarUpTower", request, std::move(callback));
}

// The level goes out as to_level and is a target too, as it is for the stones below.
void DefensiveTowerApi::LevelUpTower(int64_t towerId, int32_t level, ReplyCallback callback) {
  Protobuf::DefensiveTowerLevelUpRequest request;
  request.set_tower_id(towerId);
  request.set_to_level(level);
  Send("api/v1/DefensiveTower/LevelUpTower", request, std::move(callback));
}

void DefensiveTowerApi::LevelUpTowerStone(int64_t stoneId, int32_t level, ReplyCallback callback) {
  Protobuf::DefensiveTowerStoneLevelUpRequest request;
  request.set_tower_stone_id(stoneId);
  request.set_to_level(level);
  Send("api/v1/DefensiveTower/LevelUpTowerStone", request, std::move(callback));
}

void DefensiveTowerApi::Research(Cfg::QualityType qualityType, ReplyCallback callback) {
  Protobuf::DefensiveTowerResearchRequest request;
  request.set_quality_type(static_cast<int32_t>(qualityType));
  Send("api/v1/DefensiveTower/Research", request, std::move(callback));
}

void DefensiveTowerApi::CollectResearchStone(const std::vector<int64_t>& stoneIds, ReplyCallback callback) {
  Protobuf::DefensiveTowerCollectResearchStoneRequest request;
  request.mutable_stone_ids()->Assign(stoneIds.begin(), stoneIds.end());
  Send("api/v1/DefensiveTower/CollectResearchStone", request, std::move(callback));
}

// The expected experience is supplied by the caller and not computed from the stones here. Whoever
// changes the selection must update the number along with it.
void DefensiveTowerApi::TowerStoneDecompose(const std::vector<int64_t>& stoneIds, int32_t expectExp,
                                            ReplyCallback callback) {
  Protobuf::DefensiveTowerStoneDecomposeRequest request;
  request.set_expect_exp(expectExp);
  request.mutable_stone_ids()->Assign(stoneIds.begin(), stoneIds.end());
  Send("api/v1/DefensiveTower/TowerStoneDecompose", request, std::move(callback));
}

void DefensiveTowerApi::TowerShopBuy(int32_t itemId, ReplyCallback callback) {
  Protobuf::DefensiveTowerShopBuyRequest request;
  request.set_item_id(itemId);
  Send("api/v1/DefensiveTower/TowerShopBuy", request, std::move(callback));
}

void DefensiveTowerApi::TowerLottery(Cfg::Shop::LotteryDrawType lotteryDrawType, ReplyCallback callback) {
  Protobuf::DefensiveTowerLotteryRequest request;
  request.set_lottery_draw_type(static_cast<int32_t>(lotteryDrawType));
  Send("api/v1/DefensiveTower/TowerLottery", request, std::move(callback));
}

// Tower and stone ids have the same type, so mind the order: the tower comes first, here and in
// UnEquipStone(), which needs no slot.
void DefensiveTowerApi::EquipStone(int64_t towerId, int64_t towerStoneId, int32_t slot, ReplyCallback callback) {
  Protobuf::DefensiveTowerEquipStoneRequest request;
  request.set_tower_id(towerId);
  request.set_tower_stone_id(towerStoneId);
  request.set_slot(slot);
  Send("api/v1/DefensiveTower/EquipStone", request, std::move(callback));
}

void DefensiveTowerApi::UnEquipStone(int64_t towerId, int64_t towerStoneId, ReplyCallback callback) {
  Protobuf::DefensiveTowerUnEquipStoneRequest request;
  request.set_tower_id(towerId);
  request.set_tower_stone_id(towerStoneId);
  Send("api/v1/DefensiveTower/UnEquipStone", request, std::move(callback));
}

// Identifies the skin by its level and not by an id. Skins with an id of their own are worn
// through UseSkin().
void DefensiveWallApi::WearSkin(int32_t currentSkinLevel, ReplyCallback callback) {
  Protobuf::DefensiveWallWearSkinRequest request;
  request.set_current_skin_level(currentSkinLevel);
  Send("api/v1/DefensiveWall/WearSkin", request, std::move(callback));
}

// Sends the current level, whereas LevelUpTower() sends the level to reach. Do not add one before
// calling.
void DefensiveWallApi::UpgradeLevel(int32_t currentLevel, ReplyCallback callback) {
  Protobuf::DefensiveWallUpgradeLevelRequest request;
  request.set_current_level(currentLevel);
  Send("api/v1/DefensiveWall/UpgradeLevel", request, std::move(callback));
}

// Belongs to the skins with an id, which the message and the path call real skins.
void DefensiveWallApi::StarLevelUpSkin(int32_t skinId, int32_t star, ReplyCallback callback) {
  Protobuf::DefensiveWallRealSkinStarLevelUpRequest request;
  request.set_skin_id(skinId);
  request.set_star(star);
  Send("api/v1/DefensiveWall/RealSkinStarLevelUp", request, std::move(callback));
}

// Goes to WearRealSkin and not to WearSkin. The two paths take different numbers, an id here and a
// level there, and both are int32_t, so mixing them up would compile.
void DefensiveWallApi::UseSkin(int32_t skinId, ReplyCallback callback) {
  Protobuf::DefensiveWallWearRealSkinRequest request;
  request.set_skin_id(skinId);
  Send("api/v1/DefensiveWall/WearRealSkin", request, std::move(callback));
}

}  // namespace App::Runtime::Api
