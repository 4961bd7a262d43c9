#pragma once
#include <optional>
#include <span>
#include <vector>

#include "engine/base/Random.h"

namespace Cfg {
enum class HeroAttrType : int32_t;
}

namespace App::Runtime::Modules {

/// A hero as a playing card. The ace is 14.
struct PlayingCard {
  int32_t Id = 0;  // the hero's id; 0 for no card
  int32_t Rank = 0;
  Cfg::HeroAttrType Suit{};
  bool operator==(const PlayingCard&) const = default;
};

/// The rank of a hand of up to five cards. An ace only counts as the card above the king.
enum class CardsType : int32_t {
  Single,
  Pair,
  TwoPair,
  ThreeOfAKind,
  Straight,
  Flush,
  FullHouse,
  FourOfAKind,
  StraightFlush
};

CardsType GetCardsType(std::span<const PlayingCard> cards);
/// The sum of the ranks of the cards that form the hand.
int32_t CalculateHandPoints(std::span<const PlayingCard> cards);

/// The value of a card in the game of 21 points, where an ace is 11.
int32_t GetPoins(const PlayingCard& card);
/// The value of a hand: aces count as 1 if it would exceed 21 otherwise.
int32_t GetPoins(std::span<const PlayingCard> cards);

/// Cuts off the decimals. 20 times 100.3 is 2006, although it comes out slightly below.
inline int64_t WholeScore(double score) { return static_cast<int64_t>(score + 1e-6); }

/// The effect of a joker on a card: it changes the suit, or moves the rank up or down, where 2 follows the ace.
struct JokerCardMethod {
  std::optional<Cfg::HeroAttrType> Suit;
  int32_t Steps = 0;
};
/// None if the joker doesn't change cards.
std::optional<JokerCardMethod> GetJokerCardMethod(int32_t jokerId);

/// A deck with all its cards and those not drawn yet.
class CardDeck {
 public:
  explicit CardDeck(std::vector<PlayingCard> cards = {}, uint64_t seed = Engine::Random::Shared().Next());

  /// Puts all cards back.
  void ResetDeck() { left_ = all_; }
  size_t Left() const { return left_.size(); }

  /// Returns an empty card if none is left.
  PlayingCard GetOneRandomCard();
  /// Refills the deck before drawing. Returns nothing if it is too small.
  std::vector<PlayingCard> GetTwoRandomCards();
  /// Refills the deck only if it is empty. Returns nothing if fewer than `x` cards are left.
  std::vector<PlayingCard> GetXRandomCards(int32_t x);

  /// Returns an empty card if the deck lacks it.
  PlayingCard Find(int32_t rank, Cfg::HeroAttrType suit) const;
  PlayingCard Change(const PlayingCard& card, const JokerCardMethod& method) const;

 private:
  std::vector<PlayingCard> all_, left_;
  Engine::Random random_;
};

}  // namespace App::Runtime::Modules
