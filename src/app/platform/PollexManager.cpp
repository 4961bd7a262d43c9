/*
 * Translates between typed calls and the texts that the host understands. Requests become a method
 * name with JSON arguments and leave through LocalChannel. Answers come back later through
 * Receive, which picks the handler by the callback's name and hands it a parsed record. A handler
 * that is not set is skipped, so handlers must be in place before the answer arrives.
 */
#include "app/platform/PollexManager.h"

#include "app/platform/LocalChannel.h"
#include "engine/base/Json.h"
#include "engine/core/Input.h"

namespace Kestrel::App::Channel {

namespace Json = Engine::Json;

PollexManager::PollexManager() {
  // Added in the constructor, so the back key works as soon as the manager exists, even before
  // Init.
  Engine::Loop::Current().updates.Add([this] {
    if (!Engine::Input::Current().KeyWentDown("escape")) return;
    Engine::Log::Info("点击手机返回按钮");
    ExitGame();
  });
}
PollexManager& PollexManager::Instance() { return Engine::Loop::Current().Service<PollexManager>(); }

void PollexManager::Call(std::string_view method, const std::vector<std::string>& arguments) {
  LocalChannel::Call(method, arguments);
}

void PollexManager::PollexPay(const GameRoleInfo& role, const OrderInfo& order) {
  Call("pay", {Json::Text(role), Json::Text(order), Name});
}
void PollexManager::PollexUserDelete(const std::vector<GameRoleInfo>& roles) {
  Call("deleteAccount", {Json::Text(roles)});
}
void PollexManager::PollexReport(const GameRoleInfo& role) { Call("reportAccountInfo", {Json::Text(role)}); }

// The warning for an unknown callback names it but leaves out the text, which could contain login
// data.
void PollexManager::Receive(std::string_view callback, const std::string& text) {
  // Calls a copy, because the handler may replace itself.
  auto tell = [](auto handler, auto&&... values) {
    if (handler) handler(std::forward<decltype(values)>(values)...);
  };
  // Gives an empty value both for an unreadable text and for a reported failure, so login and
  // deletion handlers must expect one, and a payment then reports 1.
  auto succeeded = [](auto record) { return record && record->isSuc ? std::move(record) : std::nullopt; };
  if (callback == "OnInitSuc")
    isInit_ = true;
  else if (callback == "LoginCallback")
    tell(PollexLoginCallback, succeeded(Json::TryRead<Login::PollexLoginResult>(text)));
  else if (callback == "LoginFailCallback")
    tell(PollexLoginFailCallback, Json::TryRead<Login::PollexLoginFailResult>(text));
  else if (callback == "PollexChannelLogoutCallback")
    tell(pollexChannelLogoutCallback);
  else if (callback == "UserDelBack")
    tell(pollexUserDeleteCallback, succeeded(Json::TryRead<Login::PollexUserDelete>(text)));
  else if (callback == "PayCallback")
    tell(pollexPayCallback, succeeded(Json::TryRead<PollexPayResult>(text)) ? 0 : 1);
  else if (callback == "ShowAdBack")
    tell(voShowAdCallback, true);
  else if (callback == "ShowAdFailBack")
    tell(voShowAdFailCallback, false);
  else
    Engine::Log::Warning("The channel called {}, which nobody knows.", callback);
}

}  // namespace Kestrel::App::Channel
