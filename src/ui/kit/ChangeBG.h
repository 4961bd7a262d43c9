#pragma once
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// Lets its own image show one of two sprites.
class ChangeBG : public Engine::Component {
 public:
  Engine::SpriteRef ActiveBG, DeactiveBG;
  void SetBG(bool active) { Object().GetOrAdd<Engine::Image>().sprite = active ? ActiveBG : DeactiveBG; }
};
BOOST_DESCRIBE_STRUCT(ChangeBG, (), (ActiveBG, DeactiveBG))

}  // namespace App::Runtime::View
