/*
 * Shows one card and animates its face and position. Moves go through MoveTo, which keeps a single
 * tween in move_ and its target in place_, and taps are ignored while that tween plays. A change
 * of card sets Card at once, while the face follows halfway through the turn.
 */
#include "features/poker/hand/HeroItemCard.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"

namespace App::Runtime::View {

using Engine::TimeMode;

void HeroItemCard::Set(int32_t place, const Modules::PlayingCard& card, std::function<void(int32_t)> onClick) {
  Place = place;
  Card = card;
  light->SetActive(false);
  ShowFace();
  Object().GetOrAdd<Engine::Button>().SetClick([this, act = std::move(onClick)] {
    if (move_.IsPlaying()) return Engine::Log::Info("动画未完成，无法点击");
    if (act) act(Place);
  });
}

void HeroItemCard::SetChosen(bool isChosen) {
  light->SetActive(isChosen);
  // Takes x from the target, not from the current position, so a card still sliding ends in its
  // own slot. MoveTo has to have set that target before.
  MoveTo({place_.x, isChosen ? 200.f : 0});
}

void HeroItemCard::ShowFace() {
  if (const auto* hero = Rows().TbHero.GetOrDefault(Card.Id)) face->Show(*hero, 0);
}

void HeroItemCard::ReplaceHeroItem(const Modules::PlayingCard& card) {
  Card = card;
  constexpr float half = 0.15f;
  Engine::Sequence turn(this);
  // The face shrinks to zero width, is swapped while it can't be seen, and widens again, 0.3
  // seconds in all.
  turn.Append(Engine::TweenScale(face->Object(), {0, 1, 1}, half).SetEase(Engine::Ease::InQuad))
      .AppendCallback([this] { ShowFace(); })
      .Append(Engine::TweenScale(face->Object(), {1, 1, 1}, half))
      .SetTime(TimeMode::Real);
}

void HeroItemCard::MoveTo(Engine::Vector2 place, float delay) {
  move_.Stop();
  place_ = place;
  move_ = Engine::TweenAnchoredPosition(*Object().Rect(), place, MoveSeconds)
              .SetEase(Engine::Ease::OutBack)
              .SetDelay(delay)
              .SetTime(TimeMode::Real);
}

}  // namespace App::Runtime::View
