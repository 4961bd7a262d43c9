/*
 * Copies the canvas's sorting and layer to the particle systems before playing, one order higher
 * so that they cover it.
 */
#include "ui/kit/ArtifactParticleCtrl.h"

#include "engine/ui/Canvas.h"

namespace App::Runtime::View {

void ArtifactParticleCtrl::OnAwake() {
  if (!particleRoot || !particle) return;
  const auto* canvas = Object().GetInParents<Engine::Canvas>();
  for (auto* part : particleRoot->GetAllBelow<Engine::ParticleSystem>(true)) {
    // Without a canvas the particles keep their own sorting and still play.
    if (!canvas) break;
    part->sortingLayer = canvas->sortingLayer;
    part->sortingOrder = canvas->sortingOrder + 1;
    part->Object().layer = canvas->Object().layer;
  }
  particle->Play();
}

}  // namespace App::Runtime::View
