#pragma once
#include <algorithm>
#include <array>

#include "engine/base/Lists.h"
#include "features/poker/cards/PlayingCard.h"

namespace App::Runtime::Modules {

/// Eight cards, of which up to five are played as a poker hand, several times. Cards are identified by their places, 0
/// to 7, because jokers can create duplicates. Moves against the rules change nothing and return false.
class PokerHandGame {
 public:
  static constexpr int32_t CardNumEveryRound = 8, MostChosen = 5;

  /// `rates` are the multipliers for points, from a straight flush down to a high card; `heroMultiple` is applied on
  /// top. `pushes` and `changes` are how often cards can be played and exchanged.
  PokerHandGame(CardDeck deck, std::vector<int32_t> rates, double heroMultiple, int32_t pushes, int32_t changes);

  /// The cards by place. A place is empty (`Id` 0) if the deck has run out.
  const std::array<PlayingCard, CardNumEveryRound>& Hand() const { return hand_; }
  /// The places of the selected cards, in the order of selection.
  const std::vector<int32_t>& Chosen() const { return chosen_; }
  bool IsChosen(int32_t place) const { return Engine::Contains(chosen_, place); }

  /// Selects or deselects a card. Returns false for a sixth one.
  bool Choose(int32_t place);

  // The value of the selected cards.
  CardsType Type() const { return GetCardsType(ChosenCards()); }
  int32_t Points() const { return CalculateHandPoints(ChosenCards()); }
  double Multiple() const;  // 0 when none is chosen
  double Score() const { return Points() * Multiple(); }

  /// Scores the selected cards and replaces them with new ones.
  bool PushCard();
  /// Replaces the selected cards without scoring them.
  bool ChangeCard();
  /// Deselects all cards and lets one joker change one card. If he isn't used, he is lost.
  bool SummonJoker();
  bool IsJokerWaiting() const { return isJokerWaiting_; }
  /// Returns false if he wouldn't change this card, and waits for another one.
  bool UseJoker(int32_t place, int32_t jokerId);

  int32_t PushCardTimes() const { return pushes_; }  // how many are left
  int32_t ChangeCardTimes() const { return changes_; }
  int32_t JokerCardTimes() const { return jokers_; }
  double TotalScore() const { return totalScore_; }
  bool IsOver() const { return pushes_ == 0; }

 private:
  std::vector<PlayingCard> ChosenCards() const;
  void Replace(const std::vector<int32_t>& places);

  CardDeck deck_;
  std::vector<int32_t> rates_;
  double heroMultiple_ = 1;
  double totalScore_ = 0;
  std::array<PlayingCard, CardNumEveryRound> hand_;
  std::vector<int32_t> chosen_;
  int32_t pushes_, changes_, jokers_ = 3;
  bool isJokerWaiting_ = false;
};

}  // namespace App::Runtime::Modules
