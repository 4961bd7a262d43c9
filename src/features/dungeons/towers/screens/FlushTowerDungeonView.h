/*
 * Declares the list of suit towers: the screen, its controller and the item that stands for one
 * tower. The controller's list is filled with items, and each item is given its tower through Set.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/dungeons/towers/IFlushTowerDungeonModel.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// A suit tower in the list; it can only be entered while it is open.
class FlushTowerDungeonItem : public Engine::Component {
 public:
  // These references and the controller's below are described by name to Boost.Describe, so a
  // renamed or new one must be changed in the macro too.
  Engine::Ref<Engine::Image> imgBg;
  Engine::Ref<Engine::Text> txtName, txtTime, txtLayers;
  Engine::Ref<Engine::SceneObject> objLock;
  Engine::Ref<Engine::Button> btnClick;
  // Follows a path only while the tower is open; Set switches it for each tower.
  Engine::Ref<RedDotListener> redDotListener;

  void Set(const Modules::FlushTowerDungeonItemData& data);
};
// The empty first list leaves the base class out of the description.
BOOST_DESCRIBE_STRUCT(FlushTowerDungeonItem, (),
                      (imgBg, txtName, txtTime, txtLayers, objLock, btnClick, redDotListener))

struct FlushTowerDungeonViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  // Holds the towers; the view fills it through a ListAdapter once the data is ready.
  Engine::Ref<Engine::RecyclingList> listAdapter;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
};
// Names UIController as base, so its described members are included with the four here.
BOOST_DESCRIBE_STRUCT(FlushTowerDungeonViewController, (UIController),
                      (resBar, generalBack, listAdapter, dungeonCommonTitle))

/// The towers of the four suits.
class FlushTowerDungeonView : public Screen<FlushTowerDungeonViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
