#pragma once
#include <map>
#include <memory>

#include "features/equipment/IPlayerEquip.h"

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
  Cfg::Role::AttrType type{};  // none in a preview: it is not rolled yet
  int32_t Index = 0;
  bool IsLock = false;  // a wash leaves it as it is
};

/// A piece of equipment. Its quality, enhancement and secondary attributes are its own; strengthening, stars and jewels
/// belong to the part that it is worn on, which it finds through its owner.
class EquipItemData {
 public:
  using Attrs = std::map<Cfg::Role::AttrType, int64_t>;

  explicit EquipItemData(std::shared_ptr<const IPlayerEquip> owner) : PlayerEquip(std::move(owner)) {}
  static std::shared_ptr<EquipItemData> CreateEquipItemData(std::shared_ptr<const IPlayerEquip> owner,
                                                            const Protobuf::EquipInfoData& data);
  /// A piece that nobody has, for previews.
  static std::shared_ptr<EquipItemData> CreateEquipItemData(int32_t cid, Cfg::EquipSuitType suit);
  void UpdateEquipItemData(const Protobuf::EquipEnhanceResponse& enhanced);
  void UpdateEquipWash(const Protobuf::EquipWashResponse& washed);

  std::shared_ptr<const IPlayerEquip> PlayerEquip;
  int64_t Id = 0;   // the server's; 0 in a preview
  int32_t Cid = 0;  // its row, until enhancement leads to the next quality's
  int32_t Level = 0;
  bool IsLock = false, IsWear = false;
  int64_t EnhanceLevelCost = 0;  // spent so far
  int32_t WashStoneCost = 0;
  Cfg::EquipSuitType SuitType{};
  std::vector<EquipSecondaryAttrData> SecondAttrs;

  /// Throws when the tables lack it.
  const Cfg::Equip::EquipItemCfg& GetCfg() const;
  int32_t Step() const;
  int32_t StrengthLevel() const;
  int32_t StarLevel() const;
  int32_t GetWearSuitCount() const;

  int64_t GetMainAttrValue() const;
  /// After one more enhancement.
  int64_t GetNextMainAttrValue() const;
  /// Always of the attack, whatever the main attribute.
  int64_t GetMainAttrStrengthValue(int32_t strengthLevel) const;
  int64_t GetMainAttrStrengthValue() const { return GetMainAttrStrengthValue(StrengthLevel()); }
  /// Of the main attribute.
  int64_t GetLevelStarAttr(int32_t awakeLevel) const;
  int64_t GetLevelStarAttr() const { return GetLevelStarAttr(StarLevel()); }
  int64_t GetSecondaryAttrValue(Cfg::Role::AttrType type) const;
  int64_t GetNextSecondaryAttrValue(Cfg::Role::AttrType type) const;
  Attrs GetSecondaryAttrValueByAll() const;
  Attrs GetJewelAttr() const;
  /// What it is compared by. What belongs to the part doesn't count.
  float CalcEquipPoint() const;

  const EquipSecondaryAttrData* GetSecondaryAttrByIndex(int32_t index) const;
  int32_t GetSecondaryAttrUnLockCount() const;
  /// None for a piece without a skill.
  const Cfg::EquipSkillCfg* GetEquipSkillCfg() const;
  /// Only the best quality brings its skill.
  bool IsLockEquipSkill() const;
  int32_t GetJewelCount() const;
  const EquipJewelData* GetJewelDataByIndex(int32_t index) const;

 private:
  const EquipPartData* Part() const;
  void UpdateSecondary(const google::protobuf::RepeatedPtrField<Protobuf::EquipSecondaryAttrInfoData>& attrs);
};

using EquipItem = std::shared_ptr<EquipItemData>;
/// What a suit wears.
using EquipSuit = std::map<Cfg::EquipPartType, EquipItem>;

}  // namespace App::Runtime::Modules
