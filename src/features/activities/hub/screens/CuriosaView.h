#pragma once
#include "features/activities/hub/screens/DailyReward.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct CuriosaViewController : UIController {
  Engine::Ref<View::DailyRewardList> DailyRewardList;
  Engine::Ref<View::Countdown> Countdown;
  Engine::Ref<GeneralButton> ReceiveBtn, ExchangeBtn;
};
BOOST_DESCRIBE_STRUCT(CuriosaViewController, (UIController), (DailyRewardList, Countdown, ReceiveBtn, ExchangeBtn))

/// A coin for each day, and a button to the shop that accepts them.
class CuriosaView : public Screen<CuriosaViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
