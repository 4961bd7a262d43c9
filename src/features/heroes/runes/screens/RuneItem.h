#pragma once
#include "config/units/Runes.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// A rune on the stone of its quality, with its symbol and level.
class RuneItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> imgHighlight, imgStone, imgIcon;
  Engine::Ref<Engine::Text> txtName;

  /// Level 0 is an empty slot.
  void Set(const Cfg::RuneCfg* cfg, int32_t level, std::function<void()> onClick);
};
BOOST_DESCRIBE_STRUCT(RuneItem, (), (btn, imgHighlight, imgStone, imgIcon, txtName))

/// An attribute with its value, and an arrow if that is better or worse than another rune's.
class RuneAttrItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName, txtValue;
  Engine::Ref<Engine::SceneObject> goArrowUp, goArrowDown;

  void Set(std::string_view name, std::string_view value);
  void Set(std::string_view name, std::string_view value, bool showArrow, bool isUp, Engine::Color color);
};
BOOST_DESCRIBE_STRUCT(RuneAttrItem, (), (txtName, txtValue, goArrowUp, goArrowDown))

/// Formats a value: "+120", or "+2.5%" for 250 ten-thousandths.
std::string RuneAttrText(bool isMain, int64_t value);

}  // namespace App::Runtime::View
