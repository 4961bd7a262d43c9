/*
 * Draws a row of lit and unlit stars. The public setters differ only in where the two icons come
 * from: the defaults, given icons, qualities or the list for full rows. They all end in `Draw`,
 * which sets the number of stars and gives each its icon.
 */
#include "ui/kit/GeneralStarBar.h"

#include "config/Enumerations.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IQualityModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {
namespace {

const Cfg::SpriteAtlasData& IconOf(Cfg::QualityType quality) {
  return GameArchitecture::Interface().GetModel<Modules::IQualityModel>()->GetCfg(quality).StarIcon;
}

}  // namespace

void GeneralStarBar::Set(int starLevel, int total) { Draw(starIcon, defaultStarIcon, starLevel, total); }

void GeneralStarBar::Set(const Icon& star, int starLevel, int total) { Set(star, std::nullopt, starLevel, total); }

void GeneralStarBar::Set(const Icon& star, const std::optional<Icon>& background, int starLevel, int total) {
  // Without a background, unlit stars fall back to `defaultStarIcon`.
  Draw(FindSprite(star), background ? FindSprite(*background) : defaultStarIcon, starLevel, total);
}

void GeneralStarBar::Set(Cfg::QualityType quality, std::optional<Cfg::QualityType> background, int starLevel,
                         int total) {
  Set(IconOf(quality), background ? std::optional(IconOf(*background)) : std::nullopt, starLevel, total);
}

void GeneralStarBar::SetWithPreQuality(Cfg::QualityType quality, int starLevel, int total) {
  std::optional<Cfg::QualityType> below;
  // `N` has no quality below it, so `below` stays empty there and the default icon is used.
  if (quality > Cfg::QualityType::N) below = static_cast<Cfg::QualityType>(static_cast<int>(quality) - 1);
  Set(quality, below, starLevel, total);
}

void GeneralStarBar::SetWithDefaultStarIcon(const Icon& star, int starLevel, int total) {
  // With 7 of 5, `rows` is 1 and two stars are lit over icon 1 of the list. With 10 of 5, `rows`
  // is 2 and no star is lit, so the whole row shows icon 2. A total of 0 would divide by zero, so
  // it counts as no full row.
  int rows = total > 0 ? starLevel / total : 0;
  Draw(FindSprite(star), FromList(rows), total > 0 ? starLevel % total : starLevel, total);
}

Engine::SpriteRef GeneralStarBar::GetSprite(int starCount) const {
  // 6 gives index 1, 7 gives index 2, and every other count gives index 0.
  return FromList(starCount == 7 ? 2 : starCount == 6 ? 1 : 0);
}

Engine::SpriteRef GeneralStarBar::FromList(int index) const {
  // The check for an empty list must come before the clamp, whose upper bound would otherwise be
  // -1, below its lower one.
  if (SpriteStarList.empty() || !Engine::SpriteSource()) return defaultStarIcon;
  // Indexes past the end use the last icon: with three icons, index 5 becomes 2.
  return Engine::SpriteSource()(SpriteStarList[std::clamp<int>(index, 0, std::ssize(SpriteStarList) - 1)]);
}

void GeneralStarBar::Draw(const Engine::SpriteRef& star, const Engine::SpriteRef& background, int starLevel,
                          int total) {
  // A total of 0 repaints only the stars already shown. A level above the total simply lights them
  // all.
  auto slots = total > 0 ? ShowChildren(Object(), total) : ShownChildren(Object());
  for (size_t i = 0; i < slots.size(); ++i)
    ShowSprite(*slots[i]->Get<Engine::Image>(), static_cast<int>(i) < starLevel ? star : background);
}

}  // namespace App::Runtime::View
