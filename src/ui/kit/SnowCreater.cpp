/*
 * Places clones of a template at random over the area of the root canvas, once at the start. A
 * separate component moves a flake down each frame and lifts it back up once it has left the
 * screen.
 */
#include "ui/kit/SnowCreater.h"

#include "engine/base/Random.h"
#include "engine/ui/Canvas.h"

namespace App::Runtime::View {
namespace {

Engine::Vector2 ScreenSize(const Engine::Component& part) {
  const auto* canvas = part.Object().GetInParents<Engine::Canvas>();
  return canvas ? canvas->Root().Object().Rect()->Size() : Engine::Vector2();
}

}  // namespace

void SnowCreater::OnStart() {
  Engine::Vector2 screen = ScreenSize(*this);
  auto& random = Engine::Random::Shared();
  for (int32_t i = 0; i < starNum; ++i) {
    Engine::SceneObject& flake = starPrefab->Object().Clone(&Object());
    flake.Rect()->SetAnchoredPosition({random.Range(-0.5f, 0.5f) * screen.x, random.Range(-0.5f, 0.5f) * screen.y});
    float scale = random.Range(0.5f, 1.5f);
    flake.SetLocalScale({scale, scale, scale});
    // Makes the copy visible even if the template is kept inactive.
    flake.SetActive(true);
  }
}

void SnowMove::OnUpdate() {
  Engine::RectTransform& flake = *Object().Rect();
  // On a screen 1000 high, a flake 20 high jumps from below -520 to 520. The extra height keeps
  // the jump out of sight for a flake anchored at the centre.
  float top = ScreenSize(*this).y / 2 + flake.Size().y, y = flake.AnchoredPosition().y - speed;
  flake.SetAnchoredPosition({flake.AnchoredPosition().x, y < -top ? top : y});
}

}  // namespace App::Runtime::View
