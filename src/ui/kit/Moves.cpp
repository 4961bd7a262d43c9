/*
 * Scale animations shared by screens. Each stops the object's running tweens and sets a starting
 * scale first, so repeated calls don't fight over the scale or start from a half-finished one.
 */
#include "ui/kit/Moves.h"

#include "engine/core/Tween.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

void GrowIn(Engine::SceneObject& object, float seconds, float from, float delay) {
  Engine::StopTweens(&object);
  // Set before the delay, so the object waits at this scale rather than at full size.
  object.SetLocalScale({from, from, 1});
  Engine::TweenScale(object, {1, 1, 1}, seconds)
      .SetEase(Engine::Ease::OutBack)
      .SetDelay(delay)
      .SetTime(Engine::TimeMode::Real);
}

void Swell(Engine::SceneObject& figure) {
  Engine::StopTweens(&figure);
  figure.SetLocalScale({1, 1, 1});
  Engine::Sequence(&figure)
      .Append(Engine::TweenScale(figure, {1.08f, 1.08f, 1}, 0.15f))
      .Append(Engine::TweenScale(figure, {1, 1, 1}, 0.25f))
      .SetTime(Engine::TimeMode::Real);
}

void SlamStar(const Engine::SceneObject& stars, int32_t number) {
  auto all = ShownChildren(stars);
  for (Engine::SceneObject* star : all) {  // also those of an earlier showing
    Engine::StopTweens(star);
    star->SetLocalScale({1, 1, 1});
  }
  // A number outside the row, such as 0, drops no star, but the loop above has still put them all
  // at rest.
  if (number < 1 || number > std::ssize(all)) return;
  Engine::SceneObject& star = *all[number - 1];
  // The star stays at double size for the 0.3 seconds of delay, then shrinks within 0.25.
  star.SetLocalScale({2, 2, 1});
  Engine::TweenScale(star, {1, 1, 1}, 0.25f)
      .SetEase(Engine::Ease::InQuad)
      .SetDelay(0.3f)
      .SetTime(Engine::TimeMode::Real);
}

}  // namespace App::Runtime::View
