#include "battle/screens/hand/HeroFace.h"

#include "config/units/Heroes.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void CardStars::Show(int star) {
  BlinkLast(false);
  const auto& sprite = star > 6 ? Star7 : star > 5 ? Star6 : Star;
  for (auto* place : ShowChildren(Object(), std::min(star, 5))) place->Get<Engine::Image>()->sprite = sprite;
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
  time_ = std::fmod(time_ + Engine::GetClock().unscaledDeltaTime, round);
  float light = 1 - time_ / round;
  blinking_->color = {light, light, light, 1};
}

void HeroFace::Show(const Cfg::HeroCfg& hero, int star, bool fitsAllSuits) {
  std::string skeleton = hero.SpineRes, skin = hero.Skin;
  auto heroes = GetModel<Modules::IHeroModel>();
  const auto* worn = heroes ? heroes->GetWornSkinCfg(hero.Id) : nullptr;
  if (worn && !worn->HeroSkinName.empty()) {
    auto suit = static_cast<size_t>(hero.Attr);
    skeleton = worn->SpineRes;
    skin = worn->HeroSkinName[suit < worn->HeroSkinName.size() ? suit : 0];
  }
  if (std::exchange(figure_, skeleton + "/" + skin) != figure_) PlayFigure(*skeletonView, skeleton, "idle", skin);
  ShowSprite(*imageJob, FindSprite(hero.CardIcon));
  ShowSprite(*imageAttr, FindSprite(hero.AttrIcon));
  fitAllAttr->SetActive(fitsAllSuits);
  stars->Show(star);
}

}  // namespace App::Runtime::View
