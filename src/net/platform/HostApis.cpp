/*
 * Passes session, account, reporting and content-check calls for several host platforms to the
 * backend. Arguments are copied into a request message unchecked, and the reply is handed back as
 * it comes, so callers must judge its result code themselves. Requests are immediate, except for
 * `GetEcpm` and the Quick account check, which take their turn in the queue.
 */
#include "net/platform/HostApis.h"

#include "engine/base/Describe.h"
#include "engine/base/Utf8.h"
#include "net/transport/INetHost.h"
#include "platform/channel_accounts.pb.h"
#include "platform/hosts.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;

namespace {

// Shared by the WeChat and U8 checks, so a change affects both.
constexpr int32_t Scene = 1;  // of the content checks

}  // namespace

// Without a message, the envelope carries just the common head. The callback runs when the queue
// has dealt with this request, and gets an empty reply if the player has changed by then.
void ByteApi::GetEcpm(ReplyCallback callback) { Send("api/v1/byte/getecpm", std::move(callback)); }
Task<Reply> ByteApi::GetSession(std::string code) {
  Protobuf::GetByteSessionReq request;
  request.set_code(std::move(code));
  // The message is encoded before the task is returned, so the local `request` needn't outlive
  // this call.
  return SendImmediate("api/v1/byte/GetSession", request);
}

Task<Reply> WeChatApi::GetAppUserData(const std::string& accessToken, const std::string& openid) {
  Protobuf::GetWeChatAppUserDataReq request;
  request.set_access_token(accessToken);
  request.set_openid(openid);
  return SendImmediate("api/v1/wechat/GetAppUserData", request);
}
Task<Reply> WeChatApi::GetAppData(const std::string& code) {
  Protobuf::GetWeChatAppDataReq request;
  request.set_code(code);
  return SendImmediate("api/v1/wechat/GetAppData", request);
}
// Unlike the U8 check, this one also names the app, as the host reports it at the time of the
// call.
Task<Reply> WeChatApi::MsgSecCheck(const std::string& openid, const std::string& content) {
  Protobuf::WeChatMsgSecCheckReq request;
  request.set_app_identifier(INetHost::Current().GetAppIdentifier());
  request.set_openid(openid);
  request.set_content(content);
  request.set_scene(Scene);
  return SendImmediate("api/v1/wechat/MsgSecCheck", request);
}

Task<Reply> UEightApi::GetToken(const std::string& code) {
  Protobuf::GetU8TokenReq request;
  request.set_code(code);
  return SendImmediate("api/v1/ueight/GetToken", request);
}
Task<Reply> UEightApi::VerifyAccount(const std::string& u8UserId, const std::string& u8Token) {
  Protobuf::U8VerifyAccountReq request;
  request.set_u8_user_id(u8UserId);
  request.set_token(u8Token);
  return SendImmediate("api/v1/ueight/VerifyAccount", request);
}
Task<Reply> UEightApi::Report(const std::string& u8UserId, const std::string& eventType, const std::string& payAmount,
                              const std::string& orderId, const std::string& serverId, const std::string& extension) {
  // One text fills both system fields: a platform whose text is "Android" is sent as "android" in
  // each.
  std::string platform = Engine::Utf8::ToLower(Engine::EnumText(INetHost::Current().GetPlatform()));
  Protobuf::U8ReportReq request;
  request.set_u8_user_id(u8UserId);
  request.set_event_type(eventType);
  request.set_os_type(platform);
  request.set_os(platform);
  request.set_pay_amount(payAmount);
  request.set_order_id(orderId);
  request.set_server_id(serverId);
  request.set_extension(extension);
  return SendImmediate("api/v1/ueight/Report", request);
}
Task<Reply> UEightApi::MsgSecCheck(const std::string& u8UserId, const std::string& content) {
  Protobuf::U8MsgSecCheckReq request;
  request.set_u8_user_id(u8UserId);
  request.set_content(content);
  request.set_scene(Scene);
  return SendImmediate("api/v1/ueight/MsgSecCheck", request);
}

Task<Reply> QuickAndroidApi::VerifyAccount(const std::string& userId, const std::string& token) {
  Protobuf::QuickAndroidVerifyAccountReq request;
  request.set_user_id(userId);
  request.set_token(token);
  // Being queued, this request is numbered. If no answer comes, it is repeated as a PUT with the
  // same number, for which the server can send its stored answer.
  return SendAsync("api/v1/QuickAndroid/VerifyAccount", request);
}

}  // namespace Kestrel::App::Api
