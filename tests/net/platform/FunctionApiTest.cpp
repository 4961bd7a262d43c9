/*
 * Checks how the switches sent by the backend open and close functions of the game. Switch()
 * collects them in one reply, which is scripted as the HTTP answer before FunctionApi is asked. A
 * blacklist holds entries parted by bars, each with a channel, a platform and further values such
 * as versions or player ids. Most questions close a function for a listed build, but the
 * transition game and the skipping of adverts turn the meaning round.
 */
#include "net/platform/FunctionApi.h"

#include "../FakeBackend.h"
#include "engine/base/Log.h"

namespace Kestrel::App::Api {
namespace {

using Protobuf::GameFunction;

struct FunctionApiTest : testing::Test, FakeBackend {
  ServerMessage reply;
  // Creates an empty result, whose error code reads as 0, so that the reply counts as a success.
  FunctionApiTest() { reply.mutable_result(); }

  void Switch(GameFunction func, std::string blacklist, std::string debugBlacklist = {}) {
    auto& info = *reply.mutable_get_all_function_reply()->add_infos();
    info.set_game_function(static_cast<int32_t>(func));
    info.set_blacklist(std::move(blacklist));
    info.set_debug_blacklist(std::move(debugBlacklist));
  }
  bool Ask(Engine::Task<bool> (*question)()) {
    http->script = {Answer(reply)};
    return loop.RunUntilDone(question());
  }
};

// This build: Default, Android, 1.2.3.
TEST_F(FunctionApiTest, Blacklists) {
  // The bool tells whether the function is open. Channel and platform must both match within one
  // entry, and may be numbers: "1, 1" is Default and Android. None and Unknown match every build.
  // Versions narrow an entry, so 1.2 and 1.2.30 leave 1.2.3 open.
  const std::vector<std::pair<std::string, bool>> cases = {
      {"", true},
      {" | |Default", true},  // only blank pieces and one without a platform
      {"Default,Android", false},
      {"1, 1", false},
      {"TapTap,Android|Default,Ios", true},
      {"None,Unknown,1.2.3", false},
      {"None,Unknown,1.2,1.2.30", true},
      {"Default,Android, 1.2.3", true},  // versions are compared literally
      {"Elsewhere,Android", false},      // an unknown channel stands for all
  };
  for (size_t i = 0; i < cases.size(); ++i) Switch(static_cast<GameFunction>(100 + i), cases[i].first);
  Switch(GameFunction::Pay, "", "None,Unknown");
  // The first fetch fails and closes the function; the next question fetches again. That answer
  // then serves all later questions, hence two requests in total.
  http->script = {Answer(5), Answer(reply)};
  EXPECT_FALSE(loop.RunUntilDone(FunctionApi::CanUnlockFunction(GameFunction::Pay)));  // the switches can't be fetched
  for (size_t i = 0; i < cases.size(); ++i)
    EXPECT_EQ(loop.RunUntilDone(FunctionApi::CanUnlockFunction(static_cast<GameFunction>(100 + i))), cases[i].second)
        << cases[i].first;
  EXPECT_FALSE(loop.RunUntilDone(FunctionApi::CanUnlockFunction(GameFunction::Pay, true)));
  EXPECT_FALSE(loop.RunUntilDone(FunctionApi::CanUnlockFunction(GameFunction::MonthCard)));  // no switch
  EXPECT_EQ(http->sent.size(), 2u);
}

TEST_F(FunctionApiTest, BlacklistsAsText) {
  auto list = BlacklistInfo::StringToList("1,Android,1.0.3||0,99");
  // The empty piece between the bars is dropped. Known numbers come back as names, 1 as Default
  // and 0 as None, while platform 99 stays a number.
  ASSERT_EQ(list.size(), 2u);
  EXPECT_EQ(BlacklistInfo::ListToString(list), "Default,Android,1.0.3|None,99");
  EXPECT_EQ(BlacklistInfo::ListToString({}), "");
}

TEST_F(FunctionApiTest, PayingNeedsTwoSwitches) {
  Switch(GameFunction::AndroidPay, "");
  Switch(GameFunction::Pay, "Default,Android");
  EXPECT_FALSE(Ask(&FunctionApi::CanPay));
}

TEST_F(FunctionApiTest, TheTransitionGameOpensForThoseItsSwitchNames) {
  // This entry matches the build exactly, which would close an ordinary function but opens this
  // one.
  Switch(GameFunction::TransitionGame, "Default,Android,1.2.3");
  Switch(GameFunction::AndroidPay, "");
  Switch(GameFunction::Pay, "");
  EXPECT_TRUE(Ask(&FunctionApi::OpenTransitionGame));
  EXPECT_TRUE(Ask(&FunctionApi::CanPay));
  EXPECT_FALSE(Ask(&FunctionApi::IsAuditing));
}

TEST_F(FunctionApiTest, TwoSwitchesForOneFunctionAreNone) {
  Engine::Log::Capture log;
  // Either switch alone would give an answer, the first one open for everybody. Together they
  // count as no switch, which means closed.
  Switch(GameFunction::TransitionGame, "None,Unknown");
  Switch(GameFunction::TransitionGame, "");
  EXPECT_FALSE(Ask(&FunctionApi::OpenTransitionGame));
  EXPECT_TRUE(log.Has("two switches for TransitionGame"));
}

TEST_F(FunctionApiTest, ListedPlayersSkipAdverts) {
  // The values after the platform are player ids here. Player 18 is found although the entry names
  // another channel and platform; the debug question reads the second list.
  Switch(GameFunction::Ads, "TapTap,Ios,17,18", "None,None,19");
  auto skips = [&](std::string user, bool debug = false) {
    http->script = {Answer(reply)};
    return loop.RunUntilDone(FunctionApi::CanSkipAd(std::move(user), debug));
  };
  EXPECT_TRUE(skips("18"));
  EXPECT_FALSE(skips("1"));
  EXPECT_TRUE(skips("19", true));
}

}  // namespace
}  // namespace Kestrel::App::Api
