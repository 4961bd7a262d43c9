#pragma once
#include <cstdint>

#include "framework/base/architecture/TypeEventSystem.h"

namespace Kestrel::App::Events {
/// The player has tapped the button that leads to the game's club. Only mini-game hosts send it.
struct WxGameClubBtnClickedEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
}  // namespace Kestrel::App::Events

namespace App::Runtime::Modules {

struct ReceiveInviteFriendRewardEvent {};

/// What friends bring where the game runs inside a mini-game host: a club, and rewards for inviting them.
class IWxGameActivitySystem {
 public:
  virtual ~IWxGameActivitySystem() = default;
  virtual void ReceiveInviteFriendReward(int32_t taskId) = 0;
  /// This player came by an invitation.
  virtual void OnInviteFriendEnterGame(int64_t sourcePlayerId) = 0;
};

}  // namespace App::Runtime::Modules
