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
  /// Asks for the channels anew.
  virtual void GetNewData(Done callback) = 0;
  /// Answers whether the message was sent; a refusal shows a toast.
  virtual Engine::Task<bool> SendChatMsg(int32_t channelId, Protobuf::ChatMsgData message) = 0;
  /// Fetches what was written meanwhile. A channel that the player may not use never calls back.
  virtual Engine::Task<> RefreshChatMsg(ChatChannelType type, Done onComplete) = 0;
};

/// The server has taken the player's message.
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
