#pragma once
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// Switches the image on its object between two sprites.
class ChangeBG : public Engine::Component {
 public:
  Engine::SpriteRef ActiveBG, DeactiveBG;
  void SetBG(bool active) { Object().GetOrAdd<Engine::Image>().sprite = active ? ActiveBG : DeactiveBG; }
};
BOOST_DESCRIBE_STRUCT(ChangeBG, (), (ActiveBG, DeactiveBG))

}  // namespace App::Runtime::View
