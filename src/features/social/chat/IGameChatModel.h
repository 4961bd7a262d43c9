#pragma once
#include <span>
#include <vector>

#include "config/economy/Guilds.h"
#include "features/social/chat/IGameChatSystem.h"

namespace App::Runtime::Modules {

struct ChannelData {
  int32_t ChannelId = -1;  // -1: the player may not use it
  ChatChannelType Type{};
  int32_t RealmId = 0, GuildId = 0;
  int64_t LastMsgId = 0;     // the newest message that was fetched
  int64_t LastSendTime = 0;  // Unix seconds at which the server took the player's last message
};

/// The channels and what was written in them since the game started.
class IGameChatModel {
 public:
  using ChatMsg = Protobuf::ChatMsgData;
  static constexpr int32_t TextMessage = 999;  // in the place of an emoji

  virtual ~IGameChatModel() = default;
  /// What was written in a channel that the player has left is forgotten.
  virtual void SetChannelData(const Protobuf::GetChannelDataResponse& channels) = 0;
  virtual ChannelData GetChannelData(ChatChannelType type) const = 0;
  virtual void SetLastSendTime(ChatChannelType type, int64_t seconds) = 0;
  /// Adds newer messages.
  virtual void SetChatMsg(ChatChannelType type, const std::vector<ChatMsg>& messages) = 0;
  virtual const std::vector<ChatMsg>& GetChatMsg(ChatChannelType type) const = 0;
  virtual bool IsReady() const = 0;
  virtual std::span<const Cfg::GameChatEmojiCfg> GameChatEmojiItemDatas() const = 0;
  /// Null for text messages, and for emojis that this version doesn't know.
  virtual const Cfg::GameChatEmojiCfg* GetGameChatEmojiCfgByEmojiId(int32_t id) const = 0;
};

}  // namespace App::Runtime::Modules
