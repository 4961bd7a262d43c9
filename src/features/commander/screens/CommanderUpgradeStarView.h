/*
 * Declares the popup for a gained star, with its parameter and its controller. The controller
 * extends ResultController, which brings the figure and the light.
 */
#pragma once
#include "features/commander/screens/CommanderSkillItem.h"
#include "features/commander/screens/CommanderUpgradeResultView.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

struct CommanderUpgradeStarViewParam {
  // The commander after the upgrade; the view reads the earlier star as Star - 1.
  Modules::CommanderDbModel Commander;
};
struct CommanderUpgradeStarViewController : ResultController {
  Engine::Ref<GeneralStarBar> starBarBefore, starBarAfter;
  Engine::Ref<Engine::Text> txtMainTitle, txtLevelBefore, txtLevelAfter, txtAttackAdditionBefore,
      txtAttackAdditionAfter, txtEffect;
};
// Naming ResultController as the base brings in its described members, so only the new ones are
// listed.
BOOST_DESCRIBE_STRUCT(CommanderUpgradeStarViewController, (ResultController),
                      (starBarBefore, starBarAfter, txtMainTitle, txtLevelBefore, txtLevelAfter,
                       txtAttackAdditionBefore, txtAttackAdditionAfter, txtEffect))
class CommanderUpgradeStarView : public RecordScreen<CommanderUpgradeStarViewController, CommanderUpgradeStarViewParam>,
                                 public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
