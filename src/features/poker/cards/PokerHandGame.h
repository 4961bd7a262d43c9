#pragma once
#include <algorithm>
#include <array>

#include "engine/base/Lists.h"
#include "features/poker/cards/PlayingCard.h"

namespace App::Runtime::Modules {

/// Eight cards, of which up to five are played as a poker hand, several times. Cards are known by their places, 0 to 7,
/// since jokers can make a card that the hand already holds. Moves that the rules forbid change nothing and answer
/// false.
class PokerHandGame {
 public:
  static constexpr int32_t CardNumEveryRound = 8, MostChosen = 5;

  /// `rates` is what hands multiply their points by, from a straight flush down to a high card; `heroMultiple` comes
  /// on top. `pushes` and `changes`: how often cards are played and exchanged.
  PokerHandGame(CardDeck deck, std::vector<int32_t> rates, double heroMultiple, int32_t pushes, int32_t changes);

  /// By place. A place is empty (`Id` 0) when the deck has run out.
  const std::array<PlayingCard, CardNumEveryRound>& Hand() const { return hand_; }
  /// Places, in the order in which they were chosen.
  const std::vector<int32_t>& Chosen() const { return chosen_; }
  bool IsChosen(int32_t place) const { return Engine::Contains(chosen_, place); }

  /// Chooses a card, or puts it back. A sixth one is refused.
  bool Choose(int32_t place);

  // What the chosen cards would score.
  CardsType Type() const { return GetCardsType(ChosenCards()); }
  int32_t Points() const { return CalculateHandPoints(ChosenCards()); }
  double Multiple() const;  // 0 when none is chosen
  /// Whole, as it is shown and added up.
  int64_t Score() const { return static_cast<int64_t>(Points() * Multiple()); }

  /// Scores the chosen cards and draws new ones in their places.
  bool PushCard();
  /// Only draws new ones.
  bool ChangeCard();
  /// Chosen cards are put back. From then on one joker may change one card; who doesn't use it has lost it.
  bool SummonJoker();
  bool UseJoker(int32_t place, int32_t jokerId);

  int32_t PushCardTimes() const { return pushes_; }  // that are left
  int32_t ChangeCardTimes() const { return changes_; }
  int32_t JokerCardTimes() const { return jokers_; }
  int64_t TotalScore() const { return totalScore_; }
  bool IsOver() const { return pushes_ == 0; }

 private:
  std::vector<PlayingCard> ChosenCards() const;
  void Replace(const std::vector<int32_t>& places);

  CardDeck deck_;
  std::vector<int32_t> rates_;
  double heroMultiple_ = 1;
  int64_t totalScore_ = 0;
  std::array<PlayingCard, CardNumEveryRound> hand_;
  std::vector<int32_t> chosen_;
  int32_t pushes_, changes_, jokers_ = 3;
  bool isJokerWaiting_ = false;
};

}  // namespace App::Runtime::Modules
