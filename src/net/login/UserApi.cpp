/*
 * Passes account requests on to the backend, each to its own path. `Register`, `Login` and
 * `GetLoginDataV2` also go through `Keep`, which stores the reply in `login_` for
 * `GetFromLoginData`. The other calls, `LoginV2` among them, leave that member as it is.
 */
#include "net/login/UserApi.h"

#include "engine/base/Random.h"
#include "framework/base/extensions/StringExtension.h"
#include "net/transport/INetHost.h"
#include "platform/accounts.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;

std::string NewVisitorId() {
  std::string device = INetHost::Current().GetDeviceIdentifier();
  // Without an identifier each call gives a different id, so a caller that wants the same visitor
  // again must keep it.
  return device == "n/a" ? Engine::NewGuid() : device;
}

// Stores failed replies too, so these replace the data of an earlier success. The object must
// outlive the task, which writes to `login_` after the wait.
Task<Reply> UserApi::Keep(Task<Reply> reply) {
  login_ = co_await reply;
  co_return login_;
}

Task<Reply> UserApi::LoginV2(const Protobuf::LoginReq& request) {
  return SendImmediate("api/v1/user/LoginV2", request);
}
Task<Reply> UserApi::EnumerateServerList(const Protobuf::ServerListReq& request) {
  return SendImmediate("api/v1/user/EnumerateServerList", request);
}
Task<Reply> UserApi::GetLoginDataV2(const Protobuf::LoginDataReq& request) {
  return Keep(SendImmediate("api/v1/user/GetLoginDataV2", request));
}

// Takes a copy, so that filling in the id doesn't change the caller's request.
Task<Reply> UserApi::Register(Protobuf::LoginReq request) {
  if (static_cast<Protobuf::AuthSource>(request.auth_source()) == Protobuf::AuthSource::Visitor &&
      Brook::IsNullOrEmptyOrWhiteSpace(request.auth_id()))
    request.set_auth_id(NewVisitorId());
  return Keep(SendImmediate("api/v1/user/register", request));
}
Task<Reply> UserApi::Login(const Protobuf::LoginReq& request) {
  return Keep(SendImmediate("api/v1/user/login", request));
}
Task<Reply> UserApi::GetUserInfo() { return SendImmediate("api/v1/user/GetUserInfo"); }
Task<Reply> UserApi::Bind(const Protobuf::LoginReq& request) { return SendImmediate("api/v1/user/bind", request); }
Task<Reply> UserApi::BindAccount(const Protobuf::LoginReq& request) {
  return SendAsync("api/v1/apple/BindAccount", request);
}
Task<Reply> UserApi::GetGravityUserData() { return SendImmediate("api/v1/user/GetGravityUserData"); }

}  // namespace Kestrel::App::Api
