#pragma once
#include "engine/skeleton/Skeleton.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/ResButton.h"

namespace Cfg {
struct HeroCfg;
}

namespace App::Runtime::View {

/// A hero's card: rank and suit, its picture, and the frame of its quality.
class LobbyCard : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtRank;
  Engine::Ref<Engine::Image> imgSuit, imgHero;
  void Set(const Cfg::HeroCfg& hero);
};
BOOST_DESCRIBE_STRUCT(LobbyCard, (), (txtRank, imgSuit, imgHero))

struct MainViewController : UIController {
  Engine::Ref<Engine::Text> txtChapter, txtName;
  Engine::Ref<Engine::SceneObject> enemies;
  Engine::Ref<LobbyCard> left, middle, right;
  Engine::Ref<ResButton> btnChallenge;
};
BOOST_DESCRIBE_STRUCT(MainViewController, (UIController),
                      (txtChapter, txtName, enemies, left, middle, right, btnChallenge))

/// The page of the lobby that the player comes to: the next chapter, and those who will hold the wall.
class MainView : public Screen<MainViewController>, public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
