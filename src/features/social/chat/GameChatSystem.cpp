#include "features/social/chat/GameChatSystem.h"

#include "features/social/GuildEvents.h"
#include "features/social/IGameChatModel.h"
#include "features/social/IGuildModel.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

/// Who joins or leaves a guild gets or loses its channel, whichever screen he is on.
void GameChatSystem::OnInit() {
  handlers_.Add(RegisterEvent<GuildRefreshEvent>([this] {
    const IGameChatModel& chat = *GetModel<IGameChatModel>();
    IGuildModel* guild = GetModel<IGuildModel>();
    int64_t mine = guild && guild->IsPlayerInGuild() ? guild->GetGuildData().GuildId : 0;
    if (chat.IsReady() && chat.GetChannelData(ChatChannelType::Guild).GuildId != mine) GetNewData({});
  }));
}

void GameChatSystem::ClearData() {
  ++account_;
  isLoading_ = false;
}

void GameChatSystem::GetReady(Done callback) {
  if (GetModel<IGameChatModel>()->IsReady()) return callback();
  if (std::exchange(isLoading_, true)) return;
  GetNewData([this, callback = std::move(callback)] {
    isLoading_ = false;
    if (GetModel<IGameChatModel>()->IsReady()) callback();
  });
}

void GameChatSystem::GetNewData(Done callback) {
  GetUtility<ApiEndPoint>()->GameChatApi.GetChannelData(
      [this, callback = std::move(callback), account = account_](const Reply& reply) {
        if (account != account_) return;
        if (auto channels = reply.Accepted<Protobuf::GetChannelDataResponse>())
          GetModel<IGameChatModel>()->SetChannelData(*channels);
        if (callback) callback();
      });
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
  GetUtility<ApiEndPoint>()->GameChatApi.SendChatMsg(
      channelId, message, [this, type, message, account = account_](const Reply& reply) {
        if (account != account_ || !reply.IsAccepted()) return;
        SendEvent(GameChatViewEvent{type, message});
        if (type == ChatChannelType::Guild) SendEvent<GuildRefreshEvent>();
        GetModel<IGameChatModel>()->SetLastSendTime(type, static_cast<int64_t>(TimeUtil::CurrentUnixTime()));
      });
  co_return true;
}

Engine::Task<> GameChatSystem::RefreshChatMsg(ChatChannelType type, Done onComplete) {
  ChannelData channel = GetModel<IGameChatModel>()->GetChannelData(type);
  if (channel.ChannelId == -1) co_return;
  GetUtility<ApiEndPoint>()->GameChatApi.RefreshChatMsg(
      channel.ChannelId, channel.LastMsgId,
      [this, type, id = channel.ChannelId, onComplete = std::move(onComplete), account = account_](const Reply& reply) {
        IGameChatModel& model = *GetModel<IGameChatModel>();
        if (account != account_ || model.GetChannelData(type).ChannelId != id) return;
        auto news = reply.Accepted<Protobuf::RefreshMsgResponse>();
        if (news) model.SetChatMsg(type, {news->chat_msg_data_list().begin(), news->chat_msg_data_list().end()});
        if (onComplete) onComplete();
        if (news) SendEvent<GuildGameChatEvent>();
      });
}

}  // namespace App::Runtime::Modules
