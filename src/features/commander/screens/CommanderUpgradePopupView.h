#pragma once
#include "features/commander/screens/CommanderSkillItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct CommanderUpgradePopupViewParam {
  Modules::CommanderDbModel Commander;
  Modules::SimpleCommanderSkillData SkillData;  // the one that the next level unlocks or upgrades
};

struct CommanderUpgradePopupViewController : UIController {
  Engine::Ref<Engine::Text> txtMainTitle, txtName;
  Engine::Ref<CommanderSkillItem> skillItemBefore, skillItemAfter;
  Engine::Ref<Engine::SceneObject> goSkillUpgrade, costItemRoot;
  Engine::Ref<GeneralButton> btnCancel, btnConfirm;
};
BOOST_DESCRIBE_STRUCT(CommanderUpgradePopupViewController, (UIController),
                      (txtMainTitle, txtName, skillItemBefore, skillItemAfter, goSkillUpgrade, costItemRoot, btnCancel,
                       btnConfirm))

/// Asks for confirmation of a level that unlocks or upgrades a skill.
class CommanderUpgradePopupView
    : public RecordScreen<CommanderUpgradePopupViewController, CommanderUpgradePopupViewParam>,
      public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Confirm();
};

}  // namespace App::Runtime::View
