#pragma once
#include "net/login/IAuthenticator.h"

namespace Kestrel::App::Login {

/// Logs in through the channel's SDK: the login of this build.
class PollexAuthenticator : public IAuthenticator {
 public:
  Protobuf::AuthSource AuthSource() const override { return Protobuf::AuthSource::Pollex; }
  Engine::Task<AuthenticatorAuthenticateResult> Authenticate(bool silent) override;
  void Logout() override;
};

struct DeviceAuthenticatorInfo {
  std::string authId;
  int64_t createAt = 0;
  int64_t loggedInAt = 0;  // Unix seconds of the last interactive login
};
BOOST_DESCRIBE_STRUCT(DeviceAuthenticatorInfo, (), (authId, createAt, loggedInAt))

/// A guest who is recognised by the device, which remembers him in an encrypted record.
class DeviceAuthenticator : public IAuthenticator {
 public:
  std::string Name() const override { return "device"; }
  bool IsLoggedIn() const override { return info_.loggedInAt > 0; }
  Protobuf::AuthSource AuthSource() const override { return Protobuf::AuthSource::Visitor; }
  Engine::Task<AuthenticatorInitResult> Init() override;
  Engine::Task<AuthenticatorAuthenticateResult> Authenticate(bool silent) override;
  void Logout() override;

 private:
  void Save() const;
  DeviceAuthenticatorInfo info_;
};

/// Stands in for a source that this build can't log in with.
class QqMinigameAuthenticator : public IAuthenticator {
 public:
  Protobuf::AuthSource AuthSource() const override { return Protobuf::AuthSource::QqMinigame; }
  Engine::Task<AuthenticatorAuthenticateResult> Authenticate(bool silent) override;
  void Logout() override;
};

}  // namespace Kestrel::App::Login
