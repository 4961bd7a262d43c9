/*
 * Declares the invited friends screen and the widgets it fills; showing it runs Refresh, so a
 * reopened screen reads the model again.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

struct WxGameInviteFriendViewController : UIController {
  Engine::Ref<Engine::Text> InviteFriendCountText;
  Engine::Ref<Engine::RecyclingList> TaskListAdapter;
  Engine::Ref<Engine::Button> btnClose;
};
// Reflection sees only the members listed here, so a new widget must be added to the list too.
BOOST_DESCRIBE_STRUCT(WxGameInviteFriendViewController, (UIController),
                      (InviteFriendCountText, TaskListAdapter, btnClose))

/// Rewards for friends who came through the player's invitation.
class WxGameInviteFriendView : public Screen<WxGameInviteFriendViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
