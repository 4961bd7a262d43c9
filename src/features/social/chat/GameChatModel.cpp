#include "features/social/chat/GameChatModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"

namespace App::Runtime::Modules {

void GameChatModel::SetChannelData(const Protobuf::GetChannelDataResponse& channels) {
  auto former = std::exchange(channels_, {});
  for (const auto& told : channels.channel_data_list()) {
    auto type = static_cast<ChatChannelType>(told.type());
    channels_[type] = {
        .ChannelId = told.channel_id(), .Type = type, .RealmId = told.realm_id(), .GuildId = told.guild_id()};
  }
  for (const auto& [type, channel] : former)
    if (GetChannelData(type).ChannelId != channel.ChannelId) messages_.erase(type);
  isReady_ = true;
}

ChannelData GameChatModel::GetChannelData(ChatChannelType type) const {
  auto channel = channels_.find(type);
  return channel == channels_.end() ? ChannelData{.Type = type} : channel->second;
}

void GameChatModel::SetLastSendTime(ChatChannelType type, int64_t seconds) {
  if (auto channel = channels_.find(type); channel != channels_.end()) channel->second.LastSendTime = seconds;
}

void GameChatModel::SetChatMsg(ChatChannelType type, const std::vector<ChatMsg>& messages) {
  constexpr size_t mostMessages = 300;
  auto& all = messages_[type];
  if (all.size() + messages.size() > mostMessages) all.clear();
  Engine::Append(all, messages);
  if (auto channel = channels_.find(type); channel != channels_.end())
    for (const ChatMsg& message : messages)
      channel->second.LastMsgId = std::max(channel->second.LastMsgId, message.msg_id());
}

const std::vector<GameChatModel::ChatMsg>& GameChatModel::GetChatMsg(ChatChannelType type) const {
  static const std::vector<ChatMsg> none;
  auto messages = messages_.find(type);
  return messages == messages_.end() ? none : messages->second;
}

std::span<const Cfg::GameChatEmojiCfg> GameChatModel::GameChatEmojiItemDatas() const {
  return Rows().GameChatEmoji.DataList();
}

const Cfg::GameChatEmojiCfg* GameChatModel::GetGameChatEmojiCfgByEmojiId(int32_t id) const {
  const auto* emoji = Rows().GameChatEmoji.GetOrDefault(id);
  if (!emoji && id != TextMessage)
    Engine::Log::Warning("无效的表情ID：{}。应在范围内 [0, {}]。", id, std::ssize(GameChatEmojiItemDatas()) - 1);
  return emoji;
}

void GameChatModel::ClearData() {
  channels_.clear();
  messages_.clear();
  isReady_ = false;
}

}  // namespace App::Runtime::Modules
