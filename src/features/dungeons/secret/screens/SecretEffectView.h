/*
 * Declares the card for one effect, the widgets of the screen, and the screen that fills the cards
 * when it is shown. The card knows nothing of the dungeon: what a click does is handed to it as an
 * action.
 */
#pragma once
#include "features/dungeons/secret/SecretDungeonParams.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonEnemyItem.h"

namespace App::Runtime::View {

class SecretEffectItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgQuality, imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDesc;
  Engine::Ref<Engine::Button> btnClick;

  void Show(const Cfg::SecretEffectCfg& row, std::function<void()> action);
};
BOOST_DESCRIBE_STRUCT(SecretEffectItem, (), (imgQuality, imgIcon, txtName, txtDesc, btnClick))

struct SecretEffectViewController : UIController {
  Engine::Ref<Engine::SceneObject> secretEffectItemList;
};
// Boost.Describe sees just the members named here, so a new widget has to be added to the list
// too.
BOOST_DESCRIBE_STRUCT(SecretEffectViewController, (UIController), (secretEffectItemList))

class SecretEffectView : public RecordScreen<SecretEffectViewController, SecretEffectViewParam>, public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
