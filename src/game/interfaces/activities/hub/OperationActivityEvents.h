#pragma once
#include <cstdint>

/// Events about activities, on the architecture's bus: screens and red dots update on them.
namespace App::Runtime::GameLogic::OperationActivity {

/// The server has opened or closed an activity. All others in the same reply are already up to date.
struct OperationActivityResultEvent {
  int32_t OpActivityId = 0;
  bool IsOpen = false;
};
/// The first message of a new day has arrived: daily counters have been reset.
struct UpdateNewDayDataEvent {};

struct RefreshVitalityStateEvent {};

struct SuccessReceiveAccruedRechargeEvent {};
struct AccruedRechargeNumChangeEvent {};
struct AccruedRechageRewardRedEvent {};

struct ReceiveRechargeDayRewardEvent {};

struct ReceiveCuriosaRewardEvent {};
struct CuriosaRewardRedDotEvent {};
struct ExchangeCuriosaEvent {};

struct ExchangeWishItemEvent {};
struct FreeSingleLotteryNumRedDotEvent {};

struct SignLuckyDrawCardEvent {};
struct SignLuckyAccruedLuckyDrawEvent {};
struct UpdateLuckyDrawTaskDataEvent {};

struct UpdateLuckyCatTaskDataEvent {};
struct LuckyCatCanGetRewardEvent {};

}  // namespace App::Runtime::GameLogic::OperationActivity
