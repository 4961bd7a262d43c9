/*
 * Declares a rating screen that keeps no state of its own. Whether the player has rated or claimed
 * is asked from the system each time it is needed.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct IosScoreRewardViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle, txtContent;
  Engine::Ref<Engine::Button> CloseBtn;
  Engine::Ref<GeneralButton> ReceveRewardBtn, ToIosAppStoreScoreBtn;
  Engine::Ref<Engine::SceneObject> RewardContent;
};
BOOST_DESCRIBE_STRUCT(IosScoreRewardViewController, (UIController),
                      (txtTitle, txtContent, CloseBtn, ReceveRewardBtn, ToIosAppStoreScoreBtn, RewardContent))

/// Asks the player to rate the game, for a reward.
class IosScoreRewardView : public Screen<IosScoreRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  // Runs on show and on each refresh event while open. It may close the view.
  void RefreshView();
  void ReceiveReward();
};

}  // namespace App::Runtime::View
