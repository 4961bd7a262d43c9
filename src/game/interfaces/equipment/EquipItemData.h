#pragma once
#include <map>
#include <memory>

#include "game/interfaces/equipment/IPlayerEquip.h"

namespace Cfg {
struct EquipSkillCfg;
namespace Equip {
struct EquipItemCfg;
}
namespace Role {
enum class AttrType : int32_t;
}
}  // namespace Cfg
namespace google::protobuf {
template <class T>
class RepeatedPtrField;
}
namespace App::Protobuf {
class EquipEnhanceResponse;
class EquipInfoData;
class EquipSecondaryAttrInfoData;
class EquipWashResponse;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

struct EquipSecondaryAttrData {
  Cfg::Role::AttrType type{};  // `None` in a preview, because it isn't rolled yet
  int32_t Index = 0;
  bool IsLock = false;  // rerolling leaves it as it is
};

/// A piece of equipment. Its quality, enhancement and secondary attributes are its own; strengthening, stars and jewels
/// belong to the part that it is worn on, which it looks up through its owner.
class EquipItemData {
 public:
  using Attrs = std::map<Cfg::Role::AttrType, int64_t>;

  explicit EquipItemData(std::shared_ptr<const IPlayerEquip> owner) : PlayerEquip(std::move(owner)) {}
  static std::shared_ptr<EquipItemData> CreateEquipItemData(std::shared_ptr<const IPlayerEquip> owner,
                                                            const Protobuf::EquipInfoData& data);
  /// A piece that no player owns, for previews.
  static std::shared_ptr<EquipItemData> CreateEquipItemData(int32_t cid, Cfg::EquipSuitType suit);
  void UpdateEquipItemData(const Protobuf::EquipEnhanceResponse& enhanced);
  void UpdateEquipWash(const Protobuf::EquipWashResponse& washed);

  std::shared_ptr<const IPlayerEquip> PlayerEquip;
  int64_t Id = 0;   // from the server; 0 in a preview
  int32_t Cid = 0;  // its row, which changes when enhancement reaches the next quality
  int32_t Level = 0;
  bool IsLock = false, IsWear = false;
  int64_t EnhanceLevelCost = 0;  // total spent so far
  int32_t WashStoneCost = 0;
  Cfg::EquipSuitType SuitType{};
  std::vector<EquipSecondaryAttrData> SecondAttrs;

  /// Throws if the tables lack the piece.
  const Cfg::Equip::EquipItemCfg& GetCfg() const;
  int32_t Step() const;
  int32_t StrengthLevel() const;
  int32_t StarLevel() const;
  int32_t GetWearSuitCount() const;

  int64_t GetMainAttrValue() const;
  /// The value after one more enhancement.
  int64_t GetNextMainAttrValue() const;
  /// A bonus to attack, whatever the main attribute is.
  int64_t GetMainAttrStrengthValue(int32_t strengthLevel) const;
  int64_t GetMainAttrStrengthValue() const { return GetMainAttrStrengthValue(StrengthLevel()); }
  /// A bonus to the main attribute.
  int64_t GetLevelStarAttr(int32_t awakeLevel) const;
  int64_t GetLevelStarAttr() const { return GetLevelStarAttr(StarLevel()); }
  int64_t GetSecondaryAttrValue(Cfg::Role::AttrType type) const;
  int64_t GetNextSecondaryAttrValue(Cfg::Role::AttrType type) const;
  Attrs GetSecondaryAttrValueByAll() const;
  Attrs GetJewelAttr() const;
  /// A score for comparing pieces. Bonuses of the part don't count.
  float CalcEquipPoint() const;

  const EquipSecondaryAttrData* GetSecondaryAttrByIndex(int32_t index) const;
  int32_t GetSecondaryAttrUnLockCount() const;
  /// Null if the piece has no skill.
  const Cfg::EquipSkillCfg* GetEquipSkillCfg() const;
  /// Whether the skill is active, which takes the best quality.
  bool IsLockEquipSkill() const;
  int32_t GetJewelCount() const;
  const EquipJewelData* GetJewelDataByIndex(int32_t index) const;

 private:
  const EquipPartData* Part() const;
  void UpdateSecondary(const google::protobuf::RepeatedPtrField<Protobuf::EquipSecondaryAttrInfoData>& attrs);
};

using EquipItem = std::shared_ptr<EquipItemData>;
/// The pieces of a suit, by part.
using EquipSuit = std::map<Cfg::EquipPartType, EquipItem>;

}  // namespace App::Runtime::Modules
