#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "features/defenses/towers/screens/GeneralStoneItem.h"
#include "features/defenses/towers/screens/GeneralTowerItem.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/defenses/towers/IDefenseTowerModel.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// A large picture of a tower, with its values. `_txtAttr` shows the attack that all towers add together.
class TowerInfo : public Engine::Component, public GameController {
 public:
  static constexpr int MostStars = 5;

  Engine::Ref<Engine::Text> _txtName, _txtLevel, _txtAttr, _txtInheritAttr;
  Engine::Ref<Engine::Image> _imgQuality;
  Engine::Ref<Engine::SceneObject> nameRow, levelRow, attrRow;
  Engine::Ref<GeneralStarBar> _starBar;
  Engine::Ref<Engine::SkeletonGraphic> _sgIcon, _sgUpgradeLevel;

  /// Shows one of the player's towers; 0 leaves the place empty.
  void Set(int64_t towerId);
  /// Shows a kind of tower, whether the player has it or not.
  void SetBasicBhavior(int32_t cfgId);
  void PlayUpgradeLevel();

 private:
  std::string _lastSpineRes;
};
BOOST_DESCRIBE_STRUCT(TowerInfo, (),
                      (_txtName, _txtLevel, _txtAttr, _txtInheritAttr, _imgQuality, nameRow, levelRow, attrRow,
                       _starBar, _sgIcon, _sgUpgradeLevel))

/// The data of a tower or a stone for lists and tips.
GeneralTowerItemData ItemOf(const Modules::DefensiveTower& tower, bool isWear = false);
StoneItemData ItemOf(const Modules::DefensiveTowerStone& stone, bool isInStudying = false);
/// Formats a share: 0.125 gives "12.5%".
std::string PercentText(float share);

}  // namespace App::Runtime::View
