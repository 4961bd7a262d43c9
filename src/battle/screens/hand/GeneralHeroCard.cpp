/*
 * Draws one place of the hand and plays its short animations. `Show` resets everything the other
 * methods may have left behind, so effects have to be started after it. Landing and shaking both
 * move `cardParent`, and run in real time so that the battle's speed doesn't affect them.
 */
#include "battle/screens/hand/GeneralHeroCard.h"

#include "engine/core/Tween.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

void GeneralHeroCard::Show(const HeroPrepare& heroPrepare, std::function<void(int)> btnClickAction) {
  ShowPart(Part::None);
  ShowGap(nullptr);
  ShowOutlook("");
  cardParent->Object().SetActive(heroPrepare.Cfg);
  // Stopped before the reset, since a running landing or shake would overwrite scale and position
  // again in the next frame.
  Engine::StopTweens(&cardParent->Object());
  cardParent->Object().SetLocalScale({1, 1, 1});
  cardParent->Object().Rect()->SetAnchoredPosition({});
  // An empty place also drops the action of the card that stood here before.
  if (!heroPrepare.Cfg) return btnClick->SetClick({});
  face->Show(*heroPrepare.Cfg, heroPrepare.Star, heroPrepare.IsFitAllAttr);
  // There are plates for 5 to 7 stars: a maximum of 3 uses `Plate5`.
  ShowSprite(*imageBottom, FindSprite({"Battle", fmt::format("Plate{}", std::clamp(heroPrepare.MaxStar, 5, 7))}));
  btnClick->SetClick([index = heroPrepare.Index, action = std::move(btnClickAction)] {
    if (action) action(index);
  });
}

void GeneralHeroCard::ShowStarNextEffect(int nextStar) {
  face->stars->Show(nextStar);
  face->stars->BlinkLast(true);
}

float GeneralHeroCard::Land() {
  constexpr float seconds = 0.22f;
  Object().SetAsLastSibling();  // over its neighbours
  cardParent->Object().SetLocalScale({1.7f, 1.7f, 1});
  Engine::TweenScale(cardParent->Object(), {1, 1, 1}, seconds)
      .SetEase(Engine::Ease::InQuad)
      .SetTime(Engine::TimeMode::Real);
  return seconds;
}

float GeneralHeroCard::Refuse() {
  constexpr float seconds = 0.5f;
  ShowPart(Part::Left);
  auto* rect = cardParent->Object().Rect();
  // The sine makes three full swings while its width shrinks from 14 to 0, so the card ends
  // exactly where it began.
  Engine::TweenProgress(&cardParent->Object(), seconds, [=](float t) {
    rect->SetAnchoredPosition({14 * (1 - t) * std::sin(t * 6 * Engine::Pi), 0});
  }).SetTime(Engine::TimeMode::Real);
  return seconds;
}

void GeneralHeroCard::ShowPart(Part part) {
  joined->SetActive(part == Part::Joined);
  cardParent->alpha = part == Part::Left ? 0.5f : 1;
}

void GeneralHeroCard::ShowGap(const Cfg::HeroCfg* hero) {
  ShowSprite(*imgGap, hero ? FindSprite(hero->CardIcon) : nullptr);
}

}  // namespace App::Runtime::View
