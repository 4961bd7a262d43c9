/*
 * Declares the popup for a skin's star upgrade. The opener supplies both the old and the new
 * values, so the popup needn't look up the skin.
 */
#pragma once
#include "features/commander/screens/CommanderSkillItem.h"
#include "features/commander/screens/CommanderUpgradeResultView.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

struct CommanderSkinUpgradeStarViewParam {
  std::string SpineRes;
  int32_t OldStar = 0, NewStar = 0, MaxStar = 0;
  // A value of 150 is therefore 1.5%.
  int32_t OldValue = 0, NewValue = 0;  // attack bonus, in ten-thousandths
};
struct CommanderSkinUpgradeStarViewController : ResultController {
  Engine::Ref<GeneralStarBar> starBarBefore, starBarAfter;
  Engine::Ref<Engine::Text> txtLevelBefore, txtLevelAfter;
};
// Only the fields added here are listed; those of the result popups come in through the base.
BOOST_DESCRIBE_STRUCT(CommanderSkinUpgradeStarViewController, (ResultController),
                      (starBarBefore, starBarAfter, txtLevelBefore, txtLevelAfter))
class CommanderSkinUpgradeStarView
    : public RecordScreen<CommanderSkinUpgradeStarViewController, CommanderSkinUpgradeStarViewParam> {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
