#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "protocol/Enums.h"

namespace Engine {
class Texture;
}

namespace App::Runtime::Modules {
struct PlayerInfo;
}

namespace Kestrel::App {

/// Functions of the machine that the game runs on. Recording, sharing, customer service and crash reports need a
/// phone's host and do nothing here.
struct PluginBridgeService {
  static Protobuf::GameChannel GetChannel() { return Protobuf::GameChannel::Default; }
  static Protobuf::GamePlatform GetPlatform() { return Protobuf::GamePlatform::Android; }
  static std::string GetVersion();
  static void ExitGame();
  /// Ignores addresses that are not http or https.
  static void OpenUrl(const std::string& address);

  enum class Correction { L, M, Q, H };
  /// Dark on white, with the usual margin.
  static std::shared_ptr<Engine::Texture> GenQRCode(const std::string& content, int pixelsPerModule,
                                                    Correction correction);
  /// Accepts every text, in the next frame.
  static Engine::Task<std::pair<bool, std::string>> SensitiveWordCheck(std::string content, std::string openId);
  static bool JoinQQGroup(const std::string&, const std::string&) { return false; }
  static bool SupportGameClub() { return false; }
  static bool SupportShare() { return false; }
  static bool ShareAppMessage(int64_t) { return false; }
  /// The text and picture that a host would share; it knows the picture by an id.
  struct WXShareParam {
    std::string Title, ImageUrlId, ImageUrl;
  };
  static inline const std::vector<WXShareParam> WXShareParams{{"同花顺大晒，塔防我最爱", "", ""},
                                                              {"同花顺梭哈，今晚来守家", "", ""},
                                                              {"指尖组同花顺的塔防游戏", "", ""},
                                                              {"组同花顺打僵尸，全新塔防游戏", "", ""}};
  static void WxShareRegister(const ::App::Runtime::Modules::PlayerInfo&) {}
  static bool SupportRecord() { return false; }
  static void OpenWeChatKeFu() {}
  static void OpenCustomerServiceConversation() {}
  static void StartRecord(const std::function<void()>&, int) {}
  static void StopRecord(const std::function<void()>&) {}
  static void SwitchLogin() {}
  static void InitCrashReport(const std::string&) {}
  static std::string GameId() { return {}; }
};

}  // namespace Kestrel::App
