/*
 * Keeps the player's towers, skill stones, research and purchases as the server last reported
 * them, and joins them with the configuration tables. The Update methods overwrite stored entries;
 * the queries build sorted or filtered lists of pointers into the maps at each call, so nothing
 * derived is cached. Most stone lists start from GetAllTowerStoneListByTowerId, where tower 0
 * stands for stones that no tower wears. Lookups by id or table key give null, 0 or an empty text
 * when there is nothing to find. No events are sent from here: whoever changes the model has to
 * announce it.
 */
#include "features/defenses/towers/DefenseTowerModel.h"

#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/battle/Skills.h"
#include "config/units/Defenses.h"
#include "engine/base/Format.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "game/core/text/Text.h"
#include "game/towers.pb.h"

namespace App::Runtime::Modules {

using Cfg::QualityType;

// Leaves choosePos_ as it is, so a complete state arriving in the middle of a session doesn't lose
// the place the player has chosen. ClearData resets that too.
void DefenseTowerModel::Forget() {
  towers_.clear();
  stones_.clear();
  research_ = {};
  bought_.clear();
}

// --- Updates from the server

void DefenseTowerModel::UpdateDefensiveTowerDbModel(const Protobuf::DefensiveTowerDbModelPb& pb) {
  // Creates the entry if the id is new. The assignment below replaces the whole tower, including
  // WearStone, so the loop starts from an empty list and repeated updates don't pile up places. An
  // existing tower stays at its address in the map, so pointers handed out earlier see the new
  // values.
  DefensiveTower& tower = towers_[pb.id()];
  tower = {.Id = pb.id(), .CfgId = pb.cfg_id(), .Star = pb.star(), .Level = pb.level(), .BattlePos = pb.battle_pos()};
  for (const auto& stone : pb.wear_stone()) tower.WearStone.push_back({stone.slot(), stone.id()});
}

void DefenseTowerModel::UpdateDefensiveTowerStoneDbModel(const Protobuf::DefensiveTowerStoneDbModelPb& pb) {
  // Replaces the stone as a whole. A message has to carry its complete state, since a field left
  // out would be stored as its default.
  stones_[pb.id()] = {
      .Id = pb.id(), .CfgId = pb.cfg_id(), .Level = pb.level(), .Exp = pb.exp(), .WearTowerId = pb.wear_tower_id()};
}

void DefenseTowerModel::UpdateDefensiveTowerShopModel(const Protobuf::DefensiveTowerShopDbModelPb& shop) {
  // The server sends totals, so the number is assigned and not added. Rows that the message
  // doesn't mention keep their count.
  for (const auto& item : shop.shop_items()) bought_[item.id()] = item.buy_num();
}

void DefenseTowerModel::UpdateDefensiveTowerResearchModel(const Protobuf::DefensiveTowerResearchDbModelPb& pb) {
  // The list of ids is replaced and not extended, so a stone that has left the institute vanishes
  // from it with the next update.
  research_ = {.ResearchRewardIds = {pb.research_reward_ids().begin(), pb.research_reward_ids().end()},
               .ResearchQuality = static_cast<QualityType>(pb.research_quality())};
}

int32_t DefenseTowerModel::GetShopItemExchangedCount(int32_t shopId) const { return Engine::At(bought_, shopId); }

// --- Towers

std::vector<const DefensiveTower*> DefenseTowerModel::GetDefensiveTowers() const {
  std::vector<const DefensiveTower*> all;
  for (const auto& [id, tower] : towers_) all.push_back(&tower);
  // Sorts in descending order by one tuple: towers with a star first, then quality, level and
  // star. The id is negated so that the lower one comes first among equals: of ids 3 and 8, -3 is
  // greater than -8 and tower 3 leads. That keeps the order the same from call to call. A tower
  // without a row counts as quality N.
  std::ranges::sort(all, std::greater(), [this](const DefensiveTower* tower) {
    const auto* row = GetDefensiveTowerCfg(tower->CfgId);
    return std::tuple(tower->Star > 0, row ? row->Quality : QualityType::N, tower->Level, tower->Star, -tower->Id);
  });
  return all;
}

std::vector<const DefensiveTower*> DefenseTowerModel::GetAllActiveDefensiveTowers() const {
  // Removing entries keeps the order of the rest, so no second sort is needed.
  auto towers = GetDefensiveTowers();
  std::erase_if(towers, [](const DefensiveTower* tower) { return tower->Star <= 0; });
  return towers;
}

std::vector<const DefensiveTower*> DefenseTowerModel::GetBattleDefensiveTowers() const {
  auto towers = GetDefensiveTowers();
  // Places in battle are positive, and 0 means that the tower stays out.
  std::erase_if(towers, [](const DefensiveTower* tower) { return tower->BattlePos <= 0; });
  return towers;
}

const DefensiveTower* DefenseTowerModel::GetDefensiveTower(int64_t towerId) const {
  auto tower = towers_.find(towerId);
  return tower == towers_.end() ? nullptr : &tower->second;
}

// Goes through the map by ascending id, so the lowest id would win if two towers held the same
// place. 0 means that the place is empty.
int64_t DefenseTowerModel::TowerAt(int32_t battlePos) const {
  for (const auto& [id, tower] : towers_)
    if (tower.BattlePos == battlePos) return id;
  return 0;
}

int64_t DefenseTowerModel::TempTowerId() const {
  // Place 0 means no choice and mustn't be searched for: TowerAt(0) would find a tower that isn't
  // in battle. If place 2 is chosen but empty, the result falls back to the tower in place 1, and
  // to 0 if that is empty too.
  int64_t chosen = choosePos_ != 0 ? TowerAt(choosePos_) : 0;
  return chosen != 0 ? chosen : TowerAt(1);
}

// --- Skill stones

std::vector<const DefensiveTowerStone*> DefenseTowerModel::GetAllStones() const {
  std::vector<const DefensiveTowerStone*> all;
  for (const auto& [id, stone] : stones_) all.push_back(&stone);
  return all;
}

const DefensiveTowerStone* DefenseTowerModel::GetDefensiveTowerStone(int64_t stoneId) const {
  auto stone = stones_.find(stoneId);
  return stone == stones_.end() ? nullptr : &stone->second;
}

// Null has two meanings here: the stone is gone, or its kind has no row.
const Cfg::DefensiveTowerStoneCfg* DefenseTowerModel::GetDefensiveTowerStoneByStoneId(int64_t stoneId) const {
  const DefensiveTowerStone* stone = GetDefensiveTowerStone(stoneId);
  return stone ? GetDefensiveTowerStoneCfg(stone->CfgId) : nullptr;
}

// The research data holds just ids; the stones themselves are in stones_ like the others.
bool DefenseTowerModel::IsInResearch(int64_t stoneId) const {
  return Engine::Contains(research_.ResearchRewardIds, stoneId);
}

std::vector<const DefensiveTowerStone*> DefenseTowerModel::GetAllStoneInResearch() const {
  // Starts from unworn stones that are really stored, so an id in the research data without such a
  // stone doesn't count. This matters for the limit of the institute, which is measured by the
  // length of this list.
  auto held = GetAllTowerStoneListByTowerId(0);
  std::erase_if(held, [this](const auto* stone) { return !IsInResearch(stone->Id); });
  return held;
}

std::vector<const DefensiveTowerStone*> DefenseTowerModel::GetAllUnWearDefensiveTowerStone() const {
  auto bag = GetAllTowerStoneListByTowerId(0);
  // The opposite filter to GetAllStoneInResearch: the two lists share no stone and together hold
  // the unworn ones.
  std::erase_if(bag, [this](const auto* stone) { return IsInResearch(stone->Id); });
  // Descending by quality and then level, with the negated id putting the lower id first among
  // equals.
  std::ranges::sort(bag, std::greater(), [this](const DefensiveTowerStone* stone) {
    const auto* row = GetDefensiveTowerStoneCfg(stone->CfgId);
    return std::tuple(row ? row->Quality : QualityType::N, stone->Level, -stone->Id);
  });
  return bag;
}

std::vector<const DefensiveTowerStone*> DefenseTowerModel::GetUnWearDefensiveTowerStoneByQuality(
    QualityType quality) const {
  // Stones at the institute are included here, unlike in the bag. A stone without a row matches no
  // quality and is dropped.
  auto stones = GetAllTowerStoneListByTowerId(0);
  std::erase_if(stones, [=, this](const auto* stone) {
    const auto* row = GetDefensiveTowerStoneCfg(stone->CfgId);
    return !row || row->Quality != quality;
  });
  return stones;
}

std::vector<const DefensiveTowerStone*> DefenseTowerModel::GetAllTowerStoneListByTowerId(int64_t towerId) const {
  auto worn = GetAllStones();
  std::erase_if(worn, [towerId](const auto* stone) { return stone->WearTowerId != towerId; });
  return worn;
}

// Reads the places recorded on the tower and not WearTowerId on the stones. The same bond is
// stored on both sides, so an update of one side alone would make this list and
// GetAllTowerStoneListByTowerId disagree. Places with stone 0 are empty and left out; an unknown
// tower gives an empty list.
std::vector<WearStone> DefenseTowerModel::GetWearStoneByTowerId(int64_t towerId) const {
  const DefensiveTower* tower = GetDefensiveTower(towerId);
  std::vector<WearStone> worn = tower ? tower->WearStone : std::vector<WearStone>();
  std::erase_if(worn, [](const WearStone& place) { return place.StoneId == 0; });
  return worn;
}

std::string DefenseTowerModel::GetDefensiveTowerStoneDesc(int64_t stoneId, int32_t level) const {
  const DefensiveTowerStone* stone = GetDefensiveTowerStone(stoneId);
  // CfgId is an int32_t, which selects the overload for a kind of stone. Widened to int64_t it
  // would be taken for the id of a stone, and this method would call itself.
  return stone ? GetDefensiveTowerStoneDesc(stone->CfgId, level) : "";
}

std::string DefenseTowerModel::GetDefensiveTowerStoneDesc(int32_t cfgId, int32_t level) const {
  const auto* row = GetDefensiveTowerStoneCfg(cfgId);
  const auto* skill = row ? Rows().TbDefensiveTowerStoneSkills.Get(row->Id, level) : nullptr;
  if (!skill || skill->SkillStoneDescParams.empty()) return {};
  // The first parameter is a fraction kept as text: "0.125" is shown as 12.50%. Text that isn't a
  // number counts as 0, while a missing skill row or an empty list has already given an empty
  // description above.
  double share = Engine::ParseNumber<double>(skill->SkillStoneDescParams.front()).value_or(0);
  return Text(row->SkillStoneDesc, Engine::Format("{0:F2}%", share * 100));
}

// --- Rows

const Cfg::DefensiveTowerCfg* DefenseTowerModel::GetDefensiveTowerCfg(int32_t cfgId) const {
  return Rows().TbDefensiveTower.GetOrDefault(cfgId);
}

const Cfg::DefensiveTowerStoneCfg* DefenseTowerModel::GetDefensiveTowerStoneCfg(int32_t cfgId) const {
  return Rows().TbDefensiveTowerStone.GetOrDefault(cfgId);
}

int32_t DefenseTowerModel::TowerFrameUnlock(int32_t MaxChapter) const {
  const auto* row = Rows().TbDefensiveTowerStoneSlot.GetOrDefault(MaxChapter);
  return row ? row->Slot : 0;
}

// The row is chosen by level and the entry within it by quality. The pointer leads into the table,
// so the caller doesn't own it. Null means that this level has no cost for the quality.
const Cfg::item::Simple* DefenseTowerModel::GetStoneUpgradeCost(QualityType quality, int32_t level) const {
  const auto* row = Rows().TbDefensiveTowerStoneLevel.GetOrDefault(level);
  if (row)
    for (const auto& cost : row->LevelupCost)
      if (cost.Quality == quality) return &cost.Res;
  return nullptr;
}

std::string DefenseTowerModel::GetTowerSkillDesc(int32_t cfgId) const {
  const auto* row = GetDefensiveTowerCfg(cfgId);
  // Two steps, from the tower's row to its SkillId and from there to the skill; if either row is
  // missing the text is empty.
  const auto* skill = row ? Rows().BattleSkill.GetOrDefault(row->SkillId) : nullptr;
  return skill ? Text(skill->Desc) : "";
}

const Cfg::DefensiveTowerStoneResearchCfg* DefenseTowerModel::GetResearchCfg(QualityType quality) const {
  return Rows().TbDefensiveTowerStoneResearch.GetOrDefault(quality);
}

std::span<const Cfg::DefensiveTowerShopCfg> DefenseTowerModel::GetDefensiveTowerShopCfg() const {
  return Rows().TbDefensiveTowerShop.DataList();
}

std::vector<const Cfg::DefensiveTowerLotteryItemsCfg*> DefenseTowerModel::GetCraftLotteryItems() const {
  std::vector<const Cfg::DefensiveTowerLotteryItemsCfg*> rows;
  // Taken by reference, because the address of a copy would be invalid after each turn of the
  // loop.
  for (const auto& row : Rows().TbDefensiveTowerLotteryItems.DataList()) rows.push_back(&row);
  return rows;
}

const Cfg::DefensiveTowerConstantCfg& DefenseTowerModel::DefensiveTowerConstant() const {
  return Rows().TbDefensiveTowerConstant.Data();
}

}  // namespace App::Runtime::Modules
