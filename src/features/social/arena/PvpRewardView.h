#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/RankRewards.h"

namespace App::Runtime::View {

struct PvpRewardViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<DragonRewardViewListAdapter> list;
  Engine::Ref<Engine::Text> txtTime, txtMyRank;
  Engine::Ref<Engine::SceneObject> goNoReward, rewards;
  Engine::Ref<GeneralButton> btnReceive;
};
BOOST_DESCRIBE_STRUCT(PvpRewardViewController, (UIController),
                      (resBar, back, list, txtTime, txtMyRank, goNoReward, rewards, btnReceive))

/// What each place wins every evening, and what the player has won.
class PvpRewardView : public Screen<PvpRewardViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  void ShowTime();
};

}  // namespace App::Runtime::View
