/*
 * Declares the tips popup for a commander's skill, which reuses the skill item for its icon and
 * level.
 */
#pragma once
#include "features/commander/screens/CommanderSkillItem.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

// Callers name the fields, and C++ wants them in the order declared here: `OffsetY`, if given,
// goes before `SkillData`. CommanderSkillItem gives only the skill and so keeps the offset of 100.
struct CommanderSkillTipsViewParam {
  float OffsetY = 100;  // above the tap
  Modules::SimpleCommanderSkillData SkillData;
};

struct CommanderSkillTipsViewController : UIController {
  Engine::Ref<Engine::RectTransform> root;
  Engine::Ref<CommanderSkillItem> commanderSkillItem;
  Engine::Ref<Engine::Image> imgHeaderBg, imgSkillTypeBg;
  Engine::Ref<Engine::Text> txtName, txtLevel, txtSkillType, txtDesc, txtNextTips, txtNextDesc;
  Engine::Ref<Engine::SceneObject> NextTipsRoot, NextDescRoot;
};
BOOST_DESCRIBE_STRUCT(CommanderSkillTipsViewController, (UIController),
                      (root, commanderSkillItem, imgHeaderBg, imgSkillTypeBg, txtName, txtLevel, txtSkillType, txtDesc,
                       txtNextTips, txtNextDesc, NextTipsRoot, NextDescRoot))

/// The effect of a commander's skill now and at its next level.
class CommanderSkillTipsView : public RecordScreen<CommanderSkillTipsViewController, CommanderSkillTipsViewParam>,
                               public GameController {
 protected:
  void OnShow() override;

 private:
  // Reads the skill from the parameters, so it can only run once these are set.
  void ShowNextLevel();
};

}  // namespace App::Runtime::View
