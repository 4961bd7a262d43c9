#pragma once
#include "engine/draw/SceneDrawables.h"

namespace App::Runtime::View {

/// Plays particles among the widgets of a screen: they are drawn right over its canvas.
class ArtifactParticleCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> particleRoot;
  Engine::Ref<Engine::ParticleSystem> particle;

  void OnAwake() override;
};
BOOST_DESCRIBE_STRUCT(ArtifactParticleCtrl, (), (particleRoot, particle))

}  // namespace App::Runtime::View
