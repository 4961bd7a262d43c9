#pragma once
#include <string>

#include "protocol/Enums.h"

namespace Kestrel::App::Login {

struct UserInfo {
  int64_t userId = 0;
  std::string authId;   // the account at the login provider
  std::string unionId;  // the same across several applications
  Protobuf::AuthSource authSource{};
  int64_t createAt = 0;
  std::string accessToken;  // never to be logged
};

/// Who is logged in. Before the first login everything is empty.
class IAccountSystem {
 public:
  virtual ~IAccountSystem() = default;
  virtual int64_t GetUserId() const = 0;
  virtual void SetUserInfo(UserInfo userInfo) = 0;
  virtual Protobuf::AuthSource GetAuthSource() const = 0;
  virtual std::string GetAuthId() const = 0;
};

}  // namespace Kestrel::App::Login
