/*
 * Declares the travelling merchant's page and the cell for one offer. The view hands the offers to
 * a recycling list, whose cells draw them through SetData and handle their own purchases. The
 * refresh button belongs to the view, since it concerns the whole set of goods.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/records_shop.pb.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// An offer of the travelling merchant.
class XingShangResItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GeneralItem> sellItem;
  Engine::Ref<Engine::Text> txtName, txtPrice;
  Engine::Ref<Engine::Image> imgCost;
  Engine::Ref<Engine::SceneObject> goPrice, goSoldOut;
  Engine::Ref<Engine::Button> btnAction;

  // A recycled cell gets different offers over time, so the tap handler is replaced along with the
  // contents.
  void SetData(const Protobuf::XingShangResInfo& offer);

 private:
  void Buy(const Protobuf::XingShangResInfo& offer);
};
BOOST_DESCRIBE_STRUCT(XingShangResItem, (), (sellItem, txtName, txtPrice, imgCost, goPrice, goSoldOut, btnAction))

struct XingShangViewController : UIController {
  Engine::Ref<Engine::RecyclingList> ResGridAdapter;
  Engine::Ref<GeneralButton> RefreshBtn;
};
BOOST_DESCRIBE_STRUCT(XingShangViewController, (UIController), (ResGridAdapter, RefreshBtn))

/// The shop's page of the travelling merchant.
class XingShangView : public Screen<XingShangViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Redraw();
  void Refresh();

  // Keeps the subscription to the chips balance. Its callback uses the view, so it is held as a
  // member and ends with it.
  Engine::ScopedSubscription chips_;
};

}  // namespace App::Runtime::View
