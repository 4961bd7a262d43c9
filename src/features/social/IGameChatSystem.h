#pragma once
#include <functional>

#include "game/chat.pb.h"

namespace App::Runtime::Modules {

enum class ChatChannelType { AllWorld = 0, CurRealm = 1, Guild = 2 };

class IGameChatSystem {
 public:
  virtual ~IGameChatSystem() = default;
  /// Fetches what was written meanwhile.
  virtual void GetNewData(std::function<void()> callback) = 0;
};

/// The player's message was sent.
struct GameChatViewEvent {
  ChatChannelType chatChannelType{};
  Protobuf::ChatMsgData chatMsg;
};

}  // namespace App::Runtime::Modules

namespace App::Runtime::View {

/// Opens the chat on one of its channels.
struct GameChatViewParam {
  Modules::ChatChannelType ChannelType{};
};

}  // namespace App::Runtime::View
