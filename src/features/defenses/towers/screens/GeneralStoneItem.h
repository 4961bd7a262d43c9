#pragma once
#include "ui/kit/GeneralItem.h"

namespace Cfg::Role {
enum class AttrType : int32_t;
}

namespace App::Runtime::View {

struct StoneSecondaryAttrData {
  Cfg::Role::AttrType type{};
  int32_t Index = 0;  // among the stone's secondary attributes
  bool IsLock = false;
};

/// A skill stone, as lists and tips of the towers show it.
struct StoneItemData {
  int64_t Id = 0;     // id of this stone
  int32_t CfgId = 0;  // id of its kind, in the tables and in the catalogue
  std::string Name;
  int32_t Level = 0;
  int64_t WearTowerId = 0;  // 0 for none
  int32_t SlotId = 0;       // in that tower
  bool IsWear = false;
  bool IsInStudying = false;  // whether the institute holds it
  bool IsLock = false;
  int64_t EnhanceLevelCost = 0;
  int32_t WashStoneCost = 0;
  std::vector<StoneSecondaryAttrData> SecondAttrs;
};

/// The members that every record of a stone has.
template <class Stone>
concept IStoneItemData = requires(const Stone& stone, Stone& own) {
  { stone.Id } -> std::convertible_to<int64_t>;
  { stone.CfgId } -> std::convertible_to<int32_t>;
  { stone.Level } -> std::convertible_to<int32_t>;
  { stone.IsLock } -> std::convertible_to<bool>;
  { stone.IsWear } -> std::convertible_to<bool>;
  { stone.EnhanceLevelCost } -> std::convertible_to<int64_t>;
  own.IsInStudying = true;
};
static_assert(IStoneItemData<StoneItemData>);

class GeneralStoneItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> background, icon;
  Engine::Ref<Engine::Text> name, level;
  Engine::Ref<Engine::SkeletonGraphic> sgQualityVFX;

  void SetData(const StoneItemData& data);
  /// Replaces the tips that a tap opens; stays set when the item shows another stone.
  void SetButtonListener(std::function<void()> action) { action_ = std::move(action); }
  static void ShowTips(const StoneItemData& stone);

 private:
  std::function<void()> action_;
};
BOOST_DESCRIBE_STRUCT(GeneralStoneItem, (), (background, icon, name, level, sgQualityVFX))

/// A slot for a stone, which may be empty.
class GeneralEquipStoneItem : public Engine::Component {
 public:
  Engine::Ref<GeneralStoneItem> generalStoneItem;

  void Set(const StoneItemData* data) {
    generalStoneItem->Object().SetActive(data != nullptr);
    if (data) generalStoneItem->SetData(*data);
  }
  /// Stays set when the slot shows another stone.
  void SetButtonListener(std::function<void()> action) { generalStoneItem->SetButtonListener(std::move(action)); }
};
BOOST_DESCRIBE_STRUCT(GeneralEquipStoneItem, (), (generalStoneItem))

}  // namespace App::Runtime::View
