#pragma once
#include <span>
#include <vector>

#include "config/economy/Guilds.h"
#include "game/interfaces/social/chat/IGameChatSystem.h"

namespace App::Runtime::Modules {

struct ChannelData {
  int32_t ChannelId = -1;  // -1 if the player can't use it
  ChatChannelType Type{};
  int32_t RealmId = 0, GuildId = 0;
  int64_t LastMsgId = 0;     // the newest message that was fetched
  int64_t LastSendTime = 0;  // Unix seconds of the player's last accepted message
};

/// The channels, and their messages since the game started.
class IGameChatModel {
 public:
  using ChatMsg = Protobuf::ChatMsgData;
  static constexpr int32_t TextMessage = 999;  // used instead of an emoji's id

  virtual ~IGameChatModel() = default;
  /// Forgets the messages of channels that the player has left.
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
