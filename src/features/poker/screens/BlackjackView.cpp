/*
 * Plays the game of 21 on screen: each move is first put to game_, and nothing is shown if it
 * refuses. Next deals a hand through AskCardTwo, or shows the total once the game is over. A stop
 * or a bust ends the hand with ShowStop or ShowBust, and both lead back to Next. These timed
 * sequences are held in moves_, so the base class can end them when the screen is shown again or
 * closed.
 */
#include "features/poker/screens/BlackjackView.h"

#include "config/modes/Arena.h"
#include "engine/base/Format.h"
#include "features/poker/IBlackjackSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"

namespace App::Runtime::View {

using Engine::RealDelay;
using Modules::BlackjackGame;

static std::string Green(std::string_view text) { return InColor("#34FF68", text); }

void BlackjackView::OnCreate() {
  CardGameView::OnCreate();
  Table().btnAskCard->Init([this] { AskCardOne(); });
  Table().btnStopCard->Init([this] { StopCard(); });
  Table().btnMultipleB->Init([this] { MultipleScore(); });
  Ui().gameOverPage->Get<Engine::Button>()->SetClick([this] { Close(); });
}

const std::string& BlackjackView::Rules(const Cfg::PokerDungeonSettingCfg& setting) const {
  return Params().IsChamp ? setting.BlackChampRule : setting.RuleIntro;
}

void BlackjackView::StartGame() {
  game_ = BlackjackGame(GetSystem<Modules::IBlackjackSystem>()->InitializeDeck(),
                        Rules::Blackjack::PointScore * HeroMultiple());
  Next();
}

void BlackjackView::Next() {
  if (game_.IsOver()) return ShowResult(std::to_string(game_.TotalScore()));
  // ShowBust and ShowStop call Next as their last step, because this assignment replaces the task
  // they run in.
  moves_ = AskCardTwo();
}

void BlackjackView::SetButtons(bool isOn) {
  SetOn(*Table().btnAskCard, isOn);
  SetOn(*Table().btnStopCard, isOn);
  SetOn(*Table().btnMultipleB, isOn && game_.CanMultiple());
  // A lamp for each hand. The next one comes on as soon as a hand ends.
  int32_t hand = game_.Round() + (game_.IsPlaying() ? 0 : 1);
  // hand counts down lamp by lamp: during round 2 the first two are bright and the others dimmed
  // to 0.2. Once that round has ended, three are bright.
  for (auto* lamp : Table().progressBar->Children())
    lamp->Get<Engine::Image>()->color = {1, 1, 1, hand-- > 0 ? 1 : 0.2f};
}

Engine::Task<> BlackjackView::AskCardTwo() {
  GeneralHeroItem& hand = *Ui().generalHeroItem;
  hand.DestroyAllHeroItems();
  hand.HideAllVfx();
  RefreshView();  // clears everything about the previous hand
  bool isDealt = game_.AskCardTwo();
  // Off while cards are dealt, so a tap can't add one in between. They stay off if the game dealt
  // nothing.
  SetButtons(false);
  if (!isDealt) co_return;
  Table().dealer->Play("attack", false);
  Table().dealer->Queue("idle", true);
  Table().txtRound->text = fmt::format("{}/{}", game_.Round(), BlackjackGame::MaxRound);
  for (int32_t i = 0; i < std::ssize(game_.Cards()); ++i) {
    hand.Deal(i, game_.Cards()[i]);
    co_await RealDelay(0.2);
  }
  SetButtons(true);
  RefreshView();
}

void BlackjackView::AskCardOne() {
  if (!game_.AskCardOne()) return;
  SetButtons(game_.IsPlaying());
  // The new card is the last one, so with three cards in the hand its place is 2.
  Ui().generalHeroItem->Deal(static_cast<int32_t>(game_.Cards().size()) - 1, game_.Cards().back());
  RefreshView();
  if (game_.IsBust()) moves_ = ShowBust();
}

Engine::Task<> BlackjackView::ShowBust() {
  GeneralHeroItem& hand = *Ui().generalHeroItem;
  // Leaves time to see the last card arrive, which takes half a second.
  co_await RealDelay(1);
  hand.HideAllVfx();
  hand.PlayExplodeCardVfx();
  PlaySound("StoneFalls");
  for (int32_t i = 0; i < std::ssize(game_.Cards()); ++i) hand.RemoveHeroItem(i, {(i % 2 ? 700.f : -700.f), -300});
  co_await RealDelay(1.5);
  Next();
}

void BlackjackView::MultipleScore() {
  if (!game_.MultipleScore()) return;
  PlaySound("LevelUp");
  Ui().generalHeroItem->PlayDoubleCardVfx();
  // Not only for the look: CanMultiple is asked again after this doubling.
  SetButtons(true);
  RefreshView();
}

void BlackjackView::StopCard() {
  if (!game_.StopCard()) return;
  SetButtons(false);
  moves_ = ShowStop();
}

Engine::Task<> BlackjackView::ShowStop() {
  GeneralHeroItem& hand = *Ui().generalHeroItem;
  hand.HideAllVfx();
  hand.PlayStopCardVfx();
  for (int32_t i = 0; i < std::ssize(game_.Cards()); ++i)
    hand.RemoveHeroItem(i, {0, 330}, 0.08f * static_cast<float>(i));
  co_await RealDelay(2);
  PlaySound("Coins");
  // The total already contains this hand, so the count starts below it. A hand of 450 that leads
  // to 1000 shows 750, 950 and 1000, as the minimum stops the last step at the total.
  for (int64_t total = game_.TotalScore(), shown = total - game_.Score(); shown < total;) {
    shown = std::min(shown + 200, total);
    Ui().totalScore->text = std::to_string(shown);
    co_await RealDelay(0.03);
  }
  Next();
}

void BlackjackView::RefreshView() {
  // When a hand has ended, its points stay visible as long as cards lie in the row. With an empty
  // row they fall to 0.
  bool isShown = game_.IsPlaying() || !Ui().generalHeroItem->IsEmpty();
  int32_t points = isShown ? game_.Points() : 0;
  Table().tempPoints->text = std::to_string(points);
  Table().tempPoints->color = Engine::Color::Rgb(points > BlackjackGame::MaxPoint ? 0xCF2727 : 0x34FF68);
  Table().tempMultiples->text = Text("倍率：") + Green(Engine::Format("{0}", game_.Multiple()));
  Table().tempScore->text = Text("{0}:", Text("积分")) + Green(Engine::Format("{0:N0}", isShown ? game_.Score() : 0));
  Table().btnMultipleB->name->text = Text("{0}({1})", Text("积分x200%"), game_.MultiplesLeft());
  Table().multipleUsed->SetActive(game_.MultiplesLeft() == 0);
  Ui().generalHeroItem->RefreshHAllVfx(points);
}

}  // namespace App::Runtime::View
