/*
 * Checks the rules of both card games without any screen. Hands are written as short texts and
 * turned into cards, so that types, points and joker changes can be compared with known results.
 * Small decks that are fully known pin down single rules such as doubling, busting and choosing.
 * Then a thousand seeded games of each kind make random moves and check after them what has to
 * hold in any game; the fixed seeds make a failure repeatable.
 */
#include <gtest/gtest.h>

#include "config/Enumerations.h"
#include "engine/base/Log.h"
#include "features/poker/cards/BlackjackGame.h"
#include "features/poker/cards/PokerHandGame.h"

namespace App::Runtime::Modules {
namespace {

using Suit = Cfg::HeroAttrType;

/// "10H AS": tens and aces of hearts and spades.
std::vector<PlayingCard> Cards(const std::string& text) {
  std::vector<PlayingCard> cards;
  std::istringstream words(text);
  for (std::string word; words >> word;) {
    // The place of the letter in "SHCD" is the number of the suit, so this order has to match the
    // values of Suit.
    int32_t suit = static_cast<int32_t>(std::string("SHCD").find(word.back())), rank = 0;
    word.pop_back();
    auto court = std::string("JQKA").find(word);
    // Court cards follow the ten: J is found at 0 and becomes 11, A at 3 becomes 14. Anything else
    // is read as a number.
    rank = court == std::string::npos ? std::stoi(word) : static_cast<int32_t>(court) + 11;
    // The id joins suit and rank: "10H" has suit 1 and rank 10, which gives 210. AllCards builds
    // its ids the same way, so cards from both can be compared.
    cards.push_back({(suit + 1) * 100 + rank, rank, static_cast<Suit>(suit)});
  }
  return cards;
}

std::vector<PlayingCard> AllCards() {
  std::vector<PlayingCard> cards;
  for (int32_t suit = 0; suit < 4; ++suit)
    for (int32_t rank = 2; rank <= 14; ++rank)
      cards.push_back({(suit + 1) * 100 + rank, rank, static_cast<Suit>(suit)});
  return cards;
}

TEST(PokerHandTest, HandsAndWhatTheyAreWorth) {
  struct Case {
    const char* cards;
    CardsType type;
    int32_t points;
  };
  // Only the cards that form the type count: two eights give 16 and the three beside them nothing,
  // while a flush adds up all five. Without a type the highest card counts alone. An ace is high
  // only, so A 2 3 4 5 is no straight, and four cards of one suit are no flush.
  for (auto [cards, type, points] : std::vector<Case>{{"", CardsType::Single, 0},
                                                      {"AS KD", CardsType::Single, 14},
                                                      {"2H 4H 6H 8H KS", CardsType::Single, 13},
                                                      {"AS 2D 3H 4H 5H", CardsType::Single, 14},
                                                      {"8S 8D 3H", CardsType::Pair, 16},
                                                      {"QS QD 5H 5S 9C", CardsType::TwoPair, 34},
                                                      {"2S 2D 2H KS 9C", CardsType::ThreeOfAKind, 6},
                                                      {"10S JD QH KS AC", CardsType::Straight, 60},
                                                      {"2H 4H 6H 8H 10H", CardsType::Flush, 30},
                                                      {"KS KD KH 2S 2C", CardsType::FullHouse, 43},
                                                      {"7S 7D 7H 7C AC", CardsType::FourOfAKind, 28},
                                                      {"7S 7D 7H 7C 7C", CardsType::FourOfAKind, 28},
                                                      {"9H 10H JH QH KH", CardsType::StraightFlush, 55}}) {
    EXPECT_EQ(GetCardsType(Cards(cards)), type) << cards;
    EXPECT_EQ(CalculateHandPoints(Cards(cards)), points) << cards;
  }
}

TEST(PokerHandTest, JokersChangeCards) {
  CardDeck deck(AllCards());
  struct Case {
    int32_t joker;
    const char *card, *other;
  };
  // Jokers 101 and 104 set the suit and keep the rank. The others shift the rank and keep the
  // suit, going round at the ends: 122 adds three, so a jack (11) becomes an ace (14) and a queen
  // wraps to 2, while 125 takes three away and turns a 3 into a king.
  for (auto [joker, card, other] : std::vector<Case>{{101, "9H", "9S"},
                                                     {104, "9H", "9D"},
                                                     {122, "JC", "AC"},
                                                     {122, "QC", "2C"},
                                                     {120, "AC", "2C"},
                                                     {124, "3D", "AD"},
                                                     {125, "3D", "KD"}})
    EXPECT_EQ(deck.Change(Cards(card)[0], *GetJokerCardMethod(joker)), Cards(other)[0]) << joker << " " << card;
  // These lie just outside the two ranges of joker numbers, or far from them, and have no method.
  for (int32_t joker : {0, 1, 100, 105, 119, 126}) EXPECT_FALSE(GetJokerCardMethod(joker)) << joker;
}

TEST(BlackjackTest, PointsOfAHand) {
  // One ace counts 11 while that keeps the hand within 21, otherwise 1: A and A make 11 + 1 = 12,
  // but A, 9 and K make 1 + 9 + 10 = 20. Court cards count ten.
  for (auto [cards, points] : std::map<std::string, int32_t>{
           {"AS AD", 12}, {"AS 9D KH", 20}, {"10S 9D 5H", 24}, {"AS 10D AH", 12}, {"AS KD", 21}, {"JS 2D", 12}})
    EXPECT_EQ(GetPoins(Cards(cards)), points) << cards;
}

TEST(BlackjackTest, OnlyHandsThatStandCount) {
  // The deck holds just one hand, so the second deal below works only if the cards come back
  // between hands.
  BlackjackGame game(CardDeck(Cards("10S 9D")), 150);
  EXPECT_FALSE(game.AskCardOne());
  EXPECT_TRUE(game.AskCardTwo());
  EXPECT_FALSE(game.AskCardTwo()) << "one hand at a time";
  EXPECT_TRUE(game.MultipleScore());
  EXPECT_FALSE(game.MultipleScore()) << "once a hand";
  EXPECT_TRUE(game.StopCard());
  EXPECT_FALSE(game.StopCard());
  EXPECT_EQ(game.TotalScore(), 19 * 300);
  EXPECT_TRUE(game.AskCardTwo());
  EXPECT_EQ(game.Score(), 19 * 150) << "the next hand isn't doubled";

  // Twenty points at 100.3 make 2006, but the floating-point product can land just below it, and
  // cutting off the fraction would then lose a point.
  BlackjackGame odd(CardDeck(Cards("10S 10D")), 100 * 1.003);
  odd.AskCardTwo();
  EXPECT_EQ(odd.Score(), 2006) << "not 2005";

  // Any two of these tens make 20 and the third makes 30, so the order of the deck doesn't matter.
  BlackjackGame high(CardDeck(Cards("10S 10D 10H")));
  high.AskCardTwo();
  EXPECT_TRUE(high.AskCardOne());
  EXPECT_TRUE(high.IsBust());
  EXPECT_FALSE(high.StopCard());
  EXPECT_EQ(high.TotalScore(), 0);

  Engine::Log::Capture log;
  EXPECT_FALSE(BlackjackGame(CardDeck(Cards("10S"))).AskCardTwo());
}

/// Whatever random moves are made, the rules hold.
TEST(BlackjackTest, AThousandGames) {
  Engine::Random chance(7);
  int32_t busts = 0;
  for (uint64_t seed = 0; seed < 1000; ++seed) {
    BlackjackGame game(CardDeck(AllCards(), seed));
    int64_t total = 0;
    int32_t hands = 0, doubled = 0;
    while (game.AskCardTwo()) {
      ++hands;
      ASSERT_EQ(game.Cards().size(), 2u);
      if (chance.Range(0, 3) == 0) doubled += game.MultipleScore();
      // The limit is drawn again before each card, from 12 to 21 as the upper end is excluded.
      // Hands therefore stop at different totals, and no card is asked for at 21.
      while (game.IsPlaying() && game.Points() < chance.Range(12, 22)) {
        ASSERT_TRUE(game.AskCardOne());
        ASSERT_EQ(
            std::set(game.Cards().begin(), game.Cards().end(), [](auto& a, auto& b) { return a.Id < b.Id; }).size(),
            game.Cards().size());
      }
      busts += game.IsBust();
      ASSERT_EQ(game.IsPlaying(), game.Points() <= 21);
      // Added for bust hands too, though StopCard refuses those. The totals can agree only if a
      // bust hand scores zero.
      total += static_cast<int64_t>(game.Score());
      game.StopCard();
      ASSERT_EQ(game.TotalScore(), total);
    }
    ASSERT_TRUE(game.IsOver());
    ASSERT_EQ(hands, 10);
    // Doubling is tried in about a third of the ten hands, often more than three times a game, and
    // the surplus tries have to be refused.
    ASSERT_LE(doubled, 3);
  }
  EXPECT_GT(busts, 1000);
}

// One rate for each of the nine hand types. A pair takes the 2, the last but one.
const std::vector<int32_t> Rates{12, 8, 6, 5, 5, 4, 3, 2, 1};

TEST(PokerHandTest, AHandIsPlayed) {
  // Dealt from the highest card down, so that their places are known.
  PokerHandGame game(CardDeck(Cards("KS KD QH JS 9C 7D 4H 2C")), Rates, 1.5, 5, 3);
  Engine::Log::Capture log;
  EXPECT_FALSE(game.PushCard()) << "nothing is chosen";
  EXPECT_EQ(game.Score(), 0);
  for (int32_t place : {0, 1}) EXPECT_TRUE(game.Choose(place));
  EXPECT_EQ(game.Type(), CardsType::Pair);
  EXPECT_EQ(game.Multiple(), 3);
  // Two kings are 26 points, and the pair's rate of 2 times the game's 1.5 makes 3, so 26 * 3 =
  // 78.
  EXPECT_EQ(game.Score(), 78);
  for (int32_t place : {2, 3, 4}) EXPECT_TRUE(game.Choose(place));
  EXPECT_FALSE(game.Choose(5)) << "five at most";
  // Choosing a chosen place again takes it back and counts as success. The pair is then played
  // with two side cards, which add nothing to the 78.
  EXPECT_TRUE(game.Choose(2)) << "put back";
  EXPECT_TRUE(game.PushCard());
  EXPECT_EQ(game.TotalScore(), 78);
  EXPECT_EQ(game.Score(), 0);
  EXPECT_FALSE(game.PushCard());
}

TEST(PokerHandTest, AJokerMakesATwin) {
  PokerHandGame game(CardDeck(Cards("KS KD QH JS 9C 7D 4H 2C")), Rates, 1, 5, 3);
  EXPECT_FALSE(game.UseJoker(0, 104)) << "none was summoned";
  game.Choose(5);
  EXPECT_TRUE(game.SummonJoker());
  EXPECT_TRUE(game.Chosen().empty());
  EXPECT_FALSE(game.UseJoker(2, 1)) << "it changes no cards";
  // The two kings have the same rank, so either may come first and the test looks up which one is
  // the spade.
  int32_t spade = game.Hand()[0].Suit == Suit::Spades ? 0 : 1;
  EXPECT_FALSE(game.UseJoker(1 - spade, 104)) << "this is a diamond already";
  // The refused attempts before this have not used up the joker, so it still works here.
  EXPECT_TRUE(game.UseJoker(spade, 104));
  EXPECT_FALSE(game.UseJoker(spade, 104)) << "one card each";
  EXPECT_EQ(game.Hand()[0], game.Hand()[1]);
  game.Choose(1);
  game.Choose(0);
  game.Choose(1);
  // Both places now hold the same king of diamonds. Taking back by card instead of by place could
  // remove place 0 and leave 1.
  EXPECT_EQ(game.Chosen(), std::vector{0}) << "the right one of two equal cards";
}

TEST(PokerHandTest, AThousandGames) {
  Engine::Random chance(7);
  std::map<CardsType, int> hands;
  for (uint64_t seed = 0; seed < 1000; ++seed) {
    PokerHandGame game(CardDeck(AllCards(), seed), Rates, 1, 5, 3);
    double total = 0;
    int32_t pushes = 0, changes = 0, jokers = 0;
    while (!game.IsOver()) {
      // Repeated places cancel each other, so the choice may end up empty, and that is a case to
      // be tested as well.
      for (int32_t i = chance.Range(1, 6); i > 0; --i) game.Choose(chance.Range(0, 8));
      ASSERT_LE(game.Chosen().size(), 5u);
      // The hand, choice, score and type are copied before the move, because playing cards clears
      // the choice and replaces the cards.
      auto before = game.Hand();
      auto chosen = game.Chosen();
      double score = game.Score();
      CardsType type = game.Type();
      if (int32_t move = chance.Range(0, 4); move == 0) {
        changes += game.ChangeCard();
      } else if (move == 1) {
        if (game.SummonJoker()) {
          ++jokers;
          // Jokers 120 to 125 change the rank and so work on any card; one that sets the suit
          // would be refused by a card that has it already.
          ASSERT_TRUE(game.UseJoker(chance.Range(0, 8), 120 + chance.Range(0, 6)));
        }
        // A joker changes a card outside the noted choice, so the comparison of untouched places
        // below would not hold.
        continue;
      } else if (game.PushCard()) {
        ++pushes;
        total += score;
        ++hands[type];
      } else {
        // While the game goes on, an empty choice is the only reason for a push to fail.
        ASSERT_TRUE(chosen.empty());
      }
      for (int32_t place = 0; place < 8; ++place) {
        const PlayingCard& card = game.Hand()[place];
        ASSERT_TRUE(card.Id);
        if (std::ranges::find(chosen, place) == chosen.end()) ASSERT_EQ(card, before[place]);
      }
    }
    // Exact comparison of doubles works here because the game's multiplier is 1 and the scores are
    // whole numbers.
    ASSERT_EQ(game.TotalScore(), total);
    ASSERT_EQ(pushes, 5);
    ASSERT_LE(changes, 3);
    ASSERT_LE(jokers, 3);
    ASSERT_FALSE(game.Choose(0) || game.ChangeCard() || game.SummonJoker());
  }
  EXPECT_GT(hands[CardsType::Single], hands[CardsType::Pair]);
  EXPECT_GT(hands[CardsType::Pair], hands[CardsType::TwoPair]);
}

}  // namespace
}  // namespace App::Runtime::Modules
