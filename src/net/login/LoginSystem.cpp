/*
 * Carries a login attempt from event to result. `OnInit` subscribes to `StartLoginEvent`; the
 * handler then picks an authenticator, gets its credentials, sends them to the backend and stores
 * the account before it announces success. `Fail` announces a failure and opens the exit popup.
 * `currentAuthenticator_` is what `AuthSource` reports from, so it changes with each attempt.
 */
#include "net/login/LoginSystem.h"

#include "net/login/Authenticators.h"
#include "net/login/IAccountSystem.h"
#include "net/login/UserApi.h"
#include "net/transport/INetHost.h"
#include "platform/accounts.pb.h"
#include "platform/head.pb.h"

namespace Kestrel::App::Login {

using Api::INetHost;
using Api::Reply;
using Brook::Runtime::TypeEventSystem;
using Engine::Task;

namespace {

/// Its only button quits the game.
Task<> OpenExitPopup(std::string content) {
  // Without views there is nowhere to show a popup, so the caller gets a finished task.
  INetHost& host = INetHost::Current();
  if (!host.HasViews()) return Engine::Done();
  return host.OpenConfirmPopup({.content = std::move(content),
                                .confirmText = "Exit Game",
                                .onConfirm = [] { INetHost::Current().ExitGame(); },
                                .dontCloseOnConfirm = true});
}

// Listeners hear of the failure first, whether or not a popup can be shown.
Task<> Fail(std::string content) {
  TypeEventSystem::Global().Send(Events::LoginFailureEvent());
  return OpenExitPopup(std::move(content));
}

}  // namespace

Protobuf::AuthSource LoginSystem::AuthSource() const {
  // Until an attempt or `InitAuthenticator` has set an authenticator, the answer is `Visitor`.
  return currentAuthenticator_ ? currentAuthenticator_->AuthSource() : Protobuf::AuthSource::Visitor;
}

void LoginSystem::InitAuthenticator() { currentAuthenticator_ = std::make_shared<DeviceAuthenticator>(); }

void LoginSystem::OnInit() {
  // `Forget` detaches the task, so the sender of the event doesn't wait for the login.
  handlers_.Add(TypeEventSystem::Global().Register<Events::StartLoginEvent>(
      [this](const Events::StartLoginEvent& e) { OnStartLogin(e).Forget(); }));
}

Task<> LoginSystem::OnStartLogin(Events::StartLoginEvent e) {
  // Each attempt makes a new Pollex authenticator, so nothing held by an earlier one carries over.
  // No other source is added to the map, so an event that names one takes the failure branch
  // below.
  currentAuthenticator_ = authenticators_[Protobuf::AuthSource::Pollex] = std::make_shared<PollexAuthenticator>();
  auto found = authenticators_.find(e.authSource);
  if (found == authenticators_.end()) {
    Fail("Error Login Authenticator").Forget();
    throw Engine::InvalidOperationError("Authenticator not found for " + Engine::EnumText(e.authSource));
  }
  // The local pointer shares ownership, so this authenticator survives the waits below even if
  // another attempt replaces the member meanwhile.
  auto authenticator = currentAuthenticator_ = found->second;
  co_await authenticator->Init();
  AuthenticatorAuthenticateResult credentials = co_await authenticator->Authenticate(false);
  if (credentials.authErr) {
    co_await Fail(*credentials.authErr);
    co_return;
  }

  Protobuf::LoginReq request;
  request.set_auth_source(static_cast<int32_t>(authenticator->AuthSource()));
  request.set_auth_data(Engine::Json::Write(credentials.authData));
  Reply reply = co_await Api::UserApi().LoginV2(request);
  if (!reply.Succeeded()) {
    co_await Fail(Engine::EnumText(reply.ErrCode()) + ": " + reply.ErrMsg());
    co_return;
  }

  auto login = reply.Get<Protobuf::LoginReply>();
  // Checked before the token, so a frozen account gets its own message even when the reply has no
  // token.
  if (login && login->is_freezing()) {
    OpenExitPopup(fmt::format("Account（{}）has already been frozen", login->user_id())).Forget();
    co_return;
  }
  // The order matters: the token is read only if there is a reply, and set only if it isn't empty.
  if (!login || login->token_data().access_token().empty() ||
      !Api::ApiManager::SetAccessToken(login->token_data().access_token())) {
    co_await Fail("Fail: The login reply has no valid token.");
    co_return;
  }
  auto source = static_cast<Protobuf::AuthSource>(login->auth_source());
  // The account is stored before the success event goes out, so that listeners can already read
  // it.
  GetSystem<IAccountSystem>()->SetUserInfo({.userId = login->user_id(),
                                            .authId = login->auth_id(),
                                            .unionId = login->union_id(),
                                            .authSource = source,
                                            .createAt = login->create_at(),
                                            .accessToken = login->token_data().access_token()});
  TypeEventSystem::Global().Send(Events::LoginSuccessEvent{login->is_new_user(), source});
}

}  // namespace Kestrel::App::Login
