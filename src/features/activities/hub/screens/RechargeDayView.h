/*
 * Declares a screen whose single control is a list of rewards, rebuilt as a whole by Refresh.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct RechargeDayViewController : UIController {
  Engine::Ref<Engine::RecyclingList> GiftPackList;
};
BOOST_DESCRIBE_STRUCT(RechargeDayViewController, (UIController), (GiftPackList))

/// Rewards for days with a purchase.
class RechargeDayView : public Screen<RechargeDayViewController>, public GameController {
 protected:
  void OnCreate() override;
  // OnCreate only registers for events, so the first fill of the list happens here.
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
