#pragma once
#include <cstdint>

/// What happens to activities, on the architecture's bus: screens and red dots look again.
namespace App::Runtime::GameLogic::OperationActivity {

/// The server has opened an activity, or closed it. All others of the same reply are up to date, too.
struct OperationActivityResultEvent {
  int32_t OpActivityId = 0;
  bool IsOpen = false;
};
/// The first news of a day: what counts by the day has been set back.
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
