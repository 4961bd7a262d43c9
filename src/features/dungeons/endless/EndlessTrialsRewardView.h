#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/RankRewardPanel.h"

namespace App::Runtime::View {

struct EndlessTrialsRewardViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<RankRewardPanel> panel;
};
BOOST_DESCRIBE_STRUCT(EndlessTrialsRewardViewController, (UIController), (generalBack, panel))

/// The rewards for each rank of a week, and the player's reward for last week.
class EndlessTrialsRewardView : public Screen<EndlessTrialsRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void RefreshView();
};

}  // namespace App::Runtime::View
