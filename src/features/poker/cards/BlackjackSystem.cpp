/*
 * Builds a deck with one card for each hero in the configuration: the job gives the rank, the
 * attribute the suit. Each call makes a new, full deck.
 */
#include "features/poker/cards/BlackjackSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "features/poker/cards/PlayingCard.h"

namespace App::Runtime::Modules {

CardDeck BlackjackSystem::InitializeDeck() const {
  std::vector<PlayingCard> cards;
  for (const Cfg::HeroCfg& hero : Rows().TbHero.DataList())
    cards.push_back({hero.Id, static_cast<int32_t>(hero.Job), hero.Attr});
  return CardDeck(std::move(cards));
}

}  // namespace App::Runtime::Modules
