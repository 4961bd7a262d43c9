#pragma once
#include "features/poker/cards/PlayingCard.h"
#include "rules/CardGames.h"

namespace App::Runtime::Modules {

/// Ten hands of 21 points, without a dealer. Standing adds a hand's score to the total; a hand above 21 adds nothing.
/// Moves against the rules change nothing and return false.
class BlackjackGame {
 public:
  static constexpr int32_t MaxRound = Rules::Blackjack::Hands, MaxPoint = Rules::Blackjack::MostPoints;
  static constexpr int32_t MULTUSERLIMIT = Rules::Blackjack::Doubles;  // number of hands that can be doubled

  /// `multiple` is the score for each point.
  explicit BlackjackGame(CardDeck deck = CardDeck(), double multiple = Rules::Blackjack::PointScore)
      : deck_(std::move(deck)), baseMultiple_(multiple), multiple_(multiple) {}

  /// Begins the next hand with two cards.
  bool AskCardTwo();
  /// Draws one more card. The hand ends if it exceeds 21.
  bool AskCardOne();
  /// Doubles the score of this hand, including cards drawn later.
  bool MultipleScore();
  /// Scores the hand and ends it.
  bool StopCard();

  /// The cards of the last hand stay until the next one starts.
  const std::vector<PlayingCard>& Cards() const { return cards_; }
  int32_t Points() const { return GetPoins(cards_); }
  /// Truncated to a whole number, as it is shown and added to the total.
  int64_t Score() const { return IsBust() ? 0 : WholeScore(Points() * multiple_); }
  double Multiple() const { return multiple_; }
  bool IsBust() const { return Points() > MaxPoint; }
  bool IsPlaying() const { return isPlaying_; }
  bool CanMultiple() const { return isPlaying_ && !isDoubled_ && MultiplesLeft() > 0; }
  int32_t MultiplesLeft() const { return MULTUSERLIMIT - multipleUseTimes_; }

  int64_t TotalScore() const { return totalScore_; }
  /// The number of the current or last hand, from 1.
  int32_t Round() const { return round_; }
  bool IsOver() const { return round_ == MaxRound && !isPlaying_; }

 private:
  CardDeck deck_;
  double baseMultiple_, multiple_;
  std::vector<PlayingCard> cards_;
  bool isPlaying_ = false, isDoubled_ = false;
  int32_t round_ = 0, multipleUseTimes_ = 0;
  int64_t totalScore_ = 0;
};

}  // namespace App::Runtime::Modules
