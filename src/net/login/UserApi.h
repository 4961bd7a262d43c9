#pragma once
#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class LoginDataReq;
class LoginReq;
class ServerListReq;
}  // namespace Kestrel::Protobuf

namespace Kestrel::App::Api {

/// Accounts, worlds and the player's data in one of them. Each reply carries the message named beside its call.
class UserApi : public ApiBase {
 public:
  Engine::Task<Reply> LoginV2(const Protobuf::LoginReq& request);                   // LoginReply
  Engine::Task<Reply> EnumerateServerList(const Protobuf::ServerListReq& request);  // ServerInfoReply
  Engine::Task<Reply> GetLoginDataV2(const Protobuf::LoginDataReq& request);        // LoginDataReply

  /// A visitor without an account id gets the device's.
  Engine::Task<Reply> Register(Protobuf::LoginReq request);            // LoginReply
  Engine::Task<Reply> Login(const Protobuf::LoginReq& request);        // LoginReply
  Engine::Task<Reply> GetUserInfo();                                   // GetUserInfoReply
  Engine::Task<Reply> Bind(const Protobuf::LoginReq& request);         // its result alone
  Engine::Task<Reply> BindAccount(const Protobuf::LoginReq& request);  // its result alone
  Engine::Task<Reply> GetGravityUserData();                            // GetGravityUserDataReply

  /// A member of the last reply to `Register`, `Login` or `GetLoginDataV2`, or null.
  template <class T>
  std::shared_ptr<const T> GetFromLoginData() const {
    return login_.Get<T>();
  }

 private:
  Engine::Task<Reply> Keep(Engine::Task<Reply> reply);
  Reply login_;
};

/// The id for a login without an account: the device's identifier, or a new random one if it has none.
std::string NewVisitorId();

}  // namespace Kestrel::App::Api
