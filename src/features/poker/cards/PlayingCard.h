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
  int32_t Id = 0;  // of the hero; 0 for no card
  int32_t Rank = 0;
  Cfg::HeroAttrType Suit{};
  bool operator==(const PlayingCard&) const = default;
};

/// What a hand of up to five cards is worth. The ace stands only above the king.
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
/// The ranks of the cards that make the hand what it is, added up.
int32_t CalculateHandPoints(std::span<const PlayingCard> cards);

/// In the game of 21 points: an ace is 11.
int32_t GetPoins(const PlayingCard& card);
/// Of a whole hand: aces are 1 as long as it would be above 21 else.
int32_t GetPoins(std::span<const PlayingCard> cards);

/// What a joker does to a card: it changes the suit, or goes up or down in rank, where 2 and ace are neighbours.
struct JokerCardMethod {
  std::optional<Cfg::HeroAttrType> Suit;
  int32_t Steps = 0;
};
/// None for jokers that change no cards.
std::optional<JokerCardMethod> GetJokerCardMethod(int32_t jokerId);

/// All cards, and those that are still to be drawn.
class CardDeck {
 public:
  explicit CardDeck(std::vector<PlayingCard> cards = {}, uint64_t seed = Engine::Random::Shared().Next());

  /// Puts all cards back.
  void ResetDeck() { left_ = all_; }
  size_t Left() const { return left_.size(); }

  /// No card when none is left.
  PlayingCard GetOneRandomCard();
  /// Out of the whole deck. None when it has fewer.
  std::vector<PlayingCard> GetTwoRandomCards();
  /// None when the deck has fewer. One that is used up is put together again first.
  std::vector<PlayingCard> GetXRandomCards(int32_t x);

  /// No card when the deck lacks it.
  PlayingCard Find(int32_t rank, Cfg::HeroAttrType suit) const;
  PlayingCard Change(const PlayingCard& card, const JokerCardMethod& method) const;

 private:
  std::vector<PlayingCard> all_, left_;
  Engine::Random random_;
};

}  // namespace App::Runtime::Modules
