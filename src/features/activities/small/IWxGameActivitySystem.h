#pragma once
#include <cstdint>

#include "framework/base/architecture/TypeEventSystem.h"

namespace Kestrel::App::Events {
/// The player has tapped the button that leads to the game's club. Sent only by mini-game hosts.
struct WxGameClubBtnClickedEvent {
  using Bus = Brook::Runtime::GlobalBus;
};
}  // namespace Kestrel::App::Events

namespace App::Runtime::Modules {

struct ReceiveInviteFriendRewardEvent {};

/// Social features for when the game runs inside a mini-game host: a club, and rewards for inviting friends.
class IWxGameActivitySystem {
 public:
  virtual ~IWxGameActivitySystem() = default;
  virtual void ReceiveInviteFriendReward(int32_t taskId) = 0;
  /// Reports that this player has come through an invitation.
  virtual void OnInviteFriendEnterGame(int64_t sourcePlayerId) = 0;
};

}  // namespace App::Runtime::Modules
