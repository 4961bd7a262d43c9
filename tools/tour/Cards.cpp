// The poker hall and its games.
#include "Tour.h"
#include "engine/ui/Events.h"
#include "features/poker/PokerParam.h"
#include "features/poker/screens/BlackjackView.h"
#include "features/poker/screens/CardJokerView.h"
#include "features/poker/screens/TexsaPokerView.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"

using namespace App::Runtime;

namespace {

// Sends the click to the object itself, not to a point on the screen, and then gives its effect
// time to show.
void Click(Tour& tour, Engine::SceneObject& object, int frames) {
  Engine::PointerEvents::Click(object);
  tour.Wait(frames);
}

/// Shows the rules of a game that is open.
void SnapRules(Tour& tour, Engine::Button& button, const std::string& name) {
  Click(tour, button.Object(), 30);
  tour.Snap(name);
  Tour::Close("InfoPopupView");
  tour.Wait(10);
}

// Plays one round to its end and closes the game, so that Poker starts from the hall again. If the
// screen isn't open after 90 frames, the game is skipped.
void Blackjack(Tour& tour) {
  View::ViewUtility::OpenView("BlackjackView", View::PokerParam{}).Forget();
  tour.Wait(90);
  auto* game = Find<View::BlackjackView>();
  if (!game) return;
  // Ui() gives the base type, while the buttons below belong to the derived one; the cast isn't
  // checked, so the type has to match the screen.
  auto& ui = static_cast<View::BlackjackViewController&>(game->Ui());
  tour.Snap("cards-21");
  Click(tour, ui.btnMultipleB->Object(), 15);
  tour.Snap("cards-21-doubled");
  SnapRules(tour, *ui.btnInQustion, "cards-21-rules");
  // Stops taking cards until the round is over. At most 60 clicks of 40 frames each, 2400 frames
  // in all, keep a stuck round from blocking the tour.
  for (int i = 0; i < 60 && !ui.gameOverPage->IsActive(); ++i) Click(tour, ui.btnStopCard->Object(), 40);
  tour.Wait(40);
  tour.Snap("cards-21-over");
  game->Close();
  tour.Wait(30);
  // Closing the game can leave a reward on top, which would cover the next pictures.
  Tour::Close("GeneralRewardView");
}

void Poker(Tour& tour) {
  View::ViewUtility::OpenView("TexsaPokerView", View::PokerParam{}).Forget();
  tour.Wait(120);
  auto* game = Find<View::TexsaPokerView>();
  if (!game) return;
  auto& ui = static_cast<View::TexsaPokerViewController&>(game->Ui());
  tour.Snap("cards-poker");
  // Chooses the first five cards through their handler, without taps.
  for (int i = 0; i < 5; ++i) ui.generalHeroItem->OnClickHeroItem(i);
  tour.Wait(10);
  tour.Snap("cards-poker-chosen");
  SnapRules(tour, *ui.btnInQustion, "cards-poker-rules");
  // Puts the name of each kind of hand into the label to measure it, whatever the chosen cards are
  // worth. The last one stays for the picture that follows.
  for (const char* name : {"高牌", "对子", "两对", "三条", "顺子", "同花", "葫芦", "四条", "同花顺"}) {
    ui.txtCardType->text = Text(name);
    tour.Step();
    tour.Measure("TexsaPokerView");
  }
  tour.Snap("cards-poker-best");
  Click(tour, ui.btnJokerCard->Object(), 40);
  tour.Snap("cards-poker-joker");
  if (auto* joker = Find<View::CardJokerView>()) {
    Click(tour, joker->Ui().jokerItemList.front()->btnClick->Object(), 20);
    tour.Snap("cards-poker-joker-target");
    // Closed without choosing a target, so the game below is as before when the way out is shown.
    joker->Close();
    tour.Wait(40);
  }
  Click(tour, ui.generalBack->Object().GetAllBelow<Engine::Button>().front()->Object(), 30);
  tour.Snap("cards-poker-leave");
}

}  // namespace

void TourCards(Tour& tour) {
  View::ViewUtility::OpenView("PokerHallView").Forget();
  tour.Wait(40);
  tour.Snap("cards-hall");
  Blackjack(tour);
  Poker(tour);
}
