#pragma once
#include "features/poker/cards/PlayingCard.h"
#include "rules/CardGames.h"

namespace App::Runtime::Modules {

/// Ten hands of 21 points against no dealer. A hand that stands adds its score to the total, one above 21 adds nothing.
/// Moves that the rules forbid change nothing and answer false.
class BlackjackGame {
 public:
  static constexpr int32_t MaxRound = Rules::Blackjack::Hands, MaxPoint = Rules::Blackjack::MostPoints;
  static constexpr int32_t MULTUSERLIMIT = Rules::Blackjack::Doubles;  // hands that can be doubled

  /// `multiple` is what a point scores.
  explicit BlackjackGame(CardDeck deck = CardDeck(), double multiple = Rules::Blackjack::PointScore)
      : deck_(std::move(deck)), baseMultiple_(multiple), multiple_(multiple) {}

  /// Begins the next hand with two cards.
  bool AskCardTwo();
  /// One more card. The hand is over when it goes above 21.
  bool AskCardOne();
  /// The score of this hand counts twice, also for cards asked afterwards.
  bool MultipleScore();
  /// The hand is scored and over.
  bool StopCard();

  /// Those of the last hand stay until the next one begins.
  const std::vector<PlayingCard>& Cards() const { return cards_; }
  int32_t Points() const { return GetPoins(cards_); }
  /// Whole, as it is shown and added up.
  int64_t Score() const { return IsBust() ? 0 : static_cast<int64_t>(Points() * multiple_); }
  double Multiple() const { return multiple_; }
  bool IsBust() const { return Points() > MaxPoint; }
  bool IsPlaying() const { return isPlaying_; }
  bool CanMultiple() const { return isPlaying_ && !isDoubled_ && MultiplesLeft() > 0; }
  int32_t MultiplesLeft() const { return MULTUSERLIMIT - multipleUseTimes_; }

  int64_t TotalScore() const { return totalScore_; }
  /// From 1; also the number of the hand that is over.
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
