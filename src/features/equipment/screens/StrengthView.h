#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/ResButton.h"

namespace App::Runtime::View {

struct StrengthViewController : UIController {
  Engine::Ref<Engine::Text> txtRecoverPointsAd, txtRemainingTimesAd, txtRecoverPointsBuy, txtRemainingTimesBuy;
  Engine::Ref<GeneralItem> generalItemAd, generalItemBuy;
  Engine::Ref<GeneralButton> btnAd;
  Engine::Ref<ResButton> btnBuy;
};
BOOST_DESCRIBE_STRUCT(StrengthViewController, (UIController),
                      (txtRecoverPointsAd, txtRemainingTimesAd, txtRecoverPointsBuy, txtRemainingTimesBuy,
                       generalItemAd, generalItemBuy, btnAd, btnBuy))

/// Stamina for an advert or for gems, a limited number of times a day.
class StrengthView : public Screen<StrengthViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void DrawAdvert();
  void DrawPurchase();
  void Buy();
  int32_t PurchasesLeft() const;

  Engine::Timer resting_;  // after a purchase: the button ends its own cooldown when it gets the next price
};

}  // namespace App::Runtime::View
