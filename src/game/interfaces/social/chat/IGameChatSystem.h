#pragma once
#include <functional>

#include "engine/core/Task.h"
#include "game/chat.pb.h"

namespace App::Runtime::Modules {

enum class ChatChannelType { AllWorld = 0, CurRealm = 1, Guild = 2 };

class IGameChatSystem {
 public:
  using Done = std::function<void()>;

  virtual ~IGameChatSystem() = default;
  /// Calls back once the channels are known.
  virtual void GetReady(Done callback) = 0;
  /// Requests the channels again.
  virtual void GetNewData(Done callback) = 0;
  /// Returns whether the message was sent. If it was refused, a toast says why.
  virtual Engine::Task<bool> SendChatMsg(int32_t channelId, Protobuf::ChatMsgData message) = 0;
  /// Fetches new messages. Never calls back for a channel that the player can't use.
  virtual Engine::Task<> RefreshChatMsg(ChatChannelType type, Done onComplete) = 0;
};

/// The server has accepted the player's message.
struct GameChatViewEvent {
  ChatChannelType chatChannelType{};
  Protobuf::ChatMsgData chatMsg;
};

}  // namespace App::Runtime::Modules

namespace App::Runtime::View {

/// Opens "GameChatView" on one of its channels.
struct GameChatViewParam {
  Modules::ChatChannelType ChannelType{};
};

}  // namespace App::Runtime::View
