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
  std::vector<std::string> gameBgList;  // sprites for `imgGameBg`: the normal game's, the tournament's
  Engine::Ref<Engine::Image> imgGameBg;
};
BOOST_DESCRIBE_STRUCT(CardGameViewController, (UIController),
                      (resBar, generalBack, btnInQustion, generalHeroItem, totalScore, txtTotalScore, gameOverPage,
                       btnExitGame, gameBgList, imgGameBg))

/// What both card games have in common: a new game at each showing, a total that counts up, and the score that the hall
/// gets once when the screen closes. The rules are the games' own; a screen shows what has happened.
class CardGameView : public RecordScreen<CardGameViewController, PokerParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

  virtual void StartGame() = 0;
  virtual int64_t Total() const = 0;
  virtual bool IsGameOver() const = 0;
  virtual const std::string& Rules(const Cfg::PokerDungeonSettingCfg& setting) const = 0;

  /// Grows with the levels of the player's heroes; a tournament is the same for all.
  double HeroMultiple() const;
  void CountUp();
  void ShowResult();

  Engine::Task<> moves_;  // what is being shown; end it before the next

 private:
  void ShowExitGameTip();
  void TellScore();

  int64_t shownTotal_ = 0;
  Engine::Tween counting_;
};

void PlaySound(std::string name);

}  // namespace App::Runtime::View
