#pragma once
#include "features/defenses/towers/screens/GeneralStoneItem.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// A tower's place for a skill stone: the stone and what it does, or that there is none, or what opens the place.
class EquipStoneItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> lockObj;
  Engine::Ref<Engine::Image> stoneIcon, stoneQuality;
  Engine::Ref<Engine::Text> stoneLevel, stoneName, stoneDesc;  // the level stands on a plate of its own

  /// Without a stone, `isEquip` leaves it as it was.
  void Set(int64_t stoneId, bool isLock, bool isEquip);
  /// Without a text it says what the catalogue tells. False for a stone that the player doesn't have.
  bool ShowStone(int64_t stoneId, std::string_view desc = {});
  void ShowEmpty(bool isLock, std::string_view name, std::string_view desc);
};
BOOST_DESCRIBE_STRUCT(EquipStoneItem, (), (lockObj, stoneIcon, stoneQuality, stoneLevel, stoneName, stoneDesc))

/// All six places of a tower.
class GeneralEquipStoneTipItem : public Engine::Component, public GameController {
 public:
  static constexpr int32_t Slots = 6;

  /// By place; an `Id` of 0 is an empty one.
  void SetStoneTipItem(const std::vector<StoneItemData>& stones);
  /// Numbers and signs in green. Markup stays as it is.
  static std::string ProcessTextWithGreenElements(std::string_view text);
};
BOOST_DESCRIBE_STRUCT(GeneralEquipStoneTipItem, (), ())

}  // namespace App::Runtime::View
