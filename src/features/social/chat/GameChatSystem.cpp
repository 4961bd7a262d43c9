#include "features/social/chat/GameChatSystem.h"

#include "features/social/chat/IGameChatModel.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/SocialApis.h"

namespace App::Runtime::Modules {

using Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

void GameChatSystem::GetReady(Done callback) { Fetch(std::move(callback), false); }
void GameChatSystem::GetNewData(Done callback) { Fetch(std::move(callback), true); }

void GameChatSystem::Fetch(Done callback, bool isOld) {
  auto ask = [this](Kestrel::App::Api::ReplyCallback done) {
    GetUtility<ApiEndPoint>()->GameChatApi->GetChannelData([this, done](const Reply& reply) {
      if (auto channels = reply.IfSucceeded<Protobuf::GetChannelDataResponse>())
        GetModel<IGameChatModel>()->SetChannelData(*channels);
      done(reply);
    });
  };
  ready_.Run(std::move(callback),
             {.isReady = [this] { return GetModel<IGameChatModel>()->IsReady(); }, .send = ask, .isOld = isOld});
}

Engine::Task<bool> GameChatSystem::SendChatMsg(int32_t channelId, Protobuf::ChatMsgData message) {
  constexpr double spacing = 5;  // seconds between two messages of a channel
  constexpr std::string_view noMember = "您还不是公会成员，不能发送公会消息！";
  auto refuse = [](std::string_view text) {
    Helper::StaticHelper::ShowToast(text);
    return false;
  };
  auto type = static_cast<ChatChannelType>(message.type());
  ChannelData channel = GetModel<IGameChatModel>()->GetChannelData(type);
  if (TimeUtil::CurrentUnixTime() - static_cast<double>(channel.LastSendTime) < spacing)
    co_return refuse("您发言过快，请稍后再试");
  if (channel.ChannelId == -1) co_return refuse(noMember);
  if (type == ChatChannelType::Guild) {
    IGuildModel* guild = GetModel<IGuildModel>();
    if (!guild || !guild->IsPlayerInGuild()) co_return refuse(noMember);
  }
  GetUtility<ApiEndPoint>()->GameChatApi->SendChatMsg(channelId, message, [this, type, message](const Reply& reply) {
    if (reply.ShowRefusal()) return;
    SendEvent(GameChatViewEvent{type, message});
    if (type == ChatChannelType::Guild) SendEvent<GuildRefreshEvent>();
    GetModel<IGameChatModel>()->SetLastSendTime(type, TimeUtil::CurrentUnixSeconds());
  });
  co_return true;
}

Engine::Task<> GameChatSystem::RefreshChatMsg(ChatChannelType type, Done onComplete) {
  ChannelData channel = GetModel<IGameChatModel>()->GetChannelData(type);
  if (channel.ChannelId == -1) co_return;
  GetUtility<ApiEndPoint>()->GameChatApi->RefreshChatMsg(
      channel.ChannelId, channel.LastMsgId,
      [this, type, id = channel.ChannelId, onComplete = std::move(onComplete)](const Reply& reply) {
        IGameChatModel& model = *GetModel<IGameChatModel>();
        if (model.GetChannelData(type).ChannelId != id) return;
        auto news = reply.IfSucceeded<Protobuf::RefreshMsgResponse>();
        if (news) model.SetChatMsg(type, {news->chat_msg_data_list().begin(), news->chat_msg_data_list().end()});
        if (onComplete) onComplete();
        if (news) SendEvent<GuildGameChatEvent>();
      });
}

}  // namespace App::Runtime::Modules
