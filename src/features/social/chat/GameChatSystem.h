#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/ReadyRequest.h"
#include "game/interfaces/social/chat/IGameChatSystem.h"

namespace App::Runtime::Modules {

/// The server doesn't push messages: screens fetch new ones when they are shown.
class GameChatSystem : public Brook::Runtime::AbstractSystem, public IGameChatSystem, public IClearData {
 public:
  void GetReady(Done callback) override;
  void GetNewData(Done callback) override;
  Engine::Task<bool> SendChatMsg(int32_t channelId, Protobuf::ChatMsgData message) override;
  Engine::Task<> RefreshChatMsg(ChatChannelType type, Done onComplete) override;
  void ClearData() override { ready_.Clear(); }

 private:
  /// Requests the channels that the player can use; `isOld` does so even if they are known.
  void Fetch(Done callback, bool isOld);

  ReadyRequest ready_;
};

}  // namespace App::Runtime::Modules
