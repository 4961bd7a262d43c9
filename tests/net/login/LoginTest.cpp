/*
 * Drives the login flow from the start event to the final popup or success event, with the SDK and
 * the backend replaced by fakes. Login() sends a StartLoginEvent, the fake SDK answers through its
 * callbacks, and the HTTP answers put into http->script play the backend. Results are read from
 * the recorded events, the popups and the two registered systems. A test therefore sets
 * sdk.onLogin and the script before it calls Login(), which steps the loop far enough for one
 * attempt to end.
 */
#include <gmock/gmock.h>

#include "../FakeBackend.h"
#include "engine/base/Log.h"
#include "framework/base/runtime/PlayerPrefs.h"
#include "net/login/AccountSystem.h"
#include "net/login/Authenticators.h"
#include "net/login/IPollexManager.h"
#include "net/login/LoginSystem.h"

namespace Kestrel::App::Login {
namespace {

using Api::Answer;
using Api::ServerMessage;
using Brook::Runtime::TypeEventSystem;
using Core::Storage::PlayerPrefs;
using Protobuf::AuthSource;
using testing::ElementsAre;

struct GameArchitecture : Brook::Runtime::Architecture<GameArchitecture> {
  void Init() override {
    RegisterSystem<IAccountSystem>(std::make_shared<AccountSystem>());
    RegisterSystem<ILoginSystem>(std::make_shared<LoginSystem>());
  }
};

// Answers inside PollexLogin itself, so the callback has already run when that call returns. The
// counter tells how often the SDK was really asked.
struct FakePollex : IPollexManager {
  std::function<void()> onLogin = [] {};
  int logins = 0;
  bool IsInit() const override { return true; }
  void PollexLogin() override {
    ++logins;
    onLogin();
  }
  void VoShowAd() override {}
  // The channel code c1 travels beside the user info and must turn up again as channelCode in the
  // auth data.
  void Accept(std::string userInfo) { PollexLoginCallback(PollexLoginResult{true, std::move(userInfo), "c1"}); }
};

// Text around the braces and a token made of a comma, an equals sign and a closing brace: cutting
// the bean at such characters would lose part of the token.
constexpr auto Bean = "x LoginBean{userId='7', userName='Ann', userToken='t,=}'} y";

// Names TapTap as the source although the tests log in through Pollex, so a check can tell the
// source in the reply from the one asked for.
ServerMessage Accepted(std::string token = "secret") {
  ServerMessage reply;
  reply.mutable_result()->set_err_code(0);
  auto& login = *reply.mutable_login_reply();
  login.set_user_id(42);
  login.set_auth_id("a42");
  login.set_auth_source(static_cast<int32_t>(AuthSource::TapTap));
  login.set_is_new_user(true);
  login.mutable_token_data()->set_access_token(std::move(token));
  return reply;
}

struct LoginTest : testing::Test, Api::FakeBackend {
  FakePollex sdk;
  std::vector<std::string> events;
  GameArchitecture& game;

  // Bases and earlier members are constructed first, so host and sdk exist here; game must stay
  // declared below sdk. The comma operator hands over the SDK before the architecture is asked
  // for.
  LoginTest() : game((host->pollex = &sdk, GameArchitecture::Interface())) {
    TypeEventSystem::Global().Register<Events::LoginFailureEvent>([this] { events.push_back("failure"); });
    TypeEventSystem::Global().Register<Events::LoginSuccessEvent>([this](const Events::LoginSuccessEvent& e) {
      // A success is noted by its source, for example "TapTap new", and so can't be confused with
      // "failure".
      events.push_back(Engine::EnumText(e.authSource) + (e.isNewUser ? " new" : ""));
    });
    sdk.onLogin = [this] { sdk.Accept(Bean); };
  }
  void Login(AuthSource source = AuthSource::Pollex) {
    TypeEventSystem::Global().Send(Events::StartLoginEvent{source});
    Steps(4);
  }
};

TEST_F(LoginTest, LogsIn) {
  EXPECT_EQ(game.GetSystem<ILoginSystem>()->AuthSource(), AuthSource::Visitor);
  http->script = {Answer(Accepted())};
  Login();
  ASSERT_EQ(http->sent.size(), 1u);
  EXPECT_EQ(http->sent[0].url, "http://backend/api/v1/user/LoginV2");
  const auto& request = http->sent[0].envelope.login_req();
  EXPECT_EQ(request.auth_source(), 13);
  EXPECT_EQ(request.auth_data(), R"({"uid":"7","username":"Ann","auth":"t,=}","channelCode":"c1"})");
  // The event carries the source of the reply, while the login system keeps the one that was asked
  // for, Pollex.
  EXPECT_THAT(events, ElementsAre("TapTap new"));
  EXPECT_EQ(game.GetSystem<ILoginSystem>()->AuthSource(), AuthSource::Pollex);
  EXPECT_EQ(game.GetSystem<IAccountSystem>()->GetUserId(), 42);
  EXPECT_EQ(game.GetSystem<IAccountSystem>()->GetAuthId(), "a42");

  http->script = {Answer(Accepted())};
  Login();  // once more, now with the token
  // The list of sent requests still holds the first login, so the second one is at index 1.
  EXPECT_EQ(http->sent.at(1).headers.at("Access-Token"), "secret");
  EXPECT_EQ(events.size(), 2u);
}

TEST_F(LoginTest, Refusals) {
  // The error code stays 0 here: a frozen account is refused by its flag alone, with a popup but
  // without a failure event.
  ServerMessage frozen = Accepted();
  frozen.mutable_login_reply()->set_is_freezing(true);
  struct Case {
    Engine::HttpResponse reply;
    std::string popup;
    bool failure;
  };
  // Code -1 is shown by its name and 42, which has none, as a number. The last three replies
  // report success but bring no login reply, an empty token, or one with a line break, which can't
  // be part of a header value.
  const std::vector<Case> cases = {
      {Answer(-1, "no"), "Fail: no", true},
      {Answer(42, "odd"), "42: odd", true},
      {Answer(frozen), "Account（42）has already been frozen", false},
      {Answer(0), "Fail: The login reply has no valid token.", true},
      {Answer(Accepted("")), "Fail: The login reply has no valid token.", true},
      {Answer(Accepted("a\r\nb")), "Fail: The login reply has no valid token.", true},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.popup);
    host->popups.clear();
    events.clear();
    http->script = {each.reply};
    Login();
    ASSERT_EQ(host->popups.size(), 1u);
    EXPECT_EQ(host->popups[0].content, each.popup);
    EXPECT_EQ(host->popups[0].confirmText, "Exit Game");
    EXPECT_EQ(events, each.failure ? std::vector<std::string>{"failure"} : std::vector<std::string>{});
    // Accepted() carries user 42, so a 0 shows that a refused reply leaves no account behind.
    EXPECT_EQ(game.GetSystem<IAccountSystem>()->GetUserId(), 0);
  }
}

TEST_F(LoginTest, UnknownSource) {
  // Has to exist before Login(), or the message about the authenticator would not be captured.
  Engine::Log::Capture log;
  Login(AuthSource::Visitor);
  EXPECT_THAT(events, ElementsAre("failure"));
  EXPECT_EQ(host->popups.at(0).content, "Error Login Authenticator");
  EXPECT_TRUE(log.Has("Authenticator not found for Visitor"));
  EXPECT_EQ(game.GetSystem<ILoginSystem>()->AuthSource(), AuthSource::Pollex);
  EXPECT_TRUE(http->sent.empty());
}

TEST_F(LoginTest, AnswersOfTheSdk) {
  // An empty result from the SDK doesn't stop the attempt: the request still goes out, with JSON
  // null as its data.
  sdk.onLogin = [this] { sdk.PollexLoginCallback({}); };
  Login();
  EXPECT_EQ(http->sent.at(0).envelope.login_req().auth_data(), "null");

  // A bean without name and token is dropped as a whole. Even the user id 7 is not taken over, and
  // just the channel code remains.
  sdk.onLogin = [this] { sdk.Accept("LoginBean{userId='7'}"); };
  Login();
  EXPECT_EQ(http->sent.at(1).envelope.login_req().auth_data(),
            R"({"uid":"","username":"","auth":"","channelCode":"c1"})");
}

TEST_F(LoginTest, ASecondTryInTheSdkEndsTheSameAttempt) {
  sdk.onLogin = [this] { sdk.PollexLoginFailCallback(PollexLoginFailResult{true, "5", "later"}); };
  Login();
  EXPECT_TRUE(http->sent.empty());
  EXPECT_EQ(host->popups.at(0).content, "5 later");
  // Confirming the popup asks the SDK again, so the new answer must be in place first. Two SDK
  // logins then lead to a single request.
  sdk.onLogin = [this] { sdk.Accept(Bean); };
  host->popups[0].onConfirm();
  Steps(2);
  EXPECT_EQ(sdk.logins, 2);
  EXPECT_EQ(http->sent.size(), 1u);

  sdk.PollexLoginFailCallback({});
  EXPECT_TRUE(host->popups.at(1).dontCloseOnConfirm);
  // Deleting the user leads back to the login screen, whereas the logout of the channel below
  // leaves the game.
  sdk.pollexUserDeleteCallback(PollexUserDelete{true});
  EXPECT_TRUE(host->login);
  EXPECT_FALSE(host->left);
  sdk.pollexChannelLogoutCallback();
  EXPECT_TRUE(host->left);
}

TEST_F(LoginTest, TheDeviceIsRememberedUntilLogout) {
  // Builds a new authenticator for each start, so what one start knows of another can come only
  // from PlayerPrefs.
  auto start = [this](bool silent) {
    DeviceAuthenticator device;
    loop.RunUntilDone(device.Init());
    return Engine::Json::Write(loop.RunUntilDone(device.Authenticate(silent)).authData);
  };
  PlayerPrefs::DeleteKey("device_login");
  // A silent start doesn't create a login, and it must not leave a key behind either.
  EXPECT_EQ(start(true), "null");
  EXPECT_FALSE(PlayerPrefs::HasKey("device_login"));
  EXPECT_EQ(start(false), R"({"AuthId":"device 1"})");
  EXPECT_THAT(PlayerPrefs::GetString("device_login"), testing::Not(testing::HasSubstr("device 1")));

  // The device now reports another id, yet the stored one is still answered. Without this change
  // the test could not tell remembering from asking again.
  host->device = "n/a";
  EXPECT_EQ(start(true), R"({"AuthId":"device 1"})");
  DeviceAuthenticator device;
  loop.RunUntilDone(device.Init());
  device.Logout();
  EXPECT_FALSE(device.IsLoggedIn());
  EXPECT_EQ(start(true), "null");

  Engine::Log::Capture log;
  // Text that can't be read back counts as no login and is logged, instead of failing the start.
  PlayerPrefs::SetString("device_login", "damaged");
  EXPECT_EQ(start(true), "null");
  EXPECT_TRUE(log.Has("begins anew"));
  PlayerPrefs::DeleteKey("device_login");
}

}  // namespace
}  // namespace Kestrel::App::Login
