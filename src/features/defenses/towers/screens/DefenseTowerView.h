/*
 * Declares the towers' screen and the scene objects it works with. The controller struct holds the
 * references, and the view switches between the pages and runs the vault itself.
 */
#pragma once
#include "features/defenses/towers/screens/CraftPage.h"
#include "features/defenses/towers/screens/InstitutePage.h"
#include "features/defenses/towers/screens/TowerPage.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct DefenseTowerViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<TowerPage> towerPage;
  Engine::Ref<CraftPage> craftPage;
  Engine::Ref<InstitutePage> institutePage;
  // A bare object, unlike the other three pages: it has no component of its own, so the view fills
  // `shopGrid` directly.
  Engine::Ref<Engine::SceneObject> treasurePage;
  Engine::Ref<DungeonShopViewGridAdpter> shopGrid;
};
// Only the members listed here are visible to reflection, so a new reference has to be added to
// the list, too.
BOOST_DESCRIBE_STRUCT(DefenseTowerViewController, (UIController),
                      (resBar, generalBack, title, towerPage, craftPage, institutePage, treasurePage, shopGrid))

/// The towers, the workshop, the institute and the vault, each on a page of its own.
class DefenseTowerView : public Screen<DefenseTowerViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Handles a click on any tab, and also draws the page it switches to.
  void OnSelect(Cfg::FeatureType page);
  void InitShop();
  void BuyShopItem(int32_t id);
};

}  // namespace App::Runtime::View
