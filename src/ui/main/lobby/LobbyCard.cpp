/*
 * Fills a hero's card from his row: the idle figure, a picture chosen by his id, and his
 * attribute's icon.
 */
#include "ui/main/lobby/LobbyCard.h"

#include "ui/kit/Figures.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void LobbyCard::Set(const Cfg::HeroCfg& hero) {
  PlayFigure(*sgHero, hero.SpineRes, "idle", hero.Skin);
  ShowSprite(*imgRank, FindSprite({"Cards", std::to_string(hero.Id)}));
  ShowSprite(*imgSuit, FindSprite(hero.AttrIcon));
}

}  // namespace App::Runtime::View
