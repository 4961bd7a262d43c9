#pragma once
#include <map>

#include "features/social/chat/IGameChatModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Runtime::Modules {

class GameChatModel : public Brook::Runtime::AbstractModel, public IGameChatModel, public IClearData {
 public:
  void SetChannelData(const Protobuf::GetChannelDataResponse& channels) override;
  ChannelData GetChannelData(ChatChannelType type) const override;
  void SetLastSendTime(ChatChannelType type, int64_t seconds) override;
  void SetChatMsg(ChatChannelType type, const std::vector<ChatMsg>& messages) override;
  const std::vector<ChatMsg>& GetChatMsg(ChatChannelType type) const override;
  bool IsReady() const override { return isReady_; }
  std::span<const Cfg::GameChatEmojiCfg> GameChatEmojiItemDatas() const override;
  const Cfg::GameChatEmojiCfg* GetGameChatEmojiCfgByEmojiId(int32_t id) const override;
  void ClearData() override;

 private:
  std::map<ChatChannelType, ChannelData> channels_;
  std::map<ChatChannelType, std::vector<ChatMsg>> messages_;
  bool isReady_ = false;
};

}  // namespace App::Runtime::Modules
