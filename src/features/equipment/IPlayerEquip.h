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

/// How far one of the slots for equipment has grown. The piece worn there profits from it.
struct EquipPartData {
  Cfg::EquipPartType PartType{};
  int32_t StrengthLevel = 0, AwakeLevel = 0;
  int32_t LevelStarEnhanceRatio = 0;  // added to the chance of the next star
  std::vector<EquipJewelData> EquipJewelDatas;

  /// The jewel in a socket, or none.
  const EquipJewelData* GetJewelDataByIndex(int32_t index) const {
    for (const EquipJewelData& jewel : EquipJewelDatas)
      if (jewel.Index == index) return &jewel;
    return nullptr;
  }
};

/// Whose equipment it is: a piece works out its values by this.
class IPlayerEquip {
 public:
  virtual ~IPlayerEquip() = default;
  virtual const EquipPartData* GetEquipPartData(Cfg::EquipPartType part) const = 0;
  /// Pieces worn of that suit and step.
  virtual int32_t GetWearSuitCount(Cfg::EquipSuitType suit, int32_t step) const = 0;
};

}  // namespace App::Runtime::Modules
