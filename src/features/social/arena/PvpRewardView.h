#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewardPanel.h"

namespace App::Runtime::View {

struct PvpRewardViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<RankRewardPanel> panel;
  Engine::Ref<Engine::Text> txtTime;
};
BOOST_DESCRIBE_STRUCT(PvpRewardViewController, (UIController), (resBar, back, panel, txtTime))

/// The daily rewards for each rank, and the player's own reward.
class PvpRewardView : public Screen<PvpRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  void ShowTime();
};

}  // namespace App::Runtime::View
