#pragma once
#include "framework/base/architecture/Architecture.h"
#include "net/login/IAuthenticator.h"
#include "net/login/ILoginSystem.h"
#include "net/login/LoginEvents.h"

namespace Kestrel::App::Login {

/// Turns a `StartLoginEvent` into an account with its token, or into a `LoginFailureEvent`. A frozen account brings
/// neither.
class LoginSystem : public Brook::Runtime::AbstractSystem, public ILoginSystem {
 public:
  Protobuf::AuthSource AuthSource() const override;
  /// Makes `AuthSource` report the device's login until the next attempt, which uses its own source.
  void InitAuthenticator();

 protected:
  void OnInit() override;

 private:
  Engine::Task<> OnStartLogin(Events::StartLoginEvent e);

  std::map<Protobuf::AuthSource, std::shared_ptr<IAuthenticator>> authenticators_;
  std::shared_ptr<IAuthenticator> currentAuthenticator_;
};

}  // namespace Kestrel::App::Login
