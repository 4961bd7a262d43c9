/*
 * Keeps the player's equipment in memory as the server reports it: the pieces, what each suit
 * wears, the state of the parts, and the jewels. A full snapshot clears everything and fills it
 * again, pieces before suits, because SetEquipSuit ignores a uid that items_ does not hold. Suits
 * store only uids and find their pieces through GetEquipItemData. In the same way jewels_ is the
 * main list, and the jewels inside the parts are copies that FileJewels rebuilds after a change.
 * No requests or events leave from here; EquipSystem takes care of those.
 */
#include "features/equipment/EquipModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Unowned.h"
#include "game/equipment.pb.h"
#include "rules/Equipment.h"

namespace App::Runtime::Modules {

using Cfg::EquipPartType;
using Cfg::QualityType;
using Cfg::Equip::EquipItemCfg;

// --- Updates from the server

void EquipModel::InitPlayerEquipData(const Protobuf::GetPlayerEquipDataResponse& data) {
  // The two Generate methods skip uids they already know, so without this the pieces of an earlier
  // snapshot would keep their old values.
  ClearData();
  selectedSuit_ = data.suit_index();
  resonanceLevel_ = data.resonance_level();
  GenerateEquipItemDatas(data.equip_datas());
  for (const auto& entry : data.equip_suit_data()) SetEquipSuit(entry.suit_index(), entry.equip_uid(), true);
  for (const auto& from : data.equip_part_info_datas())
    if (EquipPartData* part = Part(static_cast<EquipPartType>(from.part_type()))) {
      // The fields are set one by one so that the PartType given by ClearData stays in place.
      part->StrengthLevel = from.strength_level();
      part->AwakeLevel = from.awake_level();
      part->LevelStarEnhanceRatio = from.level_star_enhance_ratio();
    }
  GenerateEquipJewelDatas(data.equip_jewel_info_datas());
}

// A cid without a table row is logged and never enters items_. A uid that is already owned is
// skipped, not updated, so the existing object and the pointers to it stay as they are.
void EquipModel::GenerateEquipItemDatas(const google::protobuf::RepeatedPtrField<Protobuf::EquipInfoData>& list) {
  std::shared_ptr<const IPlayerEquip> owner = Engine::Unowned(*this);
  for (const auto& data : list)
    if (!Rows().Equips.GetOrDefault(data.cid()))
      Engine::Log::Error("There is no equipment {}.", data.cid());
    else if (!GetEquipItemData(data.uid()))
      items_.push_back(EquipItemData::CreateEquipItemData(owner, data));
}

void EquipModel::GenerateEquipJewelDatas(const google::protobuf::RepeatedPtrField<Protobuf::EquipJewelInfoData>& list) {
  for (const auto& data : list) {
    if (!Rows().EquipJewel.GetOrDefault(data.cid()))
      Engine::Log::Error("There is no jewel {}.", data.cid());
    else if (!GetEquipJewelData(data.uid()))
      jewels_.push_back({.Uid = data.uid(),
                         .Cid = data.cid(),
                         .IsWear = data.is_wear(),
                         .Index = data.index(),
                         .PartType = static_cast<EquipPartType>(data.part_type())});
  }
  // Once after the loop is enough, since the parts are rebuilt from the whole list.
  FileJewels();
}

void EquipModel::ClearData() {
  items_.clear();
  suits_ = {};
  selectedSuit_ = resonanceLevel_ = 0;
  jewels_.clear();
  parts_ = {};
  // Slot i gets the type with value i, which is what lets Part use the enum as an index.
  for (int32_t i = 0; i < PartCount; ++i) parts_[i].PartType = static_cast<EquipPartType>(i);
}

// --- Pieces and suits

EquipItem EquipModel::GetEquipItemData(int64_t uid) const {
  auto found = std::ranges::find(items_, uid, [](const EquipItem& item) { return item->Id; });
  return found == items_.end() ? nullptr : *found;
}

// Only the pointers are copied: a change to a returned piece shows in the model too.
std::vector<EquipItem> EquipModel::GetEquipItemDataByQualityType(QualityType quality) const {
  std::vector<EquipItem> items = items_;
  std::erase_if(items, [quality](const EquipItem& item) { return item->GetCfg().Quality != quality; });
  return items;
}

// Right only while a uid is in at most one suit and no suit keeps a removed piece. With 50 pieces,
// 6 in one suit and 4 in another, the result is 40.
int32_t EquipModel::GetEquipCountByBag() const {
  size_t worn = 0;
  for (const auto& suit : suits_) worn += suit.size();
  return static_cast<int32_t>(items_.size() - worn);
}

void EquipModel::SetEquipSuit(int32_t index, int64_t uid, bool isWear) {
  EquipItem item = GetEquipItemData(uid);
  if (!item || index < 0 || index >= EquipSuitCount) return;
  // Taken out of every suit first, so a piece can move between suits without being in two. It also
  // keeps the check for a former piece below from clearing the flag of a piece that is put on
  // again in its own slot.
  for (auto& suit : suits_) std::erase_if(suit, [&](const auto& worn) { return worn.second == uid; });
  item->IsWear = isWear;
  if (!isWear) return;
  // An empty slot gives a new entry with uid 0, which is then overwritten.
  auto& worn = suits_[index][item->GetCfg().PartType];
  if (EquipItem former = GetEquipItemData(worn)) former->IsWear = false;
  worn = uid;
}

EquipSuit EquipModel::GetEquipSuit(int32_t index) const {
  EquipSuit worn;
  if (index < 0 || index >= EquipSuitCount) return worn;
  // Uids without a piece are left out, so callers can use each item of the result without testing
  // for null.
  for (auto [part, uid] : suits_[index])
    if (EquipItem item = GetEquipItemData(uid)) worn[part] = item;
  return worn;
}

int32_t EquipModel::GetWearSuitCount(Cfg::EquipSuitType suit, int32_t step) const {
  // Without this, pieces that belong to no suit would be counted as a suit of their own.
  if (suit == Cfg::EquipSuitType::None) return 0;
  return static_cast<int32_t>(std::ranges::count_if(GetSelectEquipSuit(), [&](const auto& worn) {
    return worn.second->SuitType == suit && worn.second->Step() == step;
  }));
}

void EquipModel::DecompositionEquips(std::span<const int64_t> uids) {
  auto isGone = [&](int64_t uid) { return Engine::Contains(uids, uid); };
  // The suits must forget the pieces as well, or GetEquipCountByBag would subtract pieces that are
  // no longer in the list.
  for (auto& suit : suits_) std::erase_if(suit, [&](const auto& worn) { return isGone(worn.second); });
  std::erase_if(items_, [&](const EquipItem& item) { return isGone(item->Id); });
}

// --- Parts

EquipPartData* EquipModel::Part(EquipPartType part) {
  // A negative value turns into a huge index here, so the one comparison below rejects both ends
  // of the range.
  auto place = static_cast<size_t>(part);
  return place < parts_.size() ? &parts_[place] : nullptr;
}

const EquipPartData* EquipModel::GetEquipPartData(EquipPartType part) const {
  // Shares the range check with Part, which changes nothing itself; the result is const again for
  // the caller.
  return const_cast<EquipModel*>(this)->Part(part);
}

std::vector<const EquipPartData*> EquipModel::GetEquipPartDatas() const {
  std::vector<const EquipPartData*> parts;
  for (const EquipPartData& part : parts_) parts.push_back(&part);
  return parts;
}

void EquipModel::SetStrengthLevel(EquipPartType part, int32_t level) {
  if (EquipPartData* data = Part(part)) data->StrengthLevel = level;
}

void EquipModel::EquipLevelStar(const Protobuf::EquipLevelStarResponse& data) {
  EquipPartData* part = Part(static_cast<EquipPartType>(data.part_type()));
  if (!part) return;
  part->AwakeLevel = data.awake_level();
  part->LevelStarEnhanceRatio = data.ehance_ratio();
}

// The weakest part sets the limit for all: with levels 3, 3, 2, 4, 3 and 3, StarLimit gets 2.
int32_t EquipModel::GetLevelStarLimit() const {
  return Rules::StarLimit(Rows(), std::ranges::min(parts_, {}, &EquipPartData::AwakeLevel).AwakeLevel);
}

// --- Jewels

const EquipJewelData* EquipModel::GetEquipJewelData(int64_t uid) const {
  // The result points into the vector, so it is good only until jewels are added or removed.
  auto found = std::ranges::find(jewels_, uid, &EquipJewelData::Uid);
  return found == jewels_.end() ? nullptr : &*found;
}

// A worn jewel whose part type is out of range stays in jewels_ but is filed nowhere.
void EquipModel::FileJewels() {
  for (EquipPartData& part : parts_) part.EquipJewelDatas.clear();
  for (const EquipJewelData& jewel : jewels_)
    if (EquipPartData* part = jewel.IsWear ? Part(jewel.PartType) : nullptr) part->EquipJewelDatas.push_back(jewel);
}

std::vector<EquipJewelData> EquipModel::GetCanWearJewel(EquipPartType partType, int32_t index) const {
  const auto& tables = Rows();
  const EquipPartData* part = GetEquipPartData(partType);
  std::vector<EquipJewelData> fitting;
  if (!part) return fitting;
  // Get needs an existing row, which holds because GenerateEquipJewelDatas turns away unknown
  // cids.
  auto typeOf = [&](const EquipJewelData& jewel) { return tables.EquipJewel.Get(jewel.Cid).AttrType; };
  auto fits = [&](const EquipJewelData& jewel) {
    // The jewel in this socket would be replaced.
    auto same = std::ranges::count_if(part->EquipJewelDatas, [&](const EquipJewelData& worn) {
      return worn.Index != index && typeOf(worn) == typeOf(jewel);
    });
    // Say the limit is 2 and sockets 0 and 1 hold this type. For socket 1 only socket 0 counts,
    // and 1 < 2 fits; for socket 2 both count, and the jewel is refused.
    return same < Rules::JewelLimit(tables, partType, typeOf(jewel));
  };
  std::ranges::copy_if(jewels_, std::back_inserter(fitting),
                       [&](const EquipJewelData& jewel) { return !jewel.IsWear && fits(jewel); });
  return fitting;
}

void EquipModel::WearJewel(int64_t uid, EquipPartType part, int32_t index) {
  for (EquipJewelData& jewel : jewels_) {
    // Tested before the socket, so that a jewel put into the socket it is already in is not taken
    // off.
    if (jewel.Uid == uid) {
      jewel.IsWear = true;
      jewel.PartType = part;
      jewel.Index = index;
    } else if (jewel.IsWear && jewel.PartType == part && jewel.Index == index) {
      // Only the flag changes. PartType and Index keep their last values and mean nothing unless
      // IsWear is set.
      jewel.IsWear = false;
    }
  }
  FileJewels();
}

void EquipModel::UnWearJewel(int64_t uid) {
  for (EquipJewelData& jewel : jewels_)
    if (jewel.Uid == uid) jewel.IsWear = false;
  FileJewels();
}

void EquipModel::RemoveJewels(std::span<const int64_t> uids) {
  std::erase_if(jewels_, [&](const EquipJewelData& jewel) { return Engine::Contains(uids, jewel.Uid); });
  FileJewels();
}

// --- Table lookups

std::vector<const EquipItemCfg*> EquipModel::GetEquipItemCfgsByPartType(EquipPartType part) const {
  std::vector<const EquipItemCfg*> rows;
  for (const EquipItemCfg& row : Rows().Equips.DataList())
    if (row.PartType == part) rows.push_back(&row);
  return rows;
}

// Rows of the same part and quality can differ in step. The last one in table order wins, and null
// means there is none.
const EquipItemCfg* EquipModel::GetEquipItemCfgByPartAndQuality(EquipPartType part, QualityType quality) const {
  const EquipItemCfg* last = nullptr;
  for (const EquipItemCfg* row : GetEquipItemCfgsByPartType(part))
    if (row->Quality == quality) last = row;
  return last;
}

const Cfg::Equip::EquipResonanceCfg* EquipModel::GetResonanceCfgByLevel(int32_t level) const {
  return Rows().EquipResonance.GetOrDefault(level);
}

int32_t EquipModel::EquipStrengthLevel() const {
  const auto& levels = Rows().EquipStrengthCost.DataList();
  // Takes the last row for the highest level, so the table has to be in ascending order.
  return levels.empty() ? 0 : levels.back().Level;
}

int32_t EquipModel::WearJewelMaxCount() const {
  int32_t most = 0;
  for (const auto& row : Rows().EquipJewelWearCondition.DataList()) most = std::max(most, row.WearCount);
  return most;
}

// Takes the first row that reaches the count, which relies on ascending rows. If step 3 allows 1
// jewel and step 5 allows 2, a count of 2 gives 5 and a count of 3 gives 0.
int32_t EquipModel::JewelUnlockStep(int32_t count) const {
  for (const auto& row : Rows().EquipJewelWearCondition.DataList())
    if (row.WearCount >= count) return row.Step;
  return 0;
}

int32_t EquipModel::SecondaryAttrMaxCount() const {
  int32_t most = 0;
  for (const auto& row : Rows().EquipSecondAttrCondition.DataList()) most = std::max(most, row.UnlockCount);
  return most;
}

// The same search as in JewelUnlockStep, but null tells that no row reaches the count.
const Cfg::Equip::EquipSecondAttrConditionCfg* EquipModel::SecondaryUnlockData(int32_t count) const {
  for (const auto& row : Rows().EquipSecondAttrCondition.DataList())
    if (row.UnlockCount >= count) return &row;
  return nullptr;
}

}  // namespace App::Runtime::Modules
