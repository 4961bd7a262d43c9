#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

struct WxGameClubViewController : UIController {
  Engine::Ref<Engine::Text> mainDesc;
  Engine::Ref<GeneralListAdapter> mainReward;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(WxGameClubViewController, (UIController), (mainDesc, mainReward, btnClose))

/// What a first visit to the game's club brings. The way there is a button of the host's own.
class WxGameClubView : public Screen<WxGameClubViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

struct WxGameInviteFriendViewController : UIController {
  Engine::Ref<Engine::Text> InviteFriendCountText;
  Engine::Ref<Engine::RecyclingList> TaskListAdapter;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(WxGameInviteFriendViewController, (UIController),
                      (InviteFriendCountText, TaskListAdapter, btnClose))

/// Rewards for friends who came by the player's invitation.
class WxGameInviteFriendView : public Screen<WxGameInviteFriendViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
