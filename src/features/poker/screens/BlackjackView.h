/*
 * Adds the buttons, labels and lamps of the game of 21 to the common card game screen. The rules
 * and the score live in game_, and the view reads them back after each move. The base class calls
 * StartGame whenever the screen is shown and takes Total for its report.
 */
#pragma once
#include "features/poker/cards/BlackjackGame.h"
#include "features/poker/screens/CardGameView.h"

namespace App::Runtime::View {

struct BlackjackViewController : CardGameViewController {
  Engine::Ref<GeneralButton> btnAskCard, btnStopCard, btnMultipleB;
  Engine::Ref<Engine::Text> tempPoints, tempMultiples, tempScore, txtRound;
  Engine::Ref<Engine::SceneObject> progressBar;   // a lamp for each hand
  Engine::Ref<Engine::SceneObject> multipleUsed;  // covers the button for doubling
  Engine::Ref<Engine::SkeletonGraphic> dealer;
};
// Boost.Describe knows just the members listed here, so a new reference has to be added to the
// list, too.
BOOST_DESCRIBE_STRUCT(BlackjackViewController, (CardGameViewController),
                      (btnAskCard, btnStopCard, btnMultipleB, tempPoints, tempMultiples, tempScore, txtRound,
                       progressBar, multipleUsed, dealer))

/// The table of the game of 21 points.
class BlackjackView : public CardGameView {
 protected:
  void OnCreate() override;
  void StartGame() override;
  double Total() const override { return static_cast<double>(game_.TotalScore()); }
  const std::string& Rules(const Cfg::PokerDungeonSettingCfg& setting) const override;

 private:
  // The cast isn't checked: the controller of this screen has to be a BlackjackViewController.
  BlackjackViewController& Table() const { return static_cast<BlackjackViewController&>(Ui()); }
  void SetButtons(bool isOn);
  void RefreshView();
  void Next();

  Engine::Task<> AskCardTwo();
  Engine::Task<> ShowBust();
  Engine::Task<> ShowStop();
  void AskCardOne();
  void MultipleScore();
  void StopCard();

  Modules::BlackjackGame game_;
};

}  // namespace App::Runtime::View
