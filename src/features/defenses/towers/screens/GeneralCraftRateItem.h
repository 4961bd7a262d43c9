#pragma once
#include "engine/ui/Graphics.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// An item that can be won in the workshop, and its probability.
class CraftRateItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName, txtRate;

  void Set(std::string_view name, std::string_view rate, Engine::Color color);
};
BOOST_DESCRIBE_STRUCT(CraftRateItem, (), (txtName, txtRate))

/// All of these items, in the order of the table.
class GeneralCraftRateItem : public Engine::Component, public GameController {
 public:
  void SetRateItem();
};
BOOST_DESCRIBE_STRUCT(GeneralCraftRateItem, (), ())

}  // namespace App::Runtime::View
