#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewardPanel.h"

namespace App::Runtime::View {

struct DragonRewardViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<RankRewardPanel> panel;
  Engine::Ref<Engine::Text> txtTime;
};
BOOST_DESCRIBE_STRUCT(DragonRewardViewController, (UIController), (generalBack, panel, txtTime))

/// The rewards for each rank of a day, and the player's reward for yesterday.
class DragonRewardView : public Screen<DragonRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  void ShowTime();
};

}  // namespace App::Runtime::View
