/*
 * Declares a screen that lists bonds by class, and the cell that draws one of them. The screen
 * fills a cell through Set, and the cell opens the upgrade popup itself.
 */
#pragma once
#include "features/heroes/screens/HeroBondItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// A bond that can be awakened. A tap shows the costs and effects.
class BondAwakenItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> heroBondAwakeItem;
  Engine::Ref<HeroBondItem> _heroBondItem;
  Engine::Ref<RedDotListener> _redDotListener;

  void Set(const Cfg::HeroBondCfg& cfg, int32_t awakened);
};
// Boost.Describe sees only the names listed here, so a new field must be added to the list to be
// reflected.
BOOST_DESCRIBE_STRUCT(BondAwakenItem, (), (heroBondAwakeItem, _heroBondItem, _redDotListener))

struct BondAwakenViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  // One parent for each bond class that ShowBonds lists; the cells are its children.
  Engine::Ref<Engine::SceneObject> pokerRoot, flushRoot, straightFlushRoot;
  Engine::Ref<Engine::Text> txtMainTitle, txtSubTitle;
};
BOOST_DESCRIBE_STRUCT(BondAwakenViewController, (UIController),
                      (resBar, generalBack, pokerRoot, flushRoot, straightFlushRoot, txtMainTitle, txtSubTitle))

/// The bonds that can be awakened: all except straights.
class BondAwakenView : public RecordScreen<BondAwakenViewController, HeroBondViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void ShowBonds();
};

}  // namespace App::Runtime::View
