/*
 * Declares the popup for a single gift pack: the controller holds references to the parts of its
 * panel, and the view fills them for the pack named in its parameters.
 */
#pragma once
#include "engine/skeleton/Skeleton.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/shop/gifts/GiftPackViewParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct GiftPackPopupViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> sgPanel;
  Engine::Ref<Engine::Text> txtDiscount, txtName, txtDesc;
  Engine::Ref<Engine::SceneObject> goDiscount, itemRoot;
  Engine::Ref<GeneralButton> btnBuy;
  Engine::Ref<Engine::Button> btnClose;
};
// Reflection sees only the members listed here, so a new reference has to be added to this list as
// well.
BOOST_DESCRIBE_STRUCT(GiftPackPopupViewController, (UIController),
                      (sgPanel, txtDiscount, txtName, txtDesc, goDiscount, itemRoot, btnBuy, btnClose))

/// Offers one gift pack, and closes once it has been bought.
class GiftPackPopupView : public RecordScreen<GiftPackPopupViewController, GiftPackPopupViewParam>,
                          public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
