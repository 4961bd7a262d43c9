/*
 * Obtains login credentials from the channel's SDK or from a guest record kept on the device, and
 * hands them back as JSON for the backend. The SDK path waits for the bridge, installs callbacks,
 * starts the login and suspends until a callback completes the result. The device path needs Init
 * first, which loads or creates the identity that Authenticate, Save and Logout then share.
 */
#include "net/login/Authenticators.h"

#include "engine/core/Loop.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "framework/base/utils/AES.h"
#include "framework/base/utils/TimeUtil.h"
#include "net/login/IPollexManager.h"
#include "net/login/UserApi.h"
#include "net/transport/INetHost.h"

namespace Kestrel::App::Login {

using Api::INetHost;
using Core::Storage::PlayerPrefs;
using Engine::Task;
using Utils::Security::AES;
using Result = AuthenticatorAuthenticateResult;

namespace {

constexpr auto LoginKey = "device_login";

/// The three texts of "LoginBean{userId='…', userName='…', userToken='…'}", all empty if it has another form.
std::array<std::string, 3> ReadLoginBean(std::string_view text) {
  constexpr std::string_view Before[] = {"LoginBean{userId='", "', userName='", "', userToken='"};
  // Text before the bean is skipped, and after a failed match the search resumes one character
  // later.
  for (size_t start = text.find(Before[0]); start != text.npos; start = text.find(Before[0], start + 1)) {
    std::array<std::string, 3> values;
    std::string_view rest = text.substr(start);
    int found = 0;
    for (; found < 3 && rest.starts_with(Before[found]); ++found) {
      rest.remove_prefix(Before[found].size());
      // The closing quote stays in rest because the next marker begins with it. Without a quote,
      // end is clamped to the length, rest becomes empty and the match fails.
      size_t end = std::min(rest.find('\''), rest.size());
      values[found] = rest.substr(0, end);
      rest.remove_prefix(end);
    }
    if (found == 3 && rest.starts_with("'}")) return values;
  }
  return {};
}

Result ToResult(const std::optional<PollexLoginResult>& login) {
  // An empty result leaves authData null, which means no credentials.
  if (!login || !login->isSuc) return {};
  auto [uid, username, auth] = ReadLoginBean(login->userInfo);
  return {.authData = boost::json::object{
              {"uid", uid}, {"username", username}, {"auth", auth}, {"channelCode", login->channelCode}}};
}

/// The attempt goes on: the player may try again in the SDK, or leave.
void ShowFailure(const std::optional<PollexLoginFailResult>& failure) {
  INetHost& host = INetHost::Current();
  if (!host.HasViews()) return;
  auto leave = [] { INetHost::Current().ExitGame(); };
  Api::NetPopup popup{.content = failure ? failure->code + " " + failure->message : std::string()};
  // Here isSuc means that a retry is sensible; otherwise leaving is the one choice offered.
  if (failure && failure->isSuc) {
    popup.confirmText = "重新登录";
    popup.onConfirm = [] { INetHost::Current().GetPollexManager()->PollexLogin(); };
    popup.cancelText = "退出游戏";
    popup.onCancel = leave;
  } else {
    popup.confirmText = "退出游戏";
    popup.onConfirm = leave;
    popup.dontCloseOnConfirm = true;
  }
  host.OpenConfirmPopup(std::move(popup)).Forget();
}

[[noreturn]] void NotImplemented() { throw Engine::NotSupportedError("This login provider cannot do that."); }

}  // namespace

Task<Result> PollexAuthenticator::Authenticate(bool) {
  // The bridge may not exist yet, so this waits for both the object and its initialisation before
  // dereferencing it.
  co_await Engine::Until([] {
    IPollexManager* sdk = INetHost::Current().GetPollexManager();
    return sdk && sdk->IsInit();
  });
  IPollexManager& sdk = *INetHost::Current().GetPollexManager();
  Engine::TaskSource<Result> answer;
  // The lambda holds a copy of answer that completes the same task awaited below.
  sdk.PollexLoginCallback = [answer](const auto& login) { answer.SetResult(ToResult(login)); };
  sdk.pollexUserDeleteCallback = [answer](const auto& deletion) {
    if (!deletion || !deletion->isSuc)
      answer.SetResult();
    else if (INetHost::Current().HasViews())
      INetHost::Current().ShowLogin();
  };
  sdk.PollexLoginFailCallback = &ShowFailure;
  sdk.pollexChannelLogoutCallback = [] { INetHost::Current().ExitGame(); };
  // Started last, so the callbacks are in place before the SDK can answer.
  sdk.PollexLogin();
  co_return co_await answer.GetTask();
}

void PollexAuthenticator::Logout() { NotImplemented(); }

Task<AuthenticatorInitResult> DeviceAuthenticator::Init() {
  // Set first, so a missing or unreadable record leaves a usable new id.
  info_ = {.authId = Api::NewVisitorId()};
  if (PlayerPrefs::HasKey(LoginKey)) {
    try {
      std::string text = AES::Decrypt(PlayerPrefs::GetString(LoginKey), INetHost::Current().GetDevicePassPhrase());
      info_ = Engine::Json::Read<DeviceAuthenticatorInfo>(text);
    } catch (const Engine::Error& error) {
      Engine::Log::Warning("The stored login of this device cannot be read; it begins anew. {}", error.what());
    }
  }
  return IAuthenticator::Init();
}

void DeviceAuthenticator::Save() const {
  PlayerPrefs::SetString(LoginKey, AES::Encrypt(Engine::Json::Text(info_), INetHost::Current().GetDevicePassPhrase()));
}

Task<Result> DeviceAuthenticator::Authenticate(bool silent) {
  // An interactive login stamps the time, which makes IsLoggedIn true, and stores it. A silent one
  // succeeds only if an earlier stamp was loaded.
  if (!silent) {
    info_.loggedInAt = Core::Utils::TimeUtil::CurrentUnixSeconds();
    Save();
  }
  return Engine::Done(IsLoggedIn() ? Result{.authData = boost::json::object{{"AuthId", info_.authId}}} : Result());
}

void DeviceAuthenticator::Logout() {
  if (!IsLoggedIn()) return;
  PlayerPrefs::DeleteKey(LoginKey);
  // The new id has loggedInAt 0, so a silent login now yields no credentials.
  info_ = {.authId = Api::NewVisitorId()};
}

Task<Result> QqMinigameAuthenticator::Authenticate(bool) { NotImplemented(); }
void QqMinigameAuthenticator::Logout() { NotImplemented(); }

}  // namespace Kestrel::App::Login
