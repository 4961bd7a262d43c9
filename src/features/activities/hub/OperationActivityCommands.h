/*
 * Carries taps on activity screens to the systems that talk to the server. Each command holds its
 * arguments as fields and looks up its system by interface in OnExecute, so a screen needs no
 * system of its own.
 */
#pragma once
#include "features/activities/hub/IOpActivityAccruedRechargeSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/activities/draws/IOpActivityWishBoxSystem.h"

/// Commands sent by the screens of activities.
namespace App::Runtime::GameLogic::OperationActivity {

// Has no default constructor, so a draw can't be sent with an argument left out.
struct WishBoxLotteryCommand : Brook::Runtime::AbstractCommand {
  WishBoxLotteryCommand(int32_t activityId, bool ad, Cfg::Shop::LotteryDrawType type)
      : opActivityIdp(activityId), isAd(ad), drawType(type) {}
  int32_t opActivityIdp;
  bool isAd;
  Cfg::Shop::LotteryDrawType drawType;
  void OnExecute() { GetSystem<Modules::IOpActivityWishBoxSystem>()->Lottery(opActivityIdp, isAd, drawType); }
};

struct SelectWishItemCommand : Brook::Runtime::AbstractCommand {
  int32_t OpActivityId = 0;
  int32_t Id = 0;
  void OnExecute() { GetSystem<Modules::IOpActivityWishBoxSystem>()->SelectWishItem(OpActivityId, Id); }
};

// The sender must set both ids before sending; they stay 0 otherwise.
struct ReceiveAccruedRewardCommand : Brook::Runtime::AbstractCommand {
  int32_t OpActivityId = 0;
  int32_t Id = 0;
  void OnExecute() { GetSystem<Modules::IOpActivityAccruedRechargeSystem>()->ReceiveAccruedReward(OpActivityId, Id); }
};

}  // namespace App::Runtime::GameLogic::OperationActivity
