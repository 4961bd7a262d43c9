/*
 * Declares four screens that show or offer something on the isles, together with their cards and
 * controllers. Screens take their input as a parameter record, so whoever opens one decides what
 * it lists. Cards only draw and forward clicks; the screens hold the link to the game system or to
 * the opener's callbacks. The controllers carry references to scene objects and no game state.
 */
#pragma once
#include "features/dungeons/secret/SecretDungeonParams.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/ListAdapter.h"

/// What the secret dungeon offers on its isles, and who waits there.
namespace App::Runtime::View {

// --- The buffs of an encounter

class SecretBuffItem : public Engine::Component {
 public:
  using Action = std::function<void(const Modules::SecretBuffData&)>;

  Engine::Ref<Engine::Image> imgQuality, imgIcon;
  // txtOriginLvl and txtUpgradeLvl show the step of an owned buff, txtLvl the first level of a new
  // one. txtAdd joins the owned amount and the gain in a single text.
  Engine::Ref<Engine::Text> txtName, txtDes, txtAdd, txtOriginLvl, txtUpgradeLvl, txtLvl;
  Engine::Ref<Engine::SceneObject> objUpgrade;
  Engine::Ref<Engine::Button> btnClick;

  // Expects a buff with a config row. The action receives the card's own copy of the buff.
  void Show(const Modules::SecretBuffData& data, Action action);
};
// The description gives access to members by name, so its list has to keep step with the fields
// above.
BOOST_DESCRIBE_STRUCT(SecretBuffItem, (),
                      (imgQuality, imgIcon, txtName, txtDes, txtAdd, txtOriginLvl, txtUpgradeLvl, txtLvl, objUpgrade,
                       btnClick))

struct SecretBuffViewController : UIController {
  // The number of cards under it follows the buffs that were passed and have a row.
  Engine::Ref<Engine::SceneObject> secretBuffItemList;
  Engine::Ref<Engine::SkeletonGraphic> host;
};
BOOST_DESCRIBE_STRUCT(SecretBuffViewController, (UIController), (secretBuffItemList, host))

/// Three good things, of which the player takes one.
class SecretBuffView : public RecordScreen<SecretBuffViewController, SecretBuffViewParam>, public GameController {
 protected:
  void OnShow() override;
};

// --- All buffs of the run

class SecretBuffIntroItem : public Engine::Component {
 public:
  // imgQualityTitle is tinted by a colour chosen from the quality, while imgQuality gets a whole
  // sprite for it.
  Engine::Ref<Engine::Image> imgQuality, imgIcon, imgQualityTitle;
  Engine::Ref<Engine::Text> txtName, txtLvl, txtDesc;

  // Called for a list item with the buff it has to show. It sets all images and texts anew, so
  // nothing of an earlier buff remains when an item is used again.
  void Set(const Modules::SecretBuffData& data);
};
BOOST_DESCRIBE_STRUCT(SecretBuffIntroItem, (), (imgQuality, imgIcon, imgQualityTitle, txtName, txtLvl, txtDesc))

struct SecretBuffIntroViewController : UIController {
  Engine::Ref<Engine::RecyclingList> secretBuffIntroGridAdapter;
  Engine::Ref<Engine::Button> btnReturn;
  // Visible only when no buff with a config row is left to list.
  Engine::Ref<Engine::SceneObject> objEmpty;
  Engine::Ref<Engine::Text> txtTitle;
};
BOOST_DESCRIBE_STRUCT(SecretBuffIntroViewController, (UIController),
                      (secretBuffIntroGridAdapter, btnReturn, objEmpty, txtTitle))

class SecretBuffIntroView : public RecordScreen<SecretBuffIntroViewController, SecretBuffIntroViewParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

// --- What a camp fire does for the wall

class SecretEffectItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgQuality, imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDesc;
  Engine::Ref<Engine::Button> btnClick;

  // Takes the row by reference and only reads it during the call; the action is what stays behind
  // in the button.
  void Show(const Cfg::SecretEffectCfg& row, std::function<void()> action);
};
BOOST_DESCRIBE_STRUCT(SecretEffectItem, (), (imgQuality, imgIcon, txtName, txtDesc, btnClick))

struct SecretEffectViewController : UIController {
  // Holds the effect cards, which are requested by count and then filled in order.
  Engine::Ref<Engine::SceneObject> secretEffectItemList;
};
BOOST_DESCRIBE_STRUCT(SecretEffectViewController, (UIController), (secretEffectItemList))

class SecretEffectView : public RecordScreen<SecretEffectViewController, SecretEffectViewParam>, public GameController {
 protected:
  // Ties each card to the id of its effect. A pick is reported with the position from the
  // parameters.
  void OnShow() override;
};

// --- Enemies

struct SecretEnemyViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle;
  // Draws the enemies and must be closed with the screen, which is why the screen overrides
  // OnClose.
  Engine::Ref<DungeonEnemyItemCtrl> dungeonEnemyItemCtrl;
  // A plain parent object despite its name: reward cells are created as its children and filled
  // directly.
  Engine::Ref<Engine::SceneObject> generalListAdapter;
  // Both buttons end the screen and differ only in their label and callback.
  Engine::Ref<GeneralButton> btnCancel, btnSure;
};
BOOST_DESCRIBE_STRUCT(SecretEnemyViewController, (UIController),
                      (txtTitle, dungeonEnemyItemCtrl, generalListAdapter, btnCancel, btnSure))

/// Who waits on an isle, and what he leaves behind.
class SecretEnemyView : public RecordScreen<SecretEnemyViewController, SecretEnemyViewParam> {
 protected:
  void OnShow() override;
  void OnClose() override;

 private:
  // Common end of both buttons: runs the callback if there is one, then closes.
  void End(const std::function<void()>& action);
};

}  // namespace App::Runtime::View
