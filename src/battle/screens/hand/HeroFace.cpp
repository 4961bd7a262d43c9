/*
 * Draws a hero's card face and animates its stars. `HeroFace::Show` picks figure and skin, then
 * leaves the stars to `CardStars`, which reuses the child objects of its row. `FlyIn` and
 * `BlinkLast` work on the stars visible at that moment, so `Show` has to come first; it also ends
 * whatever they had started.
 */
#include "battle/screens/hand/HeroFace.h"

#include "config/units/Heroes.h"
#include "engine/core/Tween.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

std::string StarGain(int least, int most) {
  std::string stars = least < most ? fmt::format("{}–{}", least, most) : std::to_string(most);
  return Text("星级 +{0}", stars);
}

void CardStars::Show(int star) {
  // Done first, so that the blinking star gets its white back before the row is rearranged.
  BlinkLast(false);
  const auto& sprite = star > 6 ? Star7 : star > 5 ? Star6 : Star;
  constexpr int most = 5;
  // With a sprite for missing stars all five places are visible, otherwise only as many as there
  // are stars.
  auto places = ShowChildren(Object(), Missing ? most : std::min(star, most));
  for (int i = 0; i < std::ssize(places); ++i) {
    Engine::StopTweens(places[i]);
    places[i]->SetLocalScale({1, 1, 1});
    // The index stays below 5, so with six or seven stars every place gets the special sprite.
    places[i]->Get<Engine::Image>()->sprite = i < star ? sprite : Missing;
  }
}

// With three stars visible and one before, two fly, starting at 0 and 0.15 seconds. The result is
// 0.55, as it includes a gap after the last. If none flies, it is still 0.25.
float CardStars::FlyIn(int before) {
  constexpr float flight = 0.25f, gap = 0.15f;
  auto shown = ShownChildren(Object());
  float delay = 0;
  // The sixth and the seventh star replace all others.
  for (size_t i = before < 5 ? static_cast<size_t>(before) : 0; i < shown.size(); ++i, delay += gap) {
    // Keeps the star invisible until its delay is over; then it shrinks from six times its size to
    // normal.
    shown[i]->SetLocalScale({0, 0, 1});
    auto fly = [star = shown[i]](float t) { star->SetLocalScale({6 - 5 * t, 6 - 5 * t, 1}); };
    Engine::TweenProgress(shown[i], flight, fly)
        .SetEase(Engine::Ease::InQuad)
        .SetTime(Engine::TimeMode::Real)
        .SetDelay(delay);
  }
  return delay + flight;
}

void CardStars::BlinkLast(bool blink) {
  if (blinking_) blinking_->color = Engine::Color::White;
  auto shown = ShownChildren(Object());
  blinking_ = blink && !shown.empty() ? shown.back()->Get<Engine::Image>() : nullptr;
  time_ = 0;
}

void CardStars::OnUpdate() {
  if (!blinking_) return;
  constexpr float round = 0.5f;
  // Wraps around every half second: after 0.125 seconds the light is 0.75, and at the end it jumps
  // back to white. Unscaled time keeps it blinking during a pause.
  time_ = std::fmod(time_ + Engine::GetClock().unscaledDeltaTime, round);
  float light = 1 - time_ / round;
  blinking_->color = {light, light, light, 1};
}

void HeroFace::Show(const Cfg::HeroCfg& hero, int star, bool fitsAllSuits) {
  std::string skeleton = hero.SpineRes, skin = hero.Skin;
  auto heroes = GetModel<Modules::IHeroModel>();
  const auto* worn = heroes ? heroes->GetWornSkinCfg(hero.Id) : nullptr;
  // A worn skin without skin names is ignored, and the hero keeps his own look.
  if (worn && !worn->HeroSkinName.empty()) {
    auto suit = static_cast<size_t>(hero.Attr);
    skeleton = worn->SpineRes;
    // The suit chooses the variant of the skin; a skin with fewer variants falls back to its
    // first.
    skin = worn->HeroSkinName[suit < worn->HeroSkinName.size() ? suit : 0];
  }
  std::string figure = skeleton + "/" + skin;
  // The same figure isn't started again, so its idle animation goes on without a jump when only
  // the stars change.
  if (std::exchange(figure_, figure) != figure) PlayFigure(*skeletonView, skeleton, "idle", skin);
  ShowSprite(*imageJob, FindSprite(hero.CardIcon));
  ShowSprite(*imageAttr, FindSprite(hero.AttrIcon));
  fitAllAttr->SetActive(fitsAllSuits);
  stars->Show(star);
}

}  // namespace App::Runtime::View
