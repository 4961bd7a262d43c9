/*
 * Turns the calls of the activity, task and tutorial APIs into protobuf requests and hands them to
 * the server under fixed routes. A method typically fills a request on its stack and passes it to
 * `Send`, or to `SendAsync` where the caller awaits the `Reply`. The methods keep no state and
 * check none of their arguments, so ids and counts go out as given. Callbacks are moved on, and a
 * method with neither callback nor task gives its caller no direct sign of the outcome. Routes are
 * plain strings that the compiler can't check, so their spelling and mixed case, such as `task`
 * beside `GuideTask`, must be kept.
 */
#include "net/feature_api/ActivityApis.h"

#include <fmt/ranges.h>

#include "game/activities.pb.h"
#include "game/chapters.pb.h"
#include "game/mini_games.pb.h"
#include "game/questionnaires.pb.h"
#include "game/requests_items.pb.h"
#include "game/requests_players.pb.h"

namespace App::Runtime::Api {

// Sends the same message to the same route as `GetActivityDataAsync`, but the caller can't wait
// for the reply here. A field added to one of the two belongs in the other as well.
void ActivityApi::GetActivityData(int32_t activityId, int32_t activityType) {
  Protobuf::GetActivityDataRequest request;
  request.set_activity_id(activityId);
  request.set_activity_type(activityType);
  Send("api/v1/Activity/GetActivityData", request);
}

void ActivityApi::GetAllActivityData() {
  Protobuf::GetAllActivityDataRequest request;
  Send("api/v1/Activity/GetAllActivityData", request);
}

// Not a coroutine itself: it fills the request and returns the task of `SendAsync`. The request is
// a local, so it ends when this method returns and not when the reply arrives.
Engine::Task<Reply> ActivityApi::GetActivityDataAsync(int32_t activityId, int32_t activityType) {
  Protobuf::GetActivityDataRequest request;
  request.set_activity_id(activityId);
  request.set_activity_type(activityType);
  return SendAsync("api/v1/Activity/GetActivityData", request);
}

// `Requset` is how the generated message type is spelled, here and in several requests below.
// Correcting it only in this file would not compile.
void ActivityApi::ReceiveChargeAward(int32_t giftId, int32_t activityId, ReplyCallback callback) {
  Protobuf::ReceiveChargeAwardRequset request;
  request.set_gift_id(giftId);
  request.set_activity_id(activityId);
  Send("api/v1/Activity/ReceiveChargeAward", request, std::move(callback));
}

// Neither this message nor that of `ReceiveIosScoreReward` has a field set, so the route and
// message type alone tell the two calls apart.
void ActivityApi::SetScoreIosScoreReward(ReplyCallback callback) {
  Protobuf::SetScoreIosScoreRewardRequest request;
  Send("api/v1/Activity/SetScoreIosScoreReward", request, std::move(callback));
}

void ActivityApi::ReceiveIosScoreReward(ReplyCallback callback) {
  Protobuf::ReceiveIosScoreRewardRequest request;
  Send("api/v1/Activity/ReceiveIosScoreReward", request, std::move(callback));
}

// The id goes into `operation_activity_id` here, while the other methods of this class that take
// an activity fill `op_activity_id` or `activity_id`.
void OperationActivityApi::OperationActivityResult(int32_t activityID, ReplyCallback callback) {
  Protobuf::OperationActivityResultRequest request;
  request.set_operation_activity_id(activityID);
  Send("api/v1/operationActivity/OperationActivityResult", request, std::move(callback));
}

// The message is named after the wish box although the route just says `Lottery`, so searching for
// one name doesn't find the other.
void OperationActivityApi::Lottery(int32_t opActivityId, bool isAd, Cfg::Shop::LotteryDrawType drawType,
                                   ReplyCallback callback) {
  Protobuf::WishBoxLotteryRequest request;
  request.set_op_activity_id(opActivityId);
  request.set_is_ad(isAd);
  // A scoped enum doesn't convert to an integer by itself, hence the cast. The enum's numbers are
  // thereby part of the protocol: an enumerator with the value 2 goes out as 2, and renumbering it
  // would change what the server receives.
  request.set_lottery_type(static_cast<int32_t>(drawType));
  Send("api/v1/operationActivity/Lottery", request, std::move(callback));
}

void OperationActivityApi::SelectWishItem(int32_t opActivityId, int32_t id, ReplyCallback callback) {
  Protobuf::SelectWishItemRequest request;
  request.set_op_activity_id(opActivityId);
  request.set_wish_item_id(id);
  Send("api/v1/operationActivity/SelectWishItem", request, std::move(callback));
}

// The parameter is called a type, but it is sent as `vitality_id`.
void OperationActivityApi::ReceiveVitality(int32_t opActivityId, int32_t vitalityType, ReplyCallback callback) {
  Protobuf::ReceiveActivityVitalityRequest request;
  request.set_op_activity_id(opActivityId);
  request.set_vitality_id(vitalityType);
  Send("api/v1/operationActivity/ReceiveVitality", request, std::move(callback));
}

void OperationActivityApi::ReceiveAccruedRechargeReward(int32_t opActivityId, int32_t id, ReplyCallback callback) {
  Protobuf::ReceiveAccruedRechargeRewardRequest request;
  request.set_op_activity_id(opActivityId);
  request.set_id(id);
  Send("api/v1/operationActivity/ReceiveAccruedRechargeReward", request, std::move(callback));
}

// Names no activity, so the request isn't tied to a single one, unlike the other calls of this
// class.
void OperationActivityApi::UpdateOperationActivityNewDay(ReplyCallback callback) {
  Protobuf::UpdateOperationActivityNewDayRequest request;
  Send("api/v1/operationActivity/UpdateOperationActivityNewDay", request, std::move(callback));
}

void OperationActivityApi::ReceiveCuriosaReward(int32_t opActivityId, ReplyCallback callback) {
  Protobuf::ReceiveCuriosaRewardRequest request;
  request.set_op_activity_id(opActivityId);
  Send("api/v1/operationActivity/ReceiveCuriosaReward", request, std::move(callback));
}

// `cid` is sent as `curiosa_exchange_id` here but as `day_rewardid` in `ReceiveRechargeDayReward`.
// The same parameter name stands for two different kinds of id.
void OperationActivityApi::ExchangeCuriosa(int32_t opActivityId, int32_t cid, ReplyCallback callback) {
  Protobuf::ExchangeCuriosaRequest request;
  request.set_op_activity_id(opActivityId);
  request.set_curiosa_exchange_id(cid);
  Send("api/v1/operationActivity/ExchangeCuriosa", request, std::move(callback));
}

void OperationActivityApi::ReceiveRechargeDayReward(int32_t opActivityId, int32_t cid, ReplyCallback callback) {
  Protobuf::ReceiveRechargeDayRewardRequest request;
  request.set_op_activity_id(opActivityId);
  request.set_day_rewardid(cid);
  Send("api/v1/operationActivity/ReceiveRechargeDayReward", request, std::move(callback));
}

// The name is copied into the message, so the caller's string only has to live until this call
// returns.
void OperationActivityApi::SignLuckyDrawCard(int32_t activityId, bool isSingleDraw, const std::string& name,
                                             ReplyCallback callback) {
  Protobuf::SignLuckyDrawCardRequset request;
  request.set_is_single_draw(isSingleDraw);
  request.set_activity_id(activityId);
  request.set_name(name);
  Send("api/v1/operationActivity/SignLuckyDrawCard", request, std::move(callback));
}

// The index goes out unshifted: 2 is sent as 2. Caller and server must therefore count from the
// same start.
void OperationActivityApi::SignLuckyAccruedLuckyDraw(int32_t activityId, int32_t rewardIndex, ReplyCallback callback) {
  Protobuf::SignLuckyAccruedLuckyDrawRequset request;
  request.set_index(rewardIndex);
  request.set_activity_id(activityId);
  Send("api/v1/operationActivity/SignLuckyAccruedLuckyDraw", request, std::move(callback));
}

void OperationActivityApi::ReceivedActivityTaskReward(int32_t activityId, int32_t taskId, ReplyCallback callback) {
  Protobuf::ReceivedActivityTaskRewardRequset request;
  request.set_task_id(taskId);
  request.set_activity_id(activityId);
  Send("api/v1/operationActivity/ReceivedActivityTaskReward", request, std::move(callback));
}

// `timesId` fills the field `id`, and `multipleId` fills `multiple_id`. All three arguments are
// plain integers, so the compiler won't notice if a caller swaps them.
void OperationActivityApi::SignLuckyCat(int32_t activityId, int32_t timesId, int32_t multipleId,
                                        ReplyCallback callback) {
  Protobuf::SignLuckyCatRequset request;
  request.set_op_activity_id(activityId);
  request.set_id(timesId);
  request.set_multiple_id(multipleId);
  Send("api/v1/operationActivity/SignLuckyCat", request, std::move(callback));
}

void SevenDayCelebrationApi::ReceiveSevenDayCelebrationTaskReward(int32_t taskId, ReplyCallback callback) {
  Protobuf::ReceiveSevenDayCelebrationTaskRewardRequest request;
  request.set_task_id(taskId);
  Send("api/v1/SevenDayCelebration/ReceiveSevenDayCelebrationTaskReward", request, std::move(callback));
}

void SevenDayCelebrationApi::ReceiveSevenDayCelebrationNodeReward(int32_t nodeid, ReplyCallback callback) {
  Protobuf::ReceiveSevenDayCelebrationNodeRewardRequest request;
  request.set_nodeid(nodeid);
  Send("api/v1/SevenDayCelebration/ReceiveSevenDayCelebrationNodeReward", request, std::move(callback));
}

// Just the reward's id is sent; neither a day nor a price goes with it.
void SevenDayCelebrationApi::BuySevenDayCelebrationWelfareReward(int32_t welfareRewardId, ReplyCallback callback) {
  Protobuf::BuySevenDayCelebrationWelfareRewardRequest request;
  request.set_id(welfareRewardId);
  Send("api/v1/SevenDayCelebration/BuySevenDayCelebrationWelfareReward", request, std::move(callback));
}

// The route and the message repeat the class's name before `RefreshNewDayData`, so both are longer
// than the method's name suggests.
void SevenDayCelebrationApi::RefreshNewDayData(ReplyCallback callback) {
  Protobuf::SevenDayCelebrationRefreshNewDayDataRequest request;
  Send("api/v1/SevenDayCelebration/SevenDayCelebrationRefreshNewDayData", request, std::move(callback));
}

void SevenDayCelebrationApi::SevenDayCelebrationWelfareDayRedDotState(int32_t day, ReplyCallback callback) {
  Protobuf::SevenDayCelebrationWelfareDayRedDotStateRequest request;
  request.set_day(day);
  Send("api/v1/SevenDayCelebration/SevenDayCelebrationWelfareDayRedDotState", request, std::move(callback));
}

// Uses the form of `Send` that takes nothing but a route. There is no callback, so code that needs
// the result has to get it another way, for instance through `ApiEndPoint::SubscribeProtoMsg`.
void SevenDayLoginApi::ReceiveReward() { Send("api/v1/SevenDayLogin/ReceiveReward"); }

void SevenDayLoginApi::EnterNewDay() { Send("api/v1/SevenDayLogin/EnterNewDay"); }

// The only call of this class with a callback; the others are sent without one.
void FestivalActivityApi::GetFestivalActivityData(int32_t activityId, ReplyCallback callback) {
  Protobuf::GetFestivalActivityDataRequest request;
  request.set_activity_id(activityId);
  Send("api/v1/FestivalActivity/GetFestivalActivityData", request, std::move(callback));
}

// The message says which task has advanced but not by how much.
void FestivalActivityApi::AddTaskFinishCount(int32_t activityId, int32_t taskId) {
  Protobuf::AddTaskFinishCountRequest request;
  request.set_activity_id(activityId);
  request.set_task_id(taskId);
  Send("api/v1/FestivalActivity/AddTaskFinishCount", request);
}

void FestivalActivityApi::ClaimTaskReward(int32_t activityId, int32_t taskId) {
  Protobuf::ClaimTaskRewardRequest request;
  request.set_activity_id(activityId);
  request.set_task_id(taskId);
  Send("api/v1/FestivalActivity/ClaimTaskReward", request);
}

void FestivalActivityApi::BoardGameMove(int32_t activityId, int32_t moveCount) {
  Protobuf::BoardGameMoveRequest request;
  request.set_activity_id(activityId);
  request.set_move_count(moveCount);
  Send("api/v1/FestivalActivity/BoardGameMove", request);
}

void FestivalActivityApi::ClaimRoundReward(int32_t activityId, int32_t rewardIndex) {
  Protobuf::ClaimRoundRewardRequest request;
  request.set_activity_id(activityId);
  request.set_reward_index(rewardIndex);
  Send("api/v1/FestivalActivity/ClaimRoundReward", request);
}

// The amount is 64 bits wide, unlike `moveCount` in `BoardGameMove`. Narrowing it on the way here
// would cut large amounts.
void FestivalActivityApi::BuyToken(int32_t activityId, int64_t buyNum) {
  Protobuf::BuyTokenRequest request;
  request.set_activity_id(activityId);
  request.set_buy_num(buyNum);
  Send("api/v1/FestivalActivity/BuyToken", request);
}

// The caller gets a plain `bool` instead of the `Reply`; `ToFlag` wraps his callback into the form
// that `Send` takes.
void QuestionnaireApi::GetQuestionnaireData(int32_t questionnaireId, std::function<void(bool)> callback) {
  Protobuf::QuestionnaireGetDataRequest request;
  request.set_questionnaire_id(questionnaireId);
  Send("api/v1/Questionnaire/GetQuestionnaireData", request, ToFlag(std::move(callback)));
}

void QuestionnaireApi::ReceiveQuestionnaireReward(int32_t questionnaireId, int32_t status) {
  Protobuf::QuestionnaireReceiveRewardRequest request;
  // The fields belong to the nested message `data`. `mutable_data()` creates it on the first call
  // and returns the same one on the second, so both values end up together.
  request.mutable_data()->set_questionnaire_id(questionnaireId);
  request.mutable_data()->set_status(status);
  Send("api/v1/Questionnaire/ReceiveQuestionnaireReward", request);
}

// The route also names the club reward, which the method's name leaves out.
void WxGameActivityApi::EnterWxClub(ReplyCallback callback) {
  Protobuf::EnterWxClubRequest request;
  Send("api/v1/WxGameActivity/EnterAndReceiveClubReward", request, std::move(callback));
}

void WxGameActivityApi::ReceiveInviteFriendReward(int32_t taskId, ReplyCallback callback) {
  Protobuf::InviteFriendReceiveRewardRequest request;
  request.set_task_id(taskId);
  Send("api/v1/WxGameActivity/ReceiveInviteFriendReward", request, std::move(callback));
}

// Both ids have the same type, so a swapped call still compiles. The invited player comes first
// and the source second.
void WxGameActivityApi::OnInviteFriendEnterGame(int64_t invitePlayerId, int64_t sourcePlayerId,
                                                ReplyCallback callback) {
  Protobuf::InviteFriendEnterGameRequest request;
  request.set_invite_player_id(invitePlayerId);
  request.set_source_player_id(sourcePlayerId);
  Send("api/v1/WxGameActivity/OnInviteFriendEnterGame", request, std::move(callback));
}

// Reuses the message type of `EnterWxClub`, with no field set in either case, so only the route
// separates the two requests.
void WxGameActivityApi::EnterNewDay(ReplyCallback callback) {
  Protobuf::EnterWxClubRequest request;
  Send("api/v1/WxGameActivity/EnterNewDay", request, std::move(callback));
}

Engine::Task<Reply> GuideApi::GetGuideData() {
  Protobuf::GetGuideDataRequest request;
  return SendAsync("api/v1/Guide/GetGuideData", request);
}

// Sends the list as a whole, with nothing added from earlier calls. A caller who passes just the
// newest group would leave the others out of the request.
void GuideApi::UpdateGuideData(const std::vector<int32_t>& list) {
  Protobuf::UpdateGuideDataRequest request;
  // The field is text, so the ids are written as an array without spaces: 3 and 5 become "[3,5]",
  // and an empty list becomes "[]". Order and duplicates stay as the caller gave them.
  request.set_completed_group_ids(fmt::format("[{}]", fmt::join(list, ",")));
  Send("api/v1/Guide/UpdateGuideData", request);
}

// Shares its message type with `TaskApi::ReceiveReward`. Only the route says which kind of task
// the id belongs to, so an id must go through the matching class.
void GuideTaskApi::ReceiveReward(int32_t id, ReplyCallback callback) {
  Protobuf::ReceiveTaskRewardRequest request;
  request.set_id(id);
  Send("api/v1/GuideTask/ReceiveReward", request, std::move(callback));
}

void TaskApi::GetAllTaskData(ReplyCallback callback) {
  Protobuf::GetAllTaskDataRequest request;
  Send("api/v1/task/GetAllTaskData", request, std::move(callback));
}

void TaskApi::ReceiveReward(int32_t id, ReplyCallback callback) {
  Protobuf::ReceiveTaskRewardRequest request;
  request.set_id(id);
  Send("api/v1/task/ReceiveReward", request, std::move(callback));
}

void TaskApi::TaskTimeChange(ReplyCallback callback) {
  Protobuf::TaskTimeChangeRequest request;
  Send("api/v1/task/TaskTimeChange", request, std::move(callback));
}

// Sends no ids, so which rewards are claimed is not decided here.
void TaskApi::OneKeyReceiveReward(ReplyCallback callback) {
  Protobuf::OneKeyReceiveTaskRewardRequest request;
  Send("api/v1/task/OneKeyReceiveReward", request, std::move(callback));
}

// Borrows the shop's message type. No field is set, so the route alone says that the ad was
// watched for tasks.
void TaskApi::WatchAd(ReplyCallback callback) {
  Protobuf::ShopWatchAdRequest request;
  Send("api/v1/task/WatchAd", request, std::move(callback));
}

void TaskApi::RecordSharerTaskProgress(int64_t sharerUid, ReplyCallback callback) {
  Protobuf::RecordSharerTaskProgressRequest request;
  request.set_sharer_uid(sharerUid);
  Send("api/v1/task/RecordSharerTaskProgress", request, std::move(callback));
}

void TaskApi::ShareGame(ReplyCallback callback) {
  Protobuf::ShareGameRequest request;
  Send("api/v1/task/ShareGame", request, std::move(callback));
}

}  // namespace App::Runtime::Api
