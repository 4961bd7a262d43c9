/*
 * Declares the screen for choosing a difficulty, the list item for one difficulty and the record
 * that passes between them. The screen fills the record with state and callbacks, the item draws
 * it and calls back with it, and so the item needs no access to the game's models.
 */
#pragma once
#include "framework/services/animation/SpriteAnimator.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/dungeons/secret/SecretDungeonRecords.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

// Points to the config row without owning it, so the row has to outlive the copies that list items
// and click handlers keep.
struct SecretDungeonItemData {
  const Cfg::SecretDungeonCfg* Cfg = nullptr;
  // True only if the difficulty is open and no other run stands in the way, so false doesn't
  // always mean an unmet condition.
  bool IsUnlocked = false;
  // A function, so that the text is made only when a locked item is drawn or clicked. It may
  // return an empty text.
  std::function<std::string()> GetUnlockDesc;
  // Receives the record itself, which lets one handler of the screen serve all items.
  std::function<void(const SecretDungeonItemData&)> OnClick;
};

/// A difficulty, or its unlock condition.
class SecretDungeonItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgBg;
  Engine::Ref<Engine::Text> txtName, txtRatio, txtLock, txtMuite;
  Engine::Ref<Engine::SceneObject> objLock;
  Engine::Ref<GeneralButton> btnClick;
  Kestrel::Core::Components::Animation::SpriteList sprites;  // the button's pictures: unlocked, locked

  // Calls GetUnlockDesc for locked items, so that function must be set along with Cfg.
  void Set(const SecretDungeonItemData& data);
};
BOOST_DESCRIBE_STRUCT(SecretDungeonItem, (), (imgBg, txtName, txtRatio, txtLock, txtMuite, objLock, btnClick, sprites))

struct SecretDungeonViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<GeneralListAdapter> generalItemList;
  Engine::Ref<Countdown> countdown;
  // Named like the adapter template, so code that uses both has to qualify the template.
  Engine::Ref<Engine::RecyclingList> ListAdapter;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<Engine::Text> txtRewardPre;
};
BOOST_DESCRIBE_STRUCT(SecretDungeonViewController, (UIController),
                      (resBar, generalBack, generalItemList, countdown, ListAdapter, dungeonCommonTitle, txtRewardPre))

/// Where a run through the secret dungeon is started or continued.
class SecretDungeonView : public Screen<SecretDungeonViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Rebuilds the countdown, the title, the reward preview and the list from the current state;
  // safe to repeat while the screen is open.
  void Refresh();
  // Handles locked items too: they give a reason, if there is one, and never enter.
  void OnClick(const SecretDungeonItemData& data);
  // Static because it uses nothing of the screen, so it can be handed over as a plain function.
  static void OnSelect(Cfg::FeatureType type);
};

}  // namespace App::Runtime::View
