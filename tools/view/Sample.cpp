/*
 * Fills the yard with copies, then at each fixed step pulls the crowd towards the last point
 * called and drives the walker between the edges.
 */
#include "Sample.h"

namespace View {

using Engine::Vector2;

void SampleYard::OnStart() {
  auto kinds = crowd->Children();
  for (int i = static_cast<int>(kinds.size()); i < count; ++i) kinds[i % kinds.size()]->Clone(crowd.Get());
  // Arranged like the seeds of a sunflower.
  float turn = 0, distance = 0;
  for (Engine::SceneObject* one : crowd->Children()) {
    one->SetLocalPosition(Vector2{distance, 0}.Rotated(turn));
    turn += 137.5f;
    // Each distance is 30 times the root of the index: 0, 30, 42.4, 52. That spreads the crowd
    // evenly.
    distance = std::sqrt(distance * distance + 900);
  }
}

void SampleYard::OnFixedUpdate() {
  if (!crowd || !walker) return;
  float scale = Object().WorldScale().x;  // bodies are measured in world units, this in canvas units
  Vector2 room = Object().Rect()->Size() / 2 - Vector2{36, 36};
  for (Engine::SceneObject* one : crowd->Children()) {
    Vector2 at = one->LocalPosition().XY();
    one->Get<Engine::Body>()->AddForce((called_ - at) * (3 * scale));
    one->SetLocalPosition(Vector2{std::clamp(at.x, -room.x, room.x), std::clamp(at.y, -room.y, room.y)});
  }

  auto& body = *walker->Object().Get<Engine::Body>();
  float at = walker->Object().LocalPosition().x;
  // Flips only near an edge, and by the side it is on, so it can't flip back and forth there.
  if (std::abs(at) > room.x - 80) walker->flipX = at > 0;
  body.SetVelocity({(walker->flipX ? -160 : 160) * scale, 0});
}

void SampleYard::Call(const Engine::PointerEvent& event) { called_ = ScreenToLocal(*Object().Rect(), event.position); }

}  // namespace View
