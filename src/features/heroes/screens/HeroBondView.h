/*
 * Declares the page that lists the bonds and the widgets it is bound to. The page is filled in
 * `OnShow` and passes its closing on to the callback in its parameters.
 */
#pragma once
#include "features/heroes/screens/HeroBondItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct HeroBondViewController : UIController {
  // The parents of the cells, one for each bond class. `OnShow` skips those that are null.
  Engine::Ref<Engine::SceneObject> pairsRoot, straightRoot, flushRoot, straightFlushRoot;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<Engine::Text> txtMainTitle, txtSmallTitle1, txtSmallTitle2, txtSmallTitle3, txtSmallTitle4, txtSmallDesc1,
      txtSmallDesc2, txtSmallDesc3, txtSmallDesc4;
};
// Boost.Describe sees only the members named here, so a new field has to be added to this list as
// well.
BOOST_DESCRIBE_STRUCT(HeroBondViewController, (UIController),
                      (pairsRoot, straightRoot, flushRoot, straightFlushRoot, generalBack, resBar, txtMainTitle,
                       txtSmallTitle1, txtSmallTitle2, txtSmallTitle3, txtSmallTitle4, txtSmallDesc1, txtSmallDesc2,
                       txtSmallDesc3, txtSmallDesc4))

/// All bonds, by poker pattern.
class HeroBondView : public RecordScreen<HeroBondViewController, HeroBondViewParam>, public GameController {
 protected:
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
