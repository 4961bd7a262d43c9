/*
 * Holds the current user's record in memory; SetUserInfo replaces it whole, so a field left unset
 * in the new record falls back to its default instead of keeping its old value.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "net/login/IAccountSystem.h"

namespace Kestrel::App::Login {

class AccountSystem : public Brook::Runtime::AbstractSystem, public IAccountSystem {
 public:
  int64_t GetUserId() const override { return userInfo_.userId; }
  void SetUserInfo(UserInfo userInfo) override { userInfo_ = std::move(userInfo); }
  Protobuf::AuthSource GetAuthSource() const override { return userInfo_.authSource; }
  std::string GetAuthId() const override { return userInfo_.authId; }

 private:
  UserInfo userInfo_;
};

}  // namespace Kestrel::App::Login
