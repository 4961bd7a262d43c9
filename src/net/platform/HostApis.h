#pragma once
#include "net/transport/ApiBase.h"

/// Services of the backend for builds that run inside another host or come through a channel with accounts of its own.
namespace Kestrel::App::Api {

/// Mini games of ByteDance.
class ByteApi : public ApiBase {
 public:
  static void GetEcpm(ReplyCallback callback);              // GetByteEcpmReply
  static Engine::Task<Reply> GetSession(std::string code);  // GetByteSessionReply
};

/// Mini games of WeChat.
class WeChatApi : public ApiBase {
 public:
  static Engine::Task<Reply> GetAppUserData(const std::string& accessToken,
                                            const std::string& openid);  // GetWeChatAppUserDataReply
  static Engine::Task<Reply> GetAppData(const std::string& code);        // GetWeChatAppDataReply
  /// Whether players may be shown this text: see the result code.
  static Engine::Task<Reply> MsgSecCheck(const std::string& openid, const std::string& content);
};

/// The U8 channel.
class UEightApi : public ApiBase {
 public:
  static Engine::Task<Reply> GetToken(const std::string& code);  // GetU8TokenReply
  static Engine::Task<Reply> VerifyAccount(const std::string& u8UserId,
                                           const std::string& u8Token);  // U8VerifyAccountReply
  static Engine::Task<Reply> Report(const std::string& u8UserId, const std::string& eventType,
                                    const std::string& payAmount, const std::string& orderId,
                                    const std::string& serverId, const std::string& extension);  // U8VerifyAccountReply
  static Engine::Task<Reply> MsgSecCheck(const std::string& u8UserId, const std::string& content);
};

/// The Quick channel.
class QuickAndroidApi : public ApiBase {
 public:
  static Engine::Task<Reply> VerifyAccount(const std::string& userId, const std::string& token);
};

}  // namespace Kestrel::App::Api
