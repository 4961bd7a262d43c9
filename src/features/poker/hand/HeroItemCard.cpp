#include "features/poker/hand/HeroItemCard.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "framework/services/audio/AudioManager.h"

namespace App::Runtime::View {

using Engine::TimeMode;

namespace {
constexpr float MoveSeconds = 0.5f, TurnSeconds = 0.3f;
}

void HeroItemCard::Set(int32_t place, const Modules::PlayingCard& card, std::function<void(int32_t)> onClick) {
  Place = place;
  Card = card;
  light->SetActive(false);
  ShowFace();
  Object().GetOrAdd<Engine::Button>().SetClick([this, act = std::move(onClick)] {
    if (rising_.IsRunning()) return Engine::Log::Info("动画未完成，无法点击");
    if (act) act(Place);
  });
}

void HeroItemCard::SetChosen(bool isChosen) {
  light->SetActive(isChosen);
  rising_ = Engine::StartTimer(MoveSeconds, {}, {.mode = TimeMode::Real, .owner = this});
}

void HeroItemCard::ShowFace() {
  back->SetActive(false);
  if (const auto* hero = Rows().TbHero.GetOrDefault(Card.Id)) face->Show(*hero, 0);
}

void HeroItemCard::LieFaceDown() { back->SetActive(true); }

void HeroItemCard::TurnOver(float delay) {
  turn_.Stop();
  Engine::Sequence turn(this);
  turn.AppendInterval(delay)
      .Append(Engine::TweenScale(*sides, {0, 1, 1}, TurnSeconds / 2).SetEase(Engine::Ease::InQuad))
      .AppendCallback([this] { ShowFace(); })
      .Append(Engine::TweenScale(*sides, {1, 1, 1}, TurnSeconds / 2))
      .SetTime(TimeMode::Real);
  turn_ = turn;
}

void HeroItemCard::ReplaceHeroItem(const Modules::PlayingCard& card) {
  Card = card;
  TurnOver();
}

void HeroItemCard::MoveTo(Engine::Vector2 place, float angle, float delay) {
  move_.Stop();
  Engine::Sequence move(this);
  move.AppendInterval(delay);
  if (IsFaceDown())
    move.AppendCallback([] { Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot("Deal").Forget(); });
  move.Append(Engine::TweenAnchoredPosition(*Object().Rect(), place, MoveSeconds).SetEase(Engine::Ease::OutBack))
      .Join(Engine::TweenRotation(Object(), angle, MoveSeconds))
      .SetTime(TimeMode::Real);
  move_ = move;
}

}  // namespace App::Runtime::View
