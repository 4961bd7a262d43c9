/*
 * Declares the popup that sets the wall's old and new figures side by side. The parameter carries
 * just the new level, and the old one is worked out as one less when the popup is shown. Hence the
 * Before and After pairs, with a single picture for the new state.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

struct DefensiveWallUpgradeViewParam {
  int32_t Level = 0;  // the one just built
};
struct DefensiveWallUpgradeViewController : UIController {
  Engine::Ref<Engine::Image> imgWall;
  Engine::Ref<Engine::Text> txtNameBefore, txtNameAfter, txtLevelBefore, txtLevelAfter, txtHpBefore, txtHpAfter,
      txtResistBefore, txtResistAfter;
  Engine::Ref<GeneralStarBar> starBarBefore, starBarAfter;
};
// A control added to the struct must be added here as well, or code that walks the described
// members will not see it.
BOOST_DESCRIBE_STRUCT(DefensiveWallUpgradeViewController, (UIController),
                      (imgWall, txtNameBefore, txtNameAfter, txtLevelBefore, txtLevelAfter, txtHpBefore, txtHpAfter,
                       txtResistBefore, txtResistAfter, starBarBefore, starBarAfter))

/// Shows what a new level of the wall has changed.
class DefensiveWallUpgradeView : public RecordScreen<DefensiveWallUpgradeViewController, DefensiveWallUpgradeViewParam>,
                                 public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
