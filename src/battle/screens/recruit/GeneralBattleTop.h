#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

/// The title of a screen with a choice, with the progress of the battle.
class GeneralBattleTop : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtTitle;
  void ShowTitle(std::string_view title) { txtTitle->text = Text(title); }
};
BOOST_DESCRIBE_STRUCT(GeneralBattleTop, (), (txtTitle))

}  // namespace App::Runtime::View
