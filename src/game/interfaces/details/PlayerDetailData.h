#pragma once
#include <map>
#include <memory>

#include "config/Shared.h"
#include "game/interfaces/equipment/IPlayerEquip.h"

namespace App::Protobuf {
class EquipInfoData;
class GetPlayerDetailDataResponse;
class PlayerEquipData;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// Another player's equipment slots. Each of them counts as wearing any suit, even if it is empty.
class PlayerDetailEquip : public IPlayerEquip {
 public:
  explicit PlayerDetailEquip(const Protobuf::PlayerEquipData& data);
  const EquipPartData* GetEquipPartData(Cfg::EquipPartType part) const override;
  int32_t GetWearSuitCount(Cfg::EquipSuitType, int32_t) const override { return static_cast<int32_t>(parts_.size()); }

 private:
  std::map<Cfg::EquipPartType, EquipPartData> parts_;
};

// Shown on a player's card.
struct PlayerCommanderSkinData {
  int32_t Id = 0, Lvl = 0, Star = 0;
};
struct PlayerTotalLevelData {
  Cfg::SpriteAtlasData SpriteAtlasData;
  std::string TextLevel;
};

/// What another player's card shows.
class PlayerDetailData {
 public:
  explicit PlayerDetailData(std::shared_ptr<const Protobuf::GetPlayerDetailDataResponse> response);

  /// For a robot, only the line-up and the power are set.
  const Protobuf::GetPlayerDetailDataResponse& Data() const { return *data_; }
  /// What the player wears, one piece for each part.
  const std::map<Cfg::EquipPartType, const Protobuf::EquipInfoData*>& EquipDataMap() const { return equips_; }
  const PlayerDetailEquip& Equip() const { return equip_; }

  int64_t CacheTimestamp = 0;  // Unix seconds, for whoever keeps it

 private:
  std::shared_ptr<const Protobuf::GetPlayerDetailDataResponse> data_;
  PlayerDetailEquip equip_;
  std::map<Cfg::EquipPartType, const Protobuf::EquipInfoData*> equips_;
};

}  // namespace App::Runtime::Modules
