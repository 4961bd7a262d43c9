#pragma once
#include "features/poker/PokerParam.h"
#include "features/poker/hand/GeneralHeroItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace Cfg {
struct PokerDungeonSettingCfg;
}

namespace App::Runtime::View {

struct CardGameViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::Button> btnInQustion;
  Engine::Ref<GeneralHeroItem> generalHeroItem;
  Engine::Ref<Engine::Text> totalScore, txtTotalScore;  // during the game, and at its end
  Engine::Ref<Engine::SceneObject> gameOverPage;
  Engine::Ref<GeneralButton> btnExitGame;
  std::vector<std::string> gameBgList;  // sprites for `imgGameBg`: for a normal game, for a tournament
  Engine::Ref<Engine::Image> imgGameBg;
};
BOOST_DESCRIBE_STRUCT(CardGameViewController, (UIController),
                      (resBar, generalBack, btnInQustion, generalHeroItem, totalScore, txtTotalScore, gameOverPage,
                       btnExitGame, gameBgList, imgGameBg))

/// The common part of both card games: it starts a new game whenever it is shown, counts up the total, and reports the
/// score once when it closes. The rules are in the games' own classes; the screens only show what has happened.
class CardGameView : public RecordScreen<CardGameViewController, PokerParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

  virtual void StartGame() = 0;
  virtual double Total() const = 0;
  virtual const std::string& Rules(const Cfg::PokerDungeonSettingCfg& setting) const = 0;

  /// The score multiplier: grows with the levels of the player's heroes, but is 1 for everybody in a tournament.
  double HeroMultiple() const;
  void ShowResult(std::string_view total);
  /// Also greys its label.
  static void SetOn(GeneralButton& button, bool isOn);

  Engine::Task<> moves_;  // the running animation; end it before starting the next one

 private:
  void ShowExitGameTip();
  void TellScore();
};

void PlaySound(std::string name);

}  // namespace App::Runtime::View
