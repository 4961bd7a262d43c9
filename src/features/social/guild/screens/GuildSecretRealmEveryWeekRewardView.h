/*
 * Declares a popup that binds four widgets to the weekly boss rewards of the guild. The view draws
 * through the controller's references and reads the model anew at each refresh, so it keeps no
 * state of its own.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewardPanel.h"

namespace App::Runtime::View {

struct GuildSecretRealmEveryWeekRewardViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<RankRewardPanel> panel;
  Engine::Ref<Countdown> countdown;
};
BOOST_DESCRIBE_STRUCT(GuildSecretRealmEveryWeekRewardViewController, (UIController), (resBar, back, panel, countdown))

/// The weekly rewards for each rank, and the player's own reward.
class GuildSecretRealmEveryWeekRewardView : public Screen<GuildSecretRealmEveryWeekRewardViewController>,
                                            public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  // Separate from `Refresh`, so a guild event doesn't restart the countdown.
  void Count();
};

}  // namespace App::Runtime::View
