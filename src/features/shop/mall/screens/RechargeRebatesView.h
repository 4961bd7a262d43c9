/*
 * Declares the refund screen, whose data is read from the model by Refresh rather than kept in
 * fields here.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct RechargeRebatesViewController : UIController {
  Engine::Ref<Engine::Text> ActivityDuration, RechargeText;
  Engine::Ref<Engine::SceneObject> ContentRoot, RewardsRoot;
  Engine::Ref<GeneralButton> ReceiveBtn, CertaionBtn;
  Engine::Ref<Engine::Button> CloseBtn;
};
BOOST_DESCRIBE_STRUCT(RechargeRebatesViewController, (UIController),
                      (ActivityDuration, RechargeText, ContentRoot, RewardsRoot, ReceiveBtn, CertaionBtn, CloseBtn))

/// The refund for purchases, and its rules.
class RechargeRebatesView : public Screen<RechargeRebatesViewController>, public GameController {
 protected:
  void OnCreate() override;
  // Refreshing on each showing keeps dates and amounts from an earlier one from staying visible;
  // the buttons aren't wired again.
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
