#pragma once
#include "features/activities/small/IWxGameActivitySystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/schedule/IScheduledTask.h"

namespace App::Runtime::Modules {

class WxGameActivitySystem : public Brook::Runtime::AbstractSystem,
                             public IWxGameActivitySystem,
                             public IDailyScheduledTask {
 public:
  void ReceiveInviteFriendReward(int32_t taskId) override;
  void OnInviteFriendEnterGame(int64_t sourcePlayerId) override;
  void Execute() override { EnterNewDay(); }

 protected:
  void OnInit() override;

 private:
  void EnterNewDay();
  /// The player has returned to the game, perhaps from the club.
  void OnForeground();

  std::optional<double> shareBeginTime_;  // real time when the player left for the club, if he has
};

}  // namespace App::Runtime::Modules
