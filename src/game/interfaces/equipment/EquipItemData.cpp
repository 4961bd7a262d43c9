/*
 * Builds pieces of equipment from server messages or for previews, and computes their values from
 * the config tables. A piece stores only what the server sent; values are worked out on each call
 * from its row, found by `Cid`, and its `Level`. Main and secondary values are interpolated
 * between the current quality and the next, so enhancing raises them gradually. Bonuses of the
 * part come from the owner, and a preview gets a substitute owner so that the same lookups work.
 * Updates change the piece in place, so whoever shares it sees the new values.
 */
#include "game/interfaces/equipment/EquipItemData.h"

#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "game/equipment.pb.h"
#include "rules/Equipment.h"

namespace App::Runtime::Modules {

using Cfg::EquipPartType;
using Cfg::QualityType;
using Cfg::Role::AttrType;

namespace {

// Must not be 0, because `Progress` divides by it and takes a level modulo it.
int32_t LevelsPerQuality() { return Rules::EnhancementsPerQuality(Rows()); }
// Relies on consecutive enum numbers and doesn't check for the best quality; callers have to
// handle that case.
QualityType Next(QualityType quality) { return static_cast<QualityType>(static_cast<int32_t>(quality) + 1); }

int64_t GetEquipMainAttrBaseValue(QualityType quality, AttrType type, int32_t step) {
  for (const auto& value : Rows().EquipBaseValue.Get(step).QualityAttrValues)
    if (value.Quality == quality && value.Attr == type) return value.AttrValue;
  return 0;
}

// A missing quality yields 0, which `SecondaryShare` reads as "there is no next quality".
float GetEquipSecondaryRatio(QualityType quality, int32_t step) {
  for (const auto& ratio : Rows().EquipSecondaryRatio.Get(step).SecondaryQualityRatios)
    if (ratio.Quality == quality) return ratio.Ratio;
  return 0;
}

/// The progress of a piece towards the next quality, from 0 to below 1.
float Progress(int32_t level) {
  // Only the steps within the current quality count: with 5 steps per quality, level 8 gives 3 / 5
  // = 0.6.
  return static_cast<float>(level % LevelsPerQuality()) / static_cast<float>(LevelsPerQuality());
}
/// The progress after one more step; 1 if that completes the quality.
float NextProgress(int32_t level) {
  // With 5 steps per quality, level 9 leads to level 10, whose progress wraps to 0. Returning 1
  // instead makes the preview show the full value of the next quality rather than a drop to the
  // current base.
  float progress = Progress(level + 1);
  return progress > 0 ? progress : 1;
}

int64_t MainValue(const Cfg::Equip::EquipItemCfg& row, float progress) {
  int64_t base = GetEquipMainAttrBaseValue(row.Quality, row.MainAttrType, row.Step);
  // UR has no next quality to interpolate towards, so its value stays at the base whatever the
  // level.
  if (row.Quality == QualityType::UR) return base;
  int64_t next = GetEquipMainAttrBaseValue(Next(row.Quality), row.MainAttrType, row.Step);
  // The gain is truncated: from base 100 to 151 at progress 0.5, it is 25.5, so the result is 125.
  return base + static_cast<int64_t>(progress * static_cast<float>(next - base));
}

/// The piece's value of an attribute that is `whole` on a perfect piece.
float SecondaryShare(const Cfg::Equip::EquipItemCfg& row, float whole, float progress) {
  // Ratios are percentages of `whole`. With `whole` 200, ratio 40 and next ratio 60, the value
  // runs from 80 to 120, so progress 0.5 gives 100.
  float value = GetEquipSecondaryRatio(row.Quality, row.Step) * whole / 100;
  float nextRatio = GetEquipSecondaryRatio(Next(row.Quality), row.Step);
  return nextRatio > 0 ? value + (nextRatio * whole / 100 - value) * progress : value;
}

int64_t SecondaryValue(const Cfg::Equip::EquipItemCfg& row, AttrType type, float progress) {
  // Attributes of a preview aren't rolled yet, so this returns before looking for a row.
  if (type == AttrType::None) return 0;
  auto whole = static_cast<float>(Rows().EquipSecondaryValue.Get(type).AttrValue);
  return static_cast<int64_t>(SecondaryShare(row, whole, progress));
}

/// Equipment parts without upgrades, for previews.
class DefaultPlayerEquip : public IPlayerEquip {
 public:
  const EquipPartData* GetEquipPartData(EquipPartType part) const override {
    // A negative part becomes a huge index here, so the single comparison rejects it too.
    auto place = static_cast<size_t>(part);
    return place < parts_.size() ? &parts_[place] : nullptr;
  }
  int32_t GetWearSuitCount(Cfg::EquipSuitType, int32_t) const override { return 0; }

 private:
  std::array<EquipPartData, 6> parts_;
};

}  // namespace

// --- Updates from the server

EquipItem EquipItemData::CreateEquipItemData(std::shared_ptr<const IPlayerEquip> owner,
                                             const Protobuf::EquipInfoData& data) {
  auto item = std::make_shared<EquipItemData>(std::move(owner));
  item->Id = data.uid();
  item->Cid = data.cid();
  item->Level = data.level();
  item->IsLock = data.is_lock();
  item->IsWear = data.is_wear();
  item->SuitType = static_cast<Cfg::EquipSuitType>(data.suit_type());
  item->EnhanceLevelCost = data.enhance_level_cost();
  item->WashStoneCost = data.wash_stone_cost();
  item->UpdateSecondary(data.second_attrs());
  return item;
}

EquipItem EquipItemData::CreateEquipItemData(int32_t cid, Cfg::EquipSuitType suit) {
  auto item = std::make_shared<EquipItemData>(std::make_shared<DefaultPlayerEquip>());
  item->Cid = cid;
  item->SuitType = suit;
  // Adds one unrolled attribute per slot of the row, numbered from 0. `Cid` has to be set before,
  // since `GetCfg` searches by it.
  for (int32_t i = 0; i < item->GetCfg().SecondaryAttrCount; ++i) item->SecondAttrs.push_back({.Index = i});
  return item;
}

void EquipItemData::UpdateSecondary(
    const google::protobuf::RepeatedPtrField<Protobuf::EquipSecondaryAttrInfoData>& attrs) {
  // The message holds the complete list, so the old one is dropped. Pointers from
  // `GetSecondaryAttrByIndex` are invalid afterwards.
  SecondAttrs.clear();
  for (const auto& attr : attrs)
    SecondAttrs.push_back({static_cast<AttrType>(attr.attr_type()), attr.index(), attr.is_lock()});
}

void EquipItemData::UpdateEquipItemData(const Protobuf::EquipEnhanceResponse& enhanced) {
  // May switch to the row of another quality, which changes the results of `GetCfg` and everything
  // computed from it.
  Cid = enhanced.equip_cid();
  Level = enhanced.level();
  EnhanceLevelCost = enhanced.enhance_level_cost();
  SuitType = static_cast<Cfg::EquipSuitType>(enhanced.suit_type());
  UpdateSecondary(enhanced.secondary_attr());
}

void EquipItemData::UpdateEquipWash(const Protobuf::EquipWashResponse& washed) {
  UpdateSecondary(washed.attr());
  WashStoneCost = washed.wash_stone_cost();
}

// --- Values of the part that it is worn on

const Cfg::Equip::EquipItemCfg& EquipItemData::GetCfg() const { return Rows().Equips.Get(Cid); }
int32_t EquipItemData::Step() const { return GetCfg().Step; }
// Can be null, so the methods below check it and fall back to 0, null or an empty result.
const EquipPartData* EquipItemData::Part() const { return PlayerEquip->GetEquipPartData(GetCfg().PartType); }
int32_t EquipItemData::StrengthLevel() const { return Part() ? Part()->StrengthLevel : 0; }
int32_t EquipItemData::StarLevel() const { return Part() ? Part()->AwakeLevel : 0; }
int32_t EquipItemData::GetWearSuitCount() const { return PlayerEquip->GetWearSuitCount(SuitType, Step()); }
int32_t EquipItemData::GetJewelCount() const {
  return Part() ? static_cast<int32_t>(Part()->EquipJewelDatas.size()) : 0;
}
const EquipJewelData* EquipItemData::GetJewelDataByIndex(int32_t index) const {
  return Part() ? Part()->GetJewelDataByIndex(index) : nullptr;
}

int64_t EquipItemData::GetMainAttrStrengthValue(int32_t strengthLevel) const {
  const auto* row = Rows().EquipStrengthCost.GetOrDefault(strengthLevel);
  if (!row) return 0;
  // The bonus depends on the piece's quality too, so swapping the piece on a part can change it at
  // the same strength level.
  for (const auto& value : row->StrengthAddValues)
    if (value.Quality == GetCfg().Quality) return value.AddValue;
  return 0;
}

int64_t EquipItemData::GetLevelStarAttr(int32_t awakeLevel) const {
  const auto* row = Rows().EquipLevelStar.GetOrDefault(awakeLevel);
  // A percentage of the enhanced main value, without the strength bonus: 250 with an enhancement
  // of 10 gives 25.
  return row ? static_cast<int64_t>(static_cast<float>(GetMainAttrValue() * row->BaseValueEnhance) / 100) : 0;
}

EquipItemData::Attrs EquipItemData::GetJewelAttr() const {
  Attrs sums;
  if (!Part()) return sums;
  for (const EquipJewelData& jewel : Part()->EquipJewelDatas) {
    const auto& row = Rows().EquipJewel.Get(jewel.Cid);
    // A new entry starts at 0, so jewels with the same attribute add up.
    sums[row.AttrType] += row.AttrValue;
  }
  return sums;
}

// --- Values of the piece itself

int64_t EquipItemData::GetMainAttrValue() const { return MainValue(GetCfg(), Progress(Level)); }
int64_t EquipItemData::GetNextMainAttrValue() const { return MainValue(GetCfg(), NextProgress(Level)); }
int64_t EquipItemData::GetSecondaryAttrValue(AttrType type) const {
  return SecondaryValue(GetCfg(), type, Progress(Level));
}
int64_t EquipItemData::GetNextSecondaryAttrValue(AttrType type) const {
  return SecondaryValue(GetCfg(), type, NextProgress(Level));
}

EquipItemData::Attrs EquipItemData::GetSecondaryAttrValueByAll() const {
  Attrs sums;
  // An attribute type rolled twice counts twice. Unrolled ones are skipped, so the result has no
  // entry for `None`.
  for (const EquipSecondaryAttrData& attr : SecondAttrs)
    if (attr.type != AttrType::None) sums[attr.type] += GetSecondaryAttrValue(attr.type);
  return sums;
}

float EquipItemData::CalcEquipPoint() const {
  // HP values are larger than attack values, and percentages are in ten-thousandths. To make them comparable, each
  // counts as a percentage of a perfect secondary attribute.
  const auto& row = GetCfg();
  const auto* perfect = Rows().EquipSecondaryValue.GetOrDefault(row.MainAttrType);
  // For example, a main value of 300 against a perfect 200 gives 150 points. Two rolled attributes
  // at 50 percent each add 100, and a suit adds 1, for a total of 251.
  float points = 100 * static_cast<float>(GetMainAttrValue()) / static_cast<float>(perfect ? perfect->AttrValue : 1);
  for (const EquipSecondaryAttrData& attr : SecondAttrs)
    if (attr.type != AttrType::None) points += SecondaryShare(row, 100, Progress(Level));
  // The condition converts to 0 or 1, so belonging to a suit mostly decides between otherwise
  // equal pieces.
  return points + (SuitType != Cfg::EquipSuitType::None);
}

const EquipSecondaryAttrData* EquipItemData::GetSecondaryAttrByIndex(int32_t index) const {
  // Searches for the stored index, which needn't match the position in the list.
  auto found = std::ranges::find(SecondAttrs, index, &EquipSecondaryAttrData::Index);
  return found == SecondAttrs.end() ? nullptr : &*found;
}

int32_t EquipItemData::GetSecondaryAttrUnLockCount() const {
  return static_cast<int32_t>(std::ranges::count(SecondAttrs, false, &EquipSecondaryAttrData::IsLock));
}

const Cfg::EquipSkillCfg* EquipItemData::GetEquipSkillCfg() const {
  return Rows().TbEquipSkillCfg.GetOrDefault(GetCfg().SkillID);
}
// True means active, despite the name, so don't read it as "locked".
bool EquipItemData::IsLockEquipSkill() const { return GetCfg().Quality == QualityType::UR; }

}  // namespace App::Runtime::Modules
