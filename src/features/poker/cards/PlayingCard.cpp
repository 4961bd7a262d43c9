/*
 * Rates hands of cards and deals them from a deck. For poker, GroupsOf sorts a hand by equal
 * ranks; GetCardsType names the hand from the group sizes and the tests for straight and flush,
 * and CalculateHandPoints adds up the ranks that count for that type. The 21 game uses GetPoins
 * instead, with its own values. CardDeck keeps the full set beside the cards left to draw, so that
 * it can look up what a joker turns a card into.
 */
#include "features/poker/cards/PlayingCard.h"

#include <algorithm>
#include <numeric>
#include <set>

#include "engine/base/Log.h"

namespace App::Runtime::Modules {

using Cfg::HeroAttrType;

namespace {

// The ace ranks 14 in poker hands, but counts 11 or 1 towards 21.
constexpr int32_t Two = 2, Ace = 14, MaxPoint = 21, AceHigh = 11, AceLow = 1;

struct Group {
  int32_t rank = 0, count = 0;
};

/// Groups cards of equal rank: largest group first, then highest rank.
std::vector<Group> GroupsOf(std::span<const PlayingCard> cards) {
  std::vector<Group> groups;
  for (const PlayingCard& card : cards) {
    auto group = std::ranges::find(groups, card.Rank, &Group::rank);
    // Starts at 0 because the next line counts this card too. The iterator is taken from insert,
    // as growing the vector invalidates the old one.
    if (group == groups.end()) group = groups.insert(groups.end(), {card.Rank, 0});
    ++group->count;
  }
  // For 9 9 4 4 K the order is 9, 4, K: the pairs come before the higher single card.
  std::ranges::sort(groups, std::greater(), [](const Group& group) { return std::pair(group.count, group.rank); });
  return groups;
}

bool HasFiveConsecutiveCards(std::span<const PlayingCard> cards) {
  std::set<int32_t> ranks;
  for (const PlayingCard& card : cards) ranks.insert(card.Rank);
  int32_t inRow = 0, last = 0;
  for (int32_t rank : ranks) {
    // The set has sorted the ranks and dropped duplicates, so a pair doesn't break a row. An ace
    // is just 14: A 2 3 4 5 reaches four in a row, then starts again at 14.
    inRow = rank == last + 1 ? inRow + 1 : 1;
    last = rank;
    if (inRow == 5) return true;
  }
  return false;
}

bool HasFiveOfSuit(std::span<const PlayingCard> cards) {
  return std::ranges::any_of(
      cards, [&](const PlayingCard& card) { return std::ranges::count(cards, card.Suit, &PlayingCard::Suit) == 5; });
}

}  // namespace

CardsType GetCardsType(std::span<const PlayingCard> cards) {
  auto groups = GroupsOf(cards);
  // Also fills up with empty groups if there are fewer than two, so both can be read. An empty
  // hand becomes a Single worth 0 points.
  groups.resize(2);  // the two largest
  int32_t most = groups[0].count, second = groups[1].count;
  bool isStraight = HasFiveConsecutiveCards(cards), isFlush = HasFiveOfSuit(cards);
  if (most >= 4) return CardsType::FourOfAKind;
  // Has to come before the test for three of a kind, which a full house would pass as well.
  if (most == 3 && second == 2) return CardsType::FullHouse;
  if (isStraight) return isFlush ? CardsType::StraightFlush : CardsType::Straight;
  if (isFlush) return CardsType::Flush;
  if (most == 3) return CardsType::ThreeOfAKind;
  if (most == 2) return second == 2 ? CardsType::TwoPair : CardsType::Pair;
  return CardsType::Single;
}

int32_t CalculateHandPoints(std::span<const PlayingCard> cards) {
  auto groups = GroupsOf(cards);
  groups.resize(2);
  auto [first, second] = std::pair(groups[0], groups[1]);
  switch (GetCardsType(cards)) {
    case CardsType::Single:
    case CardsType::Pair:
    case CardsType::ThreeOfAKind:
      return first.rank * first.count;
    case CardsType::FourOfAKind:
      return first.rank * 4;
    case CardsType::TwoPair:
    case CardsType::FullHouse:
      // K K 9 9 4 gives 13 * 2 + 9 * 2 = 44; the odd card doesn't count.
      return first.rank * first.count + second.rank * second.count;
    default:
      // In straights and flushes all cards count: 5 6 7 8 9 gives 35.
      return std::accumulate(cards.begin(), cards.end(), 0, [](int32_t sum, auto& card) { return sum + card.Rank; });
  }
}

int32_t GetPoins(const PlayingCard& card) {
  if (card.Rank < Two || card.Rank > Ace) return 0;
  // Jack, queen and king count 10.
  return card.Rank == Ace ? AceHigh : std::min(card.Rank, 10);
}

int32_t GetPoins(std::span<const PlayingCard> cards) {
  int32_t sum = 0;
  for (const PlayingCard& card : cards) sum += GetPoins(card);
  // Lowers one ace at a time from 11 to 1, and no more than needed: A A 9 goes from 31 to 21 and
  // keeps one ace high.
  for (auto aces = std::ranges::count(cards, Ace, &PlayingCard::Rank); aces > 0 && sum > MaxPoint; --aces)
    sum -= AceHigh - AceLow;
  return sum;
}

std::optional<JokerCardMethod> GetJokerCardMethod(int32_t jokerId) {
  // The ids map to changes in three rows: 101 to 104 pick suits 0 to 3, 120 to 122 raise the rank
  // by 1 to 3, and 123 to 125 lower it by 1 to 3.
  if (jokerId >= 101 && jokerId <= 104) return JokerCardMethod{.Suit = static_cast<HeroAttrType>(jokerId - 101)};
  if (jokerId >= 120 && jokerId <= 122) return JokerCardMethod{.Steps = jokerId - 119};
  if (jokerId >= 123 && jokerId <= 125) return JokerCardMethod{.Steps = 122 - jokerId};
  return std::nullopt;
}

CardDeck::CardDeck(std::vector<PlayingCard> cards, uint64_t seed)
    : all_(std::move(cards)), left_(all_), random_(seed) {}

PlayingCard CardDeck::GetOneRandomCard() {
  if (left_.empty()) {
    Engine::Log::Error("牌库中不足一张牌");
    return {};
  }
  auto drawn = left_.begin() + random_.Range(0, static_cast<int32_t>(left_.size()));
  PlayingCard card = *drawn;
  left_.erase(drawn);
  return card;
}

std::vector<PlayingCard> CardDeck::GetTwoRandomCards() {
  // Each pair comes from a full deck, so cards of an earlier hand can return.
  ResetDeck();
  return GetXRandomCards(2);
}

std::vector<PlayingCard> CardDeck::GetXRandomCards(int32_t x) {
  if (left_.empty()) ResetDeck();
  std::vector<PlayingCard> cards;
  // Gives all x cards or none: with 3 left and 5 wanted, the result is empty and the 3 stay in the
  // deck.
  if (std::ssize(left_) < x)
    Engine::Log::Error("牌库中不足{}张牌", x);
  else
    while (std::ssize(cards) < x) cards.push_back(GetOneRandomCard());
  return cards;
}

PlayingCard CardDeck::Find(int32_t rank, HeroAttrType suit) const {
  for (const PlayingCard& card : all_)
    if (card.Rank == rank && card.Suit == suit) return card;
  return {};
}

// Searches the full set, so the result may equal a card already dealt. If no card has the new rank
// and suit, it is an empty one.
PlayingCard CardDeck::Change(const PlayingCard& card, const JokerCardMethod& method) const {
  constexpr int32_t ranks = Ace - Two + 1;
  // Ranks wrap around: an ace raised by 1 gives 2 + 26 % 13 = 2, and a 2 lowered by 1 gives 2 + 12
  // = 14. Adding ranks keeps the left side of % from going negative.
  int32_t rank = Two + (card.Rank - Two + method.Steps + ranks) % ranks;
  return Find(rank, method.Suit.value_or(card.Suit));
}

}  // namespace App::Runtime::Modules
