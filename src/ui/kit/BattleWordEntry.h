#pragma once
#include "config/Shared.h"
#include "engine/ui/Widgets.h"

namespace Cfg {
struct DungeonWordEntryCfg;
}

namespace App::Runtime::View {

/// A twist in a mode's battles: its icon, name and effect.
class BattleWordEntryItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDesc;

  void Show(const Cfg::SpriteAtlasData& icon, std::string_view name, std::string_view desc);
};
BOOST_DESCRIBE_STRUCT(BattleWordEntryItem, (), (imgIcon, txtName, txtDesc))

/// All twists of a mode.
class BattleWordEntryCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> objContainer;  // its first child is the template

  void Show(std::vector<const Cfg::DungeonWordEntryCfg*> entries);
};
BOOST_DESCRIBE_STRUCT(BattleWordEntryCtrl, (), (objContainer))

}  // namespace App::Runtime::View
