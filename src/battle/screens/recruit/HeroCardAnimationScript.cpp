/*
 * Moves the dealt cards with staggered tweens and reports once when the last has landed; TurnUp
 * then opens the cards of the offer with the same stagger.
 */
#include "battle/screens/recruit/HeroCardAnimationScript.h"

namespace App::Runtime::View {

void HeroCardAnimationScript::PlayAnimation(std::function<void()> onAnimationFinished) {
  Stop();
  Object().SetActive(true);
  auto cards = Object().Children();
  for (size_t i = 0; i < cards.size(); ++i) {
    auto& card = *cards[i];
    // Stored, as the last deal may have been stopped midway.
    if (sides_.size() <= i) sides_.push_back(card.Rect()->AnchoredPosition().x);
    // At t = 0 a card is centred, 900 up and tilted by 60 degrees; at t = 1 it lies upright at its
    // own side.
    float side = sides_[i];
    auto move = [&card = *card.Rect(), side](float t) {
      card.SetAnchoredPosition({side * t, 900 * (1 - t)});
      card.Object().SetLocalEulerAngles({0, 0, 60 * (1 - t)});
    };
    move(0);
    Engine::TweenProgress(this, FlightTime, move)
        .SetTime(Engine::TimeMode::Real)
        .SetDelay(Gap * static_cast<float>(i))
        .OnDone([&card = *card.Rect(), side] { card.SetAnchoredPosition({side, 0}); });
  }
  // Three cards take 0.22 + 2 * 0.08 = 0.38 s, and the callback follows at 0.41 s. The max keeps
  // the unsigned subtraction from wrapping when there are no cards.
  float all = FlightTime + Gap * static_cast<float>(std::max<size_t>(cards.size(), 1) - 1);
  Engine::TweenProgress(this, all + 0.03f, [](float) {})
      .SetTime(Engine::TimeMode::Real)
      .OnDone([this, finish = std::move(onAnimationFinished)] {
        Object().SetActive(false);
        if (finish) finish();
      });
}

void HeroCardAnimationScript::TurnUp(Engine::SceneObject& card, int place) {
  Engine::StopTweens(&card);
  auto open = [&card](float t) { card.SetLocalScale({t, 1.08f - 0.08f * t, 1}); };
  // Applied at once, so that a card waiting for its turn is already edge-on.
  open(0.02f);
  Engine::TweenProgress(&card, TurnTime, open)
      .SetTime(Engine::TimeMode::Real)
      .SetDelay(Gap * static_cast<float>(place));
}

}  // namespace App::Runtime::View
