#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "features/defenses/towers/IDefenseTowerModel.h"
#include "features/defenses/towers/screens/GeneralStoneItem.h"
#include "features/defenses/towers/screens/GeneralTowerItem.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// A tower as large as life, with what it is worth. The same one shows others in turn.
class TowerInfo : public Engine::Component, public GameController {
 public:
  static constexpr int MostStars = 5;

  Engine::Ref<Engine::Text> _txtName, _txtLevel, _txtAttr, _txtInheritAttr;
  Engine::Ref<Engine::Image> _imgQuality;
  Engine::Ref<Engine::SceneObject> nameRow, levelRow, attrRow;
  Engine::Ref<GeneralStarBar> _starBar;
  Engine::Ref<Engine::SkeletonGraphic> _sgIcon, _sgUpgradeLevel;

  /// One of the player's; 0 leaves its place empty.
  void Set(int64_t towerId);
  /// A kind of tower, whether he has it or not.
  void SetBasicBhavior(int32_t cfgId);
  void PlayUpgradeLevel();

 private:
  std::string _lastSpineRes;
};
BOOST_DESCRIBE_STRUCT(TowerInfo, (),
                      (_txtName, _txtLevel, _txtAttr, _txtInheritAttr, _imgQuality, nameRow, levelRow, attrRow,
                       _starBar, _sgIcon, _sgUpgradeLevel))

/// What cells and tips are given of a tower or a stone.
GeneralTowerItemData ItemOf(const Modules::DefensiveTower& tower, bool isWear = false);
StoneItemData ItemOf(const Modules::DefensiveTowerStone& stone, bool isInStudying = false);
/// A tower's attack at a level, with what is too little for a whole point.
std::string AttackText(int32_t level, int32_t star, Cfg::QualityType quality);
/// "12.5%" for 0.125.
std::string PercentText(float share);

}  // namespace App::Runtime::View
