#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
enum class EquipPartType : int32_t;
enum class EquipSuitType : int32_t;
}  // namespace Cfg

namespace App::Runtime::Modules {

struct EquipJewelData {
  int64_t Uid = 0;
  int32_t Cid = 0;  // its row
  bool IsWear = false;
  int32_t Index = 0;  // its socket
  Cfg::EquipPartType PartType{};
};

/// The upgrades of one of the slots for equipment. They apply to any piece worn there.
struct EquipPartData {
  Cfg::EquipPartType PartType{};
  int32_t StrengthLevel = 0, AwakeLevel = 0;
  int32_t LevelStarEnhanceRatio = 0;  // added to the chance of the next star
  std::vector<EquipJewelData> EquipJewelDatas;

  /// The jewel in a socket, or null.
  const EquipJewelData* GetJewelDataByIndex(int32_t index) const {
    for (const EquipJewelData& jewel : EquipJewelDatas)
      if (jewel.Index == index) return &jewel;
    return nullptr;
  }
};

/// The owner of pieces of equipment, whose parts and suits they need to calculate their values.
class IPlayerEquip {
 public:
  virtual ~IPlayerEquip() = default;
  virtual const EquipPartData* GetEquipPartData(Cfg::EquipPartType part) const = 0;
  /// The number of worn pieces of a suit and step.
  virtual int32_t GetWearSuitCount(Cfg::EquipSuitType suit, int32_t step) const = 0;
};

}  // namespace App::Runtime::Modules
