#pragma once
#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class LoginDataReq;
class LoginReq;
class ServerListReq;
}  // namespace Kestrel::Protobuf

namespace Kestrel::App::Api {

/// Accounts, worlds and what the player is in one of them. Each reply carries the message named beside its call.
class UserApi : public ApiBase {
 public:
  Engine::Task<Reply> LoginV2(const Protobuf::LoginReq& request);                   // LoginReply
  Engine::Task<Reply> EnumerateServerList(const Protobuf::ServerListReq& request);  // ServerInfoReply
  Engine::Task<Reply> GetLoginDataV2(const Protobuf::LoginDataReq& request);        // LoginDataReply

  /// A visitor without an account id gets that of the device.
  Engine::Task<Reply> Register(Protobuf::LoginReq request);            // LoginReply
  Engine::Task<Reply> Login(const Protobuf::LoginReq& request);        // LoginReply
  Engine::Task<Reply> GetUserInfo();                                   // GetUserInfoReply
  Engine::Task<Reply> Bind(const Protobuf::LoginReq& request);         // its result alone
  Engine::Task<Reply> BindAccount(const Protobuf::LoginReq& request);  // its result alone
  Engine::Task<Reply> GetGravityUserData();                            // GetGravityUserDataReply

  /// A member of the last reply to `Register`, `Login` or `GetLoginDataV2`, or none.
  template <class T>
  std::shared_ptr<const T> GetFromLoginData() const {
    return login_.Get<T>();
  }

 private:
  Engine::Task<Reply> Keep(Engine::Task<Reply> reply);
  Reply login_;
};

/// What a login without an account goes by: the device's identifier, or a new random one where it has none.
std::string NewVisitorId();

}  // namespace Kestrel::App::Api
