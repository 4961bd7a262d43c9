/*
 * Declares the accrued recharge screen and the widgets it fills. Showing it always refreshes, so
 * changes made while it was hidden are picked up.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"

namespace App::Runtime::View {

struct AccruedRechargeViewController : UIController {
  // The type is qualified because the member of the same name would otherwise hide it.
  Engine::Ref<View::Countdown> Countdown;
  Engine::Ref<Engine::RecyclingList> GiftPackList;
};
BOOST_DESCRIBE_STRUCT(AccruedRechargeViewController, (UIController), (Countdown, GiftPackList))

/// Rewards for the total of the player's purchases.
class AccruedRechargeView : public Screen<AccruedRechargeViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
