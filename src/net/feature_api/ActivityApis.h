/*
 * Declares the classes through which activities, tasks and the tutorial send requests to the
 * server. They derive from `FeatureApiBase`, whose sending functions their methods use, and
 * declare no fields of their own, so no call depends on an earlier one within a class. Results
 * come back in one of three ways: through an optional callback, through a task to await, or not at
 * all to the caller. Default callbacks are given here and must not be repeated in the definitions,
 * since C++ allows a default argument only once.
 */
#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace Cfg::Shop {
// With its underlying type fixed, the enum can be passed by value without its full definition. The
// type here must match the one in that definition.
enum class LotteryDrawType : int32_t;
}

/// Activities, tasks and the tutorial.
namespace App::Runtime::Api {

/// First-charge gifts and the reward for rating the game.
class ActivityApi : public FeatureApiBase {
 public:
  void GetActivityData(int32_t activityId, int32_t activityType);
  void GetAllActivityData();
  // For callers who must have the data before they go on; `GetActivityData` sends the same request
  // without a result.
  Engine::Task<Reply> GetActivityDataAsync(int32_t activityId, int32_t activityType);
  void ReceiveChargeAward(int32_t giftId, int32_t activityId, ReplyCallback callback = {});
  void SetScoreIosScoreReward(ReplyCallback callback = {});
  void ReceiveIosScoreReward(ReplyCallback callback = {});
};

/// Activities that the operators run.
class OperationActivityApi : public FeatureApiBase {
 public:
  void OperationActivityResult(int32_t activityID, ReplyCallback callback = {});
  // The activity's id comes first here, as in the other methods of this class that take one.
  void Lottery(int32_t opActivityId, bool isAd, Cfg::Shop::LotteryDrawType drawType, ReplyCallback callback = {});
  void SelectWishItem(int32_t opActivityId, int32_t id, ReplyCallback callback = {});
  void ReceiveVitality(int32_t opActivityId, int32_t vitalityType, ReplyCallback callback = {});
  void ReceiveAccruedRechargeReward(int32_t opActivityId, int32_t id, ReplyCallback callback = {});
  void UpdateOperationActivityNewDay(ReplyCallback callback = {});
  void ReceiveCuriosaReward(int32_t opActivityId, ReplyCallback callback = {});
  void ExchangeCuriosa(int32_t opActivityId, int32_t cid, ReplyCallback callback = {});
  void ReceiveRechargeDayReward(int32_t opActivityId, int32_t cid, ReplyCallback callback = {});
  void SignLuckyDrawCard(int32_t activityId, bool isSingleDraw, const std::string& name, ReplyCallback callback = {});
  void SignLuckyAccruedLuckyDraw(int32_t activityId, int32_t rewardIndex, ReplyCallback callback = {});
  void ReceivedActivityTaskReward(int32_t activityId, int32_t taskId, ReplyCallback callback = {});
  void SignLuckyCat(int32_t activityId, int32_t timesId, int32_t multipleId, ReplyCallback callback = {});
};

/// The seven-day celebration.
class SevenDayCelebrationApi : public FeatureApiBase {
 public:
  void ReceiveSevenDayCelebrationTaskReward(int32_t taskId, ReplyCallback callback = {});
  void ReceiveSevenDayCelebrationNodeReward(int32_t nodeid, ReplyCallback callback = {});
  void BuySevenDayCelebrationWelfareReward(int32_t welfareRewardId, ReplyCallback callback = {});
  void RefreshNewDayData(ReplyCallback callback = {});
  void SevenDayCelebrationWelfareDayRedDotState(int32_t day, ReplyCallback callback = {});
};

/// Rewards of the first seven days.
class SevenDayLoginApi : public FeatureApiBase {
 public:
  // Neither method takes an argument or a callback, so the caller can't react to the reply
  // directly.
  void ReceiveReward();
  void EnterNewDay();
};

/// Festivals and their board games.
class FestivalActivityApi : public FeatureApiBase {
 public:
  void GetFestivalActivityData(int32_t activityId, ReplyCallback callback = {});
  void AddTaskFinishCount(int32_t activityId, int32_t taskId);
  void ClaimTaskReward(int32_t activityId, int32_t taskId);
  void BoardGameMove(int32_t activityId, int32_t moveCount);
  void ClaimRoundReward(int32_t activityId, int32_t rewardIndex);
  void BuyToken(int32_t activityId, int64_t buyNum);
};

/// Questionnaires.
class QuestionnaireApi : public FeatureApiBase {
 public:
  // Has no default callback, unlike most methods here, so each caller must say what happens with
  // the result.
  void GetQuestionnaireData(int32_t questionnaireId, std::function<void(bool)> callback);
  void ReceiveQuestionnaireReward(int32_t questionnaireId, int32_t status);
};

/// Clubs and invited friends.
class WxGameActivityApi : public FeatureApiBase {
 public:
  void EnterWxClub(ReplyCallback callback = {});
  void ReceiveInviteFriendReward(int32_t taskId, ReplyCallback callback = {});
  // Keep the order of the two ids: they share a type, and the compiler can't tell them apart.
  void OnInviteFriendEnterGame(int64_t invitePlayerId, int64_t sourcePlayerId, ReplyCallback callback = {});
  void EnterNewDay(ReplyCallback callback = {});
};

/// The tutorial groups that are done.
class GuideApi : public FeatureApiBase {
 public:
  // Reads back what `UpdateGuideData` stores; await it before relying on the groups that are done.
  Engine::Task<Reply> GetGuideData();
  /// All groups that are done, as the server keeps them: "[3,5]".
  void UpdateGuideData(const std::vector<int32_t>& list);
};

/// Tasks of the tutorial.
class GuideTaskApi : public FeatureApiBase {
 public:
  // Takes ids of tutorial tasks. `TaskApi::ReceiveReward` looks the same but sends to another
  // route.
  void ReceiveReward(int32_t id, ReplyCallback callback = {});
};

/// Daily and main-line tasks.
class TaskApi : public FeatureApiBase {
 public:
  void GetAllTaskData(ReplyCallback callback = {});
  void ReceiveReward(int32_t id, ReplyCallback callback = {});
  void TaskTimeChange(ReplyCallback callback = {});
  void OneKeyReceiveReward(ReplyCallback callback = {});
  void WatchAd(ReplyCallback callback = {});
  void RecordSharerTaskProgress(int64_t sharerUid, ReplyCallback callback = {});
  void ShareGame(ReplyCallback callback = {});
};

}  // namespace App::Runtime::Api
