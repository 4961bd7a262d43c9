/*
 * Declares the tower dungeon screens and the structs that hold their scene references. A
 * controller struct carries Refs to widgets and no logic; a view names that struct as the template
 * argument of Screen and adds the behaviour through its overridden lifecycle methods. The two
 * screens that show a layer share the fields of TowerController, while the list screen has a
 * controller of its own with a RecyclingList. An entry of that list is a component that takes its
 * model data through Set.
 */
#pragma once
#include "config/FeatureType.h"
#include "engine/ui/RecyclingList.h"
#include "features/dungeons/towers/IFlushTowerDungeonModel.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/BattleWordEntry.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonEnemyItem.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// What the screens of the abyss and of a suit's tower have in common.
struct TowerController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<GeneralButton> btnChallenge, btnMopUp;
  Engine::Ref<Engine::SceneObject> rewards;
  Engine::Ref<BattleWordEntryCtrl> battleWordEntryCtrl;
  Engine::Ref<DungeonEnemyItemCtrl> dungeonEnemyItemCtrl;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
  Engine::Ref<Engine::Text> txtLayer;
};
// Boost.Describe knows just the members listed here. A Ref added to the struct has to be added to
// this list too, or code that walks the description will miss it.
BOOST_DESCRIBE_STRUCT(TowerController, (UIController),
                      (resBar, generalBack, btnChallenge, btnMopUp, rewards, battleWordEntryCtrl, dungeonEnemyItemCtrl,
                       dungeonCommonTitle, txtLayer))

struct TowerDungeonViewController : TowerController {};
// No members of its own, hence the empty list; the nine shared ones are reached through the
// described base TowerController.
BOOST_DESCRIBE_STRUCT(TowerDungeonViewController, (TowerController), ())
struct FlushTowerDungeonMainViewController : TowerController {};
BOOST_DESCRIBE_STRUCT(FlushTowerDungeonMainViewController, (TowerController), ())

/// The abyss: the layer that comes next, and the ways to fight it.
class TowerDungeonView : public Screen<TowerDungeonViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void Refresh();
  // Static, so it can't touch the view's state: the chosen feature type is the whole input.
  static void OnSelect(Cfg::FeatureType type);
};

/// A suit's tower in the list; only an open one can be entered.
class FlushTowerDungeonItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgBg;
  Engine::Ref<Engine::Text> txtName, txtTime, txtLayers;
  Engine::Ref<Engine::SceneObject> objLock;
  Engine::Ref<Engine::Button> btnClick;
  Engine::Ref<RedDotListener> redDotListener;

  void Set(const Modules::FlushTowerDungeonItemData& data);
};
// The base list is empty, so nothing inherited from Engine::Component is part of this description.
BOOST_DESCRIBE_STRUCT(FlushTowerDungeonItem, (),
                      (imgBg, txtName, txtTime, txtLayers, objLock, btnClick, redDotListener))

struct FlushTowerDungeonViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> listAdapter;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
};
BOOST_DESCRIBE_STRUCT(FlushTowerDungeonViewController, (UIController),
                      (resBar, generalBack, listAdapter, dungeonCommonTitle))

/// The towers of the four suits.
class FlushTowerDungeonView : public Screen<FlushTowerDungeonViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

/// The suit's tower that is open today.
class FlushTowerDungeonMainView : public Screen<FlushTowerDungeonMainViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
