#pragma once
#include <google/protobuf/repeated_ptr_field.h>

#include <span>

#include "game/interfaces/equipment/EquipItemData.h"

namespace Cfg {
enum class QualityType : int32_t;
}
namespace Cfg::Equip {
struct EquipItemCfg;
struct EquipResonanceCfg;
struct EquipSecondAttrConditionCfg;
}  // namespace Cfg::Equip
namespace App::Protobuf {
class EquipInfoData;
class EquipJewelInfoData;
class EquipLevelStarResponse;
class GetPlayerEquipDataResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// The player's pieces, jewels and parts, and his three suits, each of which wears one piece on each part. Only the
/// selected suit counts.
class IEquipModel : public IPlayerEquip {
 public:
  static constexpr int32_t EquipSuitCount = 3;

  // Updates from the server
  virtual void InitPlayerEquipData(const Protobuf::GetPlayerEquipDataResponse& data) = 0;
  virtual void GenerateEquipItemDatas(const google::protobuf::RepeatedPtrField<Protobuf::EquipInfoData>& list) = 0;
  virtual void GenerateEquipJewelDatas(
      const google::protobuf::RepeatedPtrField<Protobuf::EquipJewelInfoData>& list) = 0;

  // Pieces and suits
  virtual const std::vector<EquipItem>& GetAllEquipData() const = 0;
  virtual EquipItem GetEquipItemData(int64_t uid) const = 0;  // or null
  /// The number of pieces that no suit wears.
  virtual int32_t GetEquipCountByBag() const = 0;
  /// A piece belongs to at most one suit.
  virtual void SetEquipSuit(int32_t index, int64_t uid, bool isWear) = 0;
  virtual EquipSuit GetEquipSuit(int32_t index) const = 0;
  virtual EquipSuit GetSelectEquipSuit() const = 0;
  virtual int32_t SelectEquipSuitIndex() const = 0;
  virtual void SetSelectEquipSuitIndex(int32_t index) = 0;
  virtual void DecompositionEquips(std::span<const int64_t> uids) = 0;

  // Parts
  virtual std::vector<const EquipPartData*> GetEquipPartDatas() const = 0;
  virtual void SetStrengthLevel(Cfg::EquipPartType part, int32_t level) = 0;
  virtual void EquipLevelStar(const Protobuf::EquipLevelStarResponse& data) = 0;
  /// The highest star that a part can reach now: one above the part with the fewest stars.
  virtual int32_t GetLevelStarLimit() const = 0;

  // Jewels
  virtual const std::vector<EquipJewelData>& GetJewelDatas() const = 0;
  virtual const EquipJewelData* GetEquipJewelData(int64_t uid) const = 0;
  virtual std::vector<EquipJewelData> GetCanWearJewel(Cfg::EquipPartType part, int32_t index) const = 0;
  /// The jewel that was in the socket before returns to the bag.
  virtual void WearJewel(int64_t uid, Cfg::EquipPartType part, int32_t index) = 0;
  virtual void UnWearJewel(int64_t uid) = 0;
  virtual void RemoveJewels(std::span<const int64_t> uids) = 0;

  // Resonance
  virtual int32_t GetResonanceLevel() const = 0;
  virtual void SetResonanceLevel(int32_t level) = 0;
  virtual const Cfg::Equip::EquipResonanceCfg* GetResonanceCfgByLevel(int32_t level) const = 0;
  virtual const Cfg::Equip::EquipResonanceCfg* GetCurResonanceCfg() const = 0;

  // Table lookups
  /// The last row of a part with the quality, or null.
  virtual const Cfg::Equip::EquipItemCfg* GetEquipItemCfgByPartAndQuality(Cfg::EquipPartType part,
                                                                          Cfg::QualityType quality) const = 0;
  virtual int32_t EquipStrengthLevel() const = 0;  // the highest possible level
  virtual int32_t WearJewelMaxCount() const = 0;
  /// The first step whose pieces have `count` sockets; 0 if there is none.
  virtual int32_t JewelUnlockStep(int32_t count) const = 0;
  virtual int32_t SecondaryAttrMaxCount() const = 0;
  /// The first quality with `count` secondary attributes.
  virtual const Cfg::Equip::EquipSecondAttrConditionCfg* SecondaryUnlockData(int32_t count) const = 0;
};

}  // namespace App::Runtime::Modules
