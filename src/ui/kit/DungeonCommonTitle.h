#pragma once
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// The header of a mode's screen: its name, and a button that shows its rules.
class DungeonCommonTitle : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<Engine::Button> btnClick;

  /// Both texts are translated. Without rules, there is no button.
  void Set(std::string_view title, std::string rule);
};
BOOST_DESCRIBE_STRUCT(DungeonCommonTitle, (), (txtName, btnClick))

}  // namespace App::Runtime::View
