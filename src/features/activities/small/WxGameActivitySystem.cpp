/*
 * Handles the club visit, invitations and the daily reset of the mini-game activities. Server
 * messages are copied into WxGameActivityModel by the handlers from OnInit, while the methods send
 * requests. A club visit takes two steps: the button event stores a start time, and the next
 * return to the foreground decides from it whether to report a visit.
 */
#include "features/activities/small/WxGameActivitySystem.h"

#include "engine/core/Loop.h"
#include "features/activities/small/WxGameActivityModel.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/player/IPlayerModel.h"
#include "game/mini_games.pb.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

static void LogEnd(const Reply& reply, std::string_view success, std::string_view failure) {
  if (reply.Succeeded())
    Engine::Log::Info("{}", success);
  else
    Engine::Log::Error("{}{}", failure, reply.ErrMsg());
}

void WxGameActivitySystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::WxGameActivityLoginDataResponse>([this](const auto& data) {
    WxGameActivityModel& model = *GetModel<WxGameActivityModel>();
    model.IsEnterWxGameClub = data.is_recived_enter_wx_club_reward() == 1;
    model.LastLoginTime = data.last_login_time();
    model.InviteFriendCount = data.invite_friend_count();
    // Updates task by task; a status of 1 marks the task as received and any other value as not
    // received.
    for (const auto& task : data.invite_friend_task_infos()) model.SetTaskReceived(task.task_id(), task.status());
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::EnterWxClubResponse>(
      [this](const auto& data) { GetModel<WxGameActivityModel>()->IsEnterWxGameClub = data.is_recived() == 1; }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::InviteFriendReceiveRewardResponse>([this](const auto& data) {
    GetModel<WxGameActivityModel>()->SetTaskReceived(data.task_info().task_id(), data.task_info().status());
  }));
  // The start is taken from real time since startup, which a change of the device's date does not
  // affect.
  handlers_.Add(Brook::Runtime::TypeEventSystem::Global().Register<Kestrel::App::Events::WxGameClubBtnClickedEvent>(
      [this] { shareBeginTime_ = Engine::GetClock().realtimeSinceStartup(); }));
  // The signal fires for both directions; only the end of a pause is a return to the game.
  handlers_.Add(Engine::Loop::Current().pauseChanged.Add([this](bool isPaused) {
    if (!isPaused) OnForeground();
  }));
}

void WxGameActivitySystem::OnForeground() {
  constexpr double shortest = 1;  // seconds; a shorter absence is not a visit
  // Taking the time also clears it, so one tap leads to one report at most and later returns
  // without a tap do nothing.
  auto begin = std::exchange(shareBeginTime_, std::nullopt);
  // A tap at 100.0 with a return at 100.4 is too short and sends nothing; a return at 105.0 sends
  // the request.
  if (!begin || Engine::GetClock().realtimeSinceStartup() - *begin < shortest) return;
  GetUtility<ApiEndPoint>()->WxGameActivityApi->EnterWxClub(
      [](const Reply& reply) { LogEnd(reply, "-----进入游戏圈成功-----", "-----进入游戏圈失败-----"); });
}

void WxGameActivitySystem::ReceiveInviteFriendReward(int32_t taskId) {
  GetUtility<ApiEndPoint>()->WxGameActivityApi->ReceiveInviteFriendReward(taskId, [this](const Reply& reply) {
    // The event is sent only if the reply was not a refusal; in the other case ShowRefusal ends
    // the matter.
    if (!reply.ShowRefusal()) SendEvent<ReceiveInviteFriendRewardEvent>();
  });
}

void WxGameActivitySystem::OnInviteFriendEnterGame(int64_t sourcePlayerId) {
  GetUtility<ApiEndPoint>()->WxGameActivityApi->OnInviteFriendEnterGame(
      GetModel<IPlayerModel>()->PlayerId(), sourcePlayerId,
      [](const Reply& reply) { LogEnd(reply, "-----被好友邀请成功-----", "-----被好友邀请失败-----"); });
}

// Runs as the daily task through Execute. The request goes out only if the server's last day start
// lies on an earlier local day.
void WxGameActivitySystem::EnterNewDay() {
  double now = TimeUtil::CurrentUnixTime();
  auto last = static_cast<double>(GetModel<WxGameActivityModel>()->LastLoginTime);
  // The first test keeps a device clock that is behind the server's time from starting a day. The
  // second leaves out a repeated run on the same local day.
  if (now > last && !TimeUtil::IsLocalSameDay(now, last))
    GetUtility<ApiEndPoint>()->WxGameActivityApi->EnterNewDay([](const Reply&) {});
}

}  // namespace App::Runtime::Modules
