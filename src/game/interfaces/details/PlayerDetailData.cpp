/*
 * Turns the server's answer about another player into lookups by equipment part. The response is
 * filtered first, and both the slots and the worn pieces are read from that result, so a robot
 * ends up with blank slots and no pieces.
 */
#include "game/interfaces/details/PlayerDetailData.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "game/looks.pb.h"

namespace App::Runtime::Modules {

using Cfg::EquipPartType;
using Protobuf::GetPlayerDetailDataResponse;

PlayerDetailEquip::PlayerDetailEquip(const Protobuf::PlayerEquipData& data) {
  // Each part gets its entry up front, because `GetWearSuitCount` returns the size of this map.
  // The loops below use `find`, so that an unknown part from the server can't add another.
  for (int32_t part = 0; part <= static_cast<int32_t>(EquipPartType::PartSix); ++part)
    parts_[static_cast<EquipPartType>(part)].PartType = static_cast<EquipPartType>(part);
  for (const auto& from : data.equip_part_info_datas()) {
    auto part = parts_.find(static_cast<EquipPartType>(from.part_type()));
    if (part == parts_.end()) continue;
    part->second.StrengthLevel = from.strength_level();
    part->second.AwakeLevel = from.awake_level();
    part->second.LevelStarEnhanceRatio = from.level_star_enhance_ratio();
  }
  for (const auto& from : data.equip_jewel_info_datas()) {
    auto part = parts_.find(static_cast<EquipPartType>(from.part_type()));
    if (part != parts_.end() && from.is_wear())
      part->second.EquipJewelDatas.push_back({from.uid(), from.cid(), true, from.index(), part->first});
  }
}

const EquipPartData* PlayerDetailEquip::GetEquipPartData(EquipPartType part) const {
  auto known = parts_.find(part);
  return known == parts_.end() ? nullptr : &known->second;
}

namespace {

std::shared_ptr<const GetPlayerDetailDataResponse> Shown(std::shared_ptr<const GetPlayerDetailDataResponse> response) {
  if (!response->is_robot()) return response;
  auto robot = std::make_shared<GetPlayerDetailDataResponse>();
  robot->set_is_robot(true);
  robot->set_power(response->power());
  *robot->mutable_defense_zombie_lineup() = response->defense_zombie_lineup();
  return robot;
}

}  // namespace

// Relies on `data_` being declared before `equip_`, which reads it.
PlayerDetailData::PlayerDetailData(std::shared_ptr<const GetPlayerDetailDataResponse> response)
    : data_(Shown(std::move(response))), equip_(data_->equip_data()) {
  // The map points into the message that `data_` keeps alive. If two pieces share a part, the
  // first one stays; a piece without a row is skipped.
  for (const auto& equip : data_->equip_data().equip_datas())
    if (const auto* cfg = Rows().Equips.GetOrDefault(equip.cid())) equips_.try_emplace(cfg->PartType, &equip);
}

}  // namespace App::Runtime::Modules
