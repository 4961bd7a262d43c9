#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/commander/CommanderDbModel.h"

namespace App::Runtime::View {

/// A commander's skill: its icon, and its level or unlock condition.
class CommanderSkillItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> _btn;
  Engine::Ref<Engine::Image> _imgIconBg, _imgIcon;
  Engine::Ref<Engine::SceneObject> _goLock;
  Engine::Ref<Engine::Text> _txtLevel, _txtName;

  struct Look {
    bool ShowName = false;
    bool ForceUnlock = false;  // show it as unlocked
    bool ShowTips = true;      // a tap opens the skill's tips
    bool AutoChangeTextColor = true;
  };
  void Set(const Modules::SimpleCommanderSkillData& data, const Look& look);
};
BOOST_DESCRIBE_STRUCT(CommanderSkillItem, (), (_btn, _imgIconBg, _imgIcon, _goLock, _txtLevel, _txtName))

/// One item for each skill, as children of `root`.
void ShowSkills(Engine::SceneObject& root, const std::vector<Modules::SimpleCommanderSkillData>& skills);

}  // namespace App::Runtime::View
