#pragma once
#include <optional>
#include <string>

#include "engine/base/Json.h"
#include "engine/core/Task.h"
#include "protocol/Enums.h"

namespace Kestrel::App::Login {

struct AuthenticatorInitResult {
  std::optional<std::string> errAuth;
  bool validAuth = true;
};

struct AuthenticatorAuthenticateResult {
  boost::json::value authData;         // for the backend, which judges it; null when there is none
  std::optional<std::string> authErr;  // to be shown, even when empty
};

/// Gets the credentials of one login provider.
class IAuthenticator {
 public:
  virtual ~IAuthenticator() = default;
  virtual std::string Name() const { return {}; }
  virtual bool IsLoggedIn() const { return false; }
  virtual Protobuf::AuthSource AuthSource() const = 0;
  virtual Engine::Task<AuthenticatorInitResult> Init() { return Engine::Done(AuthenticatorInitResult()); }
  /// `silent` asks for no interaction. May take as long as the player does.
  virtual Engine::Task<AuthenticatorAuthenticateResult> Authenticate(bool silent) = 0;
  virtual void Logout() = 0;
};

}  // namespace Kestrel::App::Login
