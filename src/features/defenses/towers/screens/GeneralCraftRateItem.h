#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// What crafting a tower may bring, and how likely it is.
class CraftRateItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName, txtRate;

  void Set(std::string_view name, std::string_view rate, Engine::Color color);
};
BOOST_DESCRIBE_STRUCT(CraftRateItem, (), (txtName, txtRate))

/// All of that, in the order of the table.
class GeneralCraftRateItem : public Engine::Component, public GameController {
 public:
  void SetRateItem();
};
BOOST_DESCRIBE_STRUCT(GeneralCraftRateItem, (), ())

}  // namespace App::Runtime::View
