/*
 * Declares the screen on which a buff is chosen and the card it is built from. The card knows
 * nothing of the encounter: it hands its buff to an action supplied by the screen, which holds the
 * position and talks to the game system.
 */
#pragma once
#include "features/dungeons/secret/SecretDungeonParams.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

class SecretBuffItem : public Engine::Component {
 public:
  using Action = std::function<void(const Modules::SecretBuffData&)>;

  Engine::Ref<Engine::Image> imgQuality, imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDes, txtAdd, txtOriginLvl, txtUpgradeLvl, txtLvl;
  // On for a buff the player already owns; txtLvl is on in the opposite case, so one of the two is
  // visible.
  Engine::Ref<Engine::SceneObject> objUpgrade;
  Engine::Ref<Engine::Button> btnClick;

  // Needs data.Cfg to be set. The action is stored in the button and may run long after this call.
  void Show(const Modules::SecretBuffData& data, Action action);
};
BOOST_DESCRIBE_STRUCT(SecretBuffItem, (),
                      (imgQuality, imgIcon, txtName, txtDes, txtAdd, txtOriginLvl, txtUpgradeLvl, txtLvl, objUpgrade,
                       btnClick))

struct SecretBuffViewController : UIController {
  // Parent of the cards; the screen asks it for as many children as there are buffs to offer.
  Engine::Ref<Engine::SceneObject> secretBuffItemList;
  Engine::Ref<Engine::SkeletonGraphic> host;
};
BOOST_DESCRIBE_STRUCT(SecretBuffViewController, (UIController), (secretBuffItemList, host))

/// The buffs that an encounter offers, of which the player takes one.
class SecretBuffView : public RecordScreen<SecretBuffViewController, SecretBuffViewParam>, public GameController {
 protected:
  void OnShow() override;
};

}  // namespace App::Runtime::View
