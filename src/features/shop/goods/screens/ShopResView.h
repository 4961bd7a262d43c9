/*
 * Declares the shop's resource page, its widgets and the cell that both of its lists use. The view
 * picks the rows, and each cell then draws one row through SetFree or SetCharge. Both set the
 * shared marks and labels explicitly, so a cell does not rely on what it showed before.
 */
#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace Cfg::Shop {
struct ShopResCfg;
}

namespace App::Runtime::View {

/// A resource: free, for an advert, or for money.
class ShopResItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtCount, txtPrice, txtLeft, txtVip, txtDiscount;
  Engine::Ref<Engine::SceneObject> goAd, goDiscount, goSoldOut;
  Engine::Ref<Engine::Button> btnAction;

  void SetFree(const Cfg::Shop::ShopResCfg& row);
  void SetCharge(const Cfg::Shop::ShopResCfg& row);

 private:
  // Draws the icon, name and amount that both kinds have in common; the amount is that of the
  // first gift entry, or empty if there is none.
  void SetGoods(const Cfg::Shop::ShopResCfg& row);
};
// Boost.Describe reports just the members listed here, so a new widget must be added to the list
// to be visible to reflection.
BOOST_DESCRIBE_STRUCT(ShopResItem, (),
                      (imgIcon, txtName, txtCount, txtPrice, txtLeft, txtVip, txtDiscount, goAd, goDiscount, goSoldOut,
                       btnAction))

struct ShopResViewController : UIController {
  Engine::Ref<Engine::SceneObject> FreeBuyRes, ChargeBuyRes;
  Engine::Ref<GeneralButton> btnRebates;  // opens the refund for purchases, while there is one
};
BOOST_DESCRIBE_STRUCT(ShopResViewController, (UIController), (FreeBuyRes, ChargeBuyRes, btnRebates))

/// The shop's page of resources.
class ShopResView : public Screen<ShopResViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void FillFree();
  void FillCharge();
  Engine::Task<> ShowRebates();
};

}  // namespace App::Runtime::View
