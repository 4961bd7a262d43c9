#pragma once
#include "features/social/IGameChatSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

/// Nothing is pushed: screens fetch what is new when they show it.
class GameChatSystem : public Brook::Runtime::AbstractSystem, public IGameChatSystem, public IClearData {
 public:
  void GetReady(Done callback) override;
  void GetNewData(Done callback) override;
  Engine::Task<bool> SendChatMsg(int32_t channelId, Protobuf::ChatMsgData message) override;
  Engine::Task<> RefreshChatMsg(ChatChannelType type, Done onComplete) override;
  /// Answers that are still on their way belong to the former player.
  void ClearData() override;

 protected:
  void OnInit() override;
  void OnDeinit() override { handlers_.UnregisterAll(); }

 private:
  bool isLoading_ = false;
  int account_ = 0;  // counts the changes of the account
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
