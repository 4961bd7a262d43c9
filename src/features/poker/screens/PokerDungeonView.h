#pragma once
#include "features/social/leaderboard/LeaderboardMainFrame.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct PokerDungeonViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<LeaderboardMainFrameCtrl> leaderboardPokerCtrl;
  Engine::Ref<LeaderboardViewListAdapter> list;
  Engine::Ref<GeneralButton> btnEnterBlackjack;
  Engine::Ref<Engine::SceneObject> rewardPool;  // only for the tournament
  Engine::Ref<Engine::Text> txtRewardPool;
};
BOOST_DESCRIBE_STRUCT(PokerDungeonViewController, (UIController),
                      (resBar, title, leaderboardPokerCtrl, list, btnEnterBlackjack, rewardPool, txtRewardPool))

/// Today's game: its ranking, and the button to play.
class PokerDungeonView : public Screen<PokerDungeonViewController>, public GameController {
 public:
  // The players on the podium leave it while another screen lies over this one.
  void OnFocus() override { Ui().leaderboardPokerCtrl->heros->Object().SetActive(true); }
  void OnBlur() override { Ui().leaderboardPokerCtrl->heros->Object().SetActive(false); }

 protected:
  void OnCreate() override;
  void OnShow() override;

  virtual bool IsChamp() const { return false; }

 private:
  void SetGame();
  void RefreshBoard(bool keepPosition = true);
  void Challenge();
};

/// The same for the tournament, whose players share a pool.
class PokerChampView : public PokerDungeonView {
 protected:
  bool IsChamp() const override { return true; }
};

}  // namespace App::Runtime::View
