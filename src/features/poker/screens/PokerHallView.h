#pragma once
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// The entry of one of the hall's games.
class PokerGameDoor : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtActNum;  // what the countdown below it is for
  Engine::Ref<Countdown> txtActTime;
  Engine::Ref<Engine::SceneObject> lock;
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<RedDotListener> redDotListener;

  /// Shows the entry as open or closed until a time. If that has passed, shows `whenOver`.
  void Show(bool isOpen, int64_t until, std::function<void()> onEnd, const std::string& whenOver);
};
BOOST_DESCRIBE_STRUCT(PokerGameDoor, (), (txtActNum, txtActTime, lock, btn, redDotListener))

struct PokerHallViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<PokerGameDoor> blackjack, texsaPoker, champ;
  Engine::Ref<Engine::Text> txtChampTitle;
  Engine::Ref<Engine::Image> imgChampIcon;
  std::vector<std::string> champIconList;  // its sprites: for 21 points, for poker hands
};
BOOST_DESCRIBE_STRUCT(PokerHallViewController, (UIController),
                      (resBar, generalBack, blackjack, texsaPoker, champ, txtChampTitle, imgChampIcon, champIconList))

/// The main screen of the poker hall: one game a day, and the tournament.
class PokerHallView : public Screen<PokerHallViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
