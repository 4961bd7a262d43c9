/*
 * Plays the two card games through their screens and compares what the labels and buttons show
 * with the rules and with what the hall records. A test pays for an entry, opens a table, then
 * alternates taps with steps of time, since dealing and counting are animated and a check made too
 * early sees the old state. Leaving a table hands its score to the hall, which is then checked as
 * chips or as the score on the board.
 */
#include "PokerTest.h"
#include "features/poker/screens/BlackjackView.h"
#include "features/poker/screens/CardJokerView.h"
#include "features/poker/screens/TexsaPokerView.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::View {
namespace {

struct CardGameViewsTest : Modules::PokerTest {
  // The ticket is given and the challenge settled before the view is shown, because a score
  // reported without a paid entry earns no chips. T has to be a view that takes PokerParam.
  template <class T>
  T& Open(bool isTournament = false) {
    Give({{Ticket, 1}});
    Hall().ChallengeDungeon({}, isTournament).Forget();
    Settle();
    return Show<T>(MakeParam<PokerParam>({isTournament}));
  }
  static bool IsOn(GeneralButton& button) { return button.Button().interactable; }
  /// Taps a card even if others lie over it.
  void TapCard(const GeneralHeroCardItem& hand, int32_t place) {
    Engine::PointerEvents::Click(hand.Find(place)->Object());
    loop.Step();
  }
  static int64_t Number(const Engine::Text& text) {
    std::string digits;
    for (char letter : text.text)
      if (std::isdigit(letter)) digits += letter;
    // The leading zero turns a label without digits into 0, where stoll would throw on an empty
    // string. Separators are dropped, so "1,250" reads as 1250.
    return std::stoll("0" + digits);
  }
};

TEST_F(CardGameViewsTest, TenHandsOf21Points) {
  auto& table = static_cast<BlackjackViewController&>(Open<BlackjackView>().Ui());
  EXPECT_FALSE(IsOn(*table.btnStopCard)) << "the cards are still on their way";
  Step(1.2);
  Picture("blackjack");
  EXPECT_TRUE(IsOn(*table.btnStopCard));
  Tap(*table.btnMultipleB);
  EXPECT_FALSE(IsOn(*table.btnMultipleB)) << "once a hand";
  int64_t points = Number(*table.tempPoints);
  Tap(*table.btnStopCard);
  // The ask button comes back once the score is counted and the next hand can be played, so it
  // serves as the signal, with eight seconds as the limit.
  for (int i = 0; i < 80 && !IsOn(*table.btnAskCard); ++i) Step(0.1);  // large scores are counted for longer
  EXPECT_EQ(Number(*table.totalScore), points * 300) << "doubled, by heroes of 500 levels";
  // Asks on purpose until the button goes off, which is expected to mean that the hand is over 21.
  for (int i = 0; i < 6 && IsOn(*table.btnAskCard); ++i) {
    Tap(*table.btnAskCard);
    Step(0.7);
    if (i == 1) Picture("blackjack-asked");
  }
  EXPECT_GT(Number(*table.tempPoints), 21);
  Picture("blackjack-bust");
  int64_t total = Number(*table.totalScore);
  // Stands on whatever is dealt in the remaining hands, so that the game reaches its end and the
  // total has to grow past the one noted before.
  for (int i = 0; i < 80 && !table.gameOverPage->IsActive(); ++i) {
    if (IsOn(*table.btnStopCard)) Tap(*table.btnStopCard);
    Step(0.5);
  }
  EXPECT_GT(Number(*table.txtTotalScore), total);
  EXPECT_EQ(table.txtRound->text, "10/10");
  Step(2);
  Picture("blackjack-result");

  int64_t chips = Count(Chips);
  Press(*table.btnExitGame);
  EXPECT_EQ(Count(Chips), chips + 30) << "the hall has got the score";
  EXPECT_FALSE(Find<BlackjackView>());
  // Shown again without a new challenge, to see that nothing of the finished game is left on the
  // table.
  auto& again = static_cast<BlackjackViewController&>(Show<BlackjackView>().Ui());
  EXPECT_FALSE(again.gameOverPage->IsActive()) << "a new game";
  EXPECT_EQ(again.totalScore->text, "0");
}

TEST_F(CardGameViewsTest, HoweverAGameClosesItsScoreCounts) {
  auto& table = Open<BlackjackView>().Ui();
  Press(*table.resBar->items->Children().back()->Get<Engine::Button>());  // gems lead to the shop
  EXPECT_TRUE(Find<BlackjackView>());
  Press(*Find<ConfirmPopupView>()->Ui().btnConfirm);
  EXPECT_FALSE(Find<BlackjackView>());
  EXPECT_EQ(Count(Chips), 30);

  // The second way out closes the view directly, with no question asked, and has to bring the same
  // 30 chips.
  Open<BlackjackView>().Close();
  Settle();
  EXPECT_EQ(Count(Chips), 60);
}

TEST_F(CardGameViewsTest, PokerHandsWithAJoker) {
  auto& view = Open<TexsaPokerView>(false);
  auto& table = static_cast<TexsaPokerViewController&>(view.Ui());
  GeneralHeroItem& hand = *table.generalHeroItem;
  EXPECT_FALSE(IsOn(*table.btnPushCard));
  Step(0.6);
  TapCard(hand, 0);
  EXPECT_TRUE(IsOn(*table.btnPushCard)) << "while others are still to come";
  Step(1.6);
  for (int32_t place : {1, 2, 3, 4}) TapCard(hand, place);
  Step(0.6);
  Picture("poker");
  EXPECT_TRUE(IsOn(*table.btnPushCard));
  TapCard(hand, 7);
  EXPECT_EQ(Toasts(), "最多只能选择5张卡牌");

  // A joker cancels the choice.
  Tap(*table.btnJokerCard);
  Step(1);
  auto* jokers = Find<CardJokerView>();
  ASSERT_TRUE(jokers);
  Picture("joker");
  TapCard(*jokers->Ui().generalHeroCardItem, 7);
  EXPECT_EQ(Toasts(), "请先选择小丑牌");
  Tap(*jokers->Ui().jokerItemList[0]);
  Step(0.3);
  EXPECT_FALSE(jokers->Ui().genBtnGiveup->Object().IsActive());
  auto game = jokers->Params().Game;
  // Taps from place 7 downwards until the joker is used up. If card 7 has the suit already and
  // card 6 takes it, the loop ends with changed at 6, the place compared below.
  int32_t changed = 8;  // those that have the joker's suit already stay as they are
  while (changed > 0 && game->IsJokerWaiting()) TapCard(*jokers->Ui().generalHeroCardItem, --changed);
  Step(0.5);
  EXPECT_FALSE(Find<CardJokerView>());
  EXPECT_EQ(hand.Find(changed)->Card, game->Hand()[changed]);
  EXPECT_FALSE(IsOn(*table.btnPushCard)) << "nothing is chosen";
  EXPECT_EQ(Number(*table.txtTempScore), 0);

  Step(0.6);
  TapCard(hand, 0);
  // The joker is tapped with no time between, so its view has to open although the exchanged card
  // is still on its way.
  Tap(*table.btnChangeCard);
  Tap(*table.btnJokerCard);
  Step(0.5);
  ASSERT_TRUE(Find<CardJokerView>()) << "while new cards come";
  Find<CardJokerView>()->Close();
  Step(0.6);

  for (int i = 0; i < 5; ++i) {
    for (int32_t place : {0, 1, 2}) TapCard(hand, place);
    Step(0.6);
    int64_t total = Number(*table.totalScore), score = Number(*table.txtTempScore);
    Tap(*table.btnPushCard);
    Step(0.4);
    if (i == 0) Picture("poker-played");
    Step(0.5);
    // Only 0.9 seconds have passed since the push here; the sum is compared again at 2.2 seconds,
    // when the counting is done.
    EXPECT_EQ(Number(*table.totalScore), total) << "it counts after a second";
    Step(0.7);
    if (i == 1) Picture("poker-counting");
    Step(0.6);
    EXPECT_NEAR(Number(*table.totalScore), total + score, 1) << "rounded where it is shown";
    if (i == 1) Picture("poker-counted");
    EXPECT_EQ(table.gameOverPage->IsActive(), i == 4);
    Step(3);
  }
  int64_t total = Number(*table.txtTotalScore);
  Press(*table.btnExitGame);
  Settle();
  Hall().GetReady();
  Settle();
  EXPECT_EQ(State().Score, total) << "the board has what the player saw";
}

}  // namespace
}  // namespace App::Runtime::View
