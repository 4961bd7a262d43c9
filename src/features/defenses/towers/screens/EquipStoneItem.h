#pragma once
#include "features/defenses/towers/screens/GeneralStoneItem.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// A tower's slot for a skill stone: shows the stone and its effect, that it is empty, or what unlocks it.
class EquipStoneItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> lockObj;
  Engine::Ref<Engine::Image> stoneIcon, stoneQuality;
  Engine::Ref<Engine::Text> stoneLevel, stoneName, stoneDesc;  // the level has its own background

  /// If there is no stone in an open slot, `isEquip` leaves the content as it was.
  void Set(int64_t stoneId, bool isLock, bool isEquip);
  /// Without `desc`, shows the description from the catalogue. Returns false if the player doesn't have the stone.
  bool ShowStone(int64_t stoneId, std::string_view desc = {});
  void ShowEmpty(bool isLock, std::string_view name, std::string_view desc);
};
BOOST_DESCRIBE_STRUCT(EquipStoneItem, (), (lockObj, stoneIcon, stoneQuality, stoneLevel, stoneName, stoneDesc))

/// All six slots of a tower.
class GeneralEquipStoneTipItem : public Engine::Component, public GameController {
 public:
  static constexpr int32_t Slots = 6;

  /// The worn stones, from the top; an `Id` of 0 means an empty slot.
  void SetStoneTipItem(const std::vector<StoneItemData>& stones);
  /// Colours numbers and signs green and leaves markup as it is.
  static std::string ProcessTextWithGreenElements(std::string_view text);
};
BOOST_DESCRIBE_STRUCT(GeneralEquipStoneTipItem, (), ())

}  // namespace App::Runtime::View
