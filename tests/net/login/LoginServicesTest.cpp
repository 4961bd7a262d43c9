/*
 * Checks version parsing, update decisions, visitor registration, kept login data and the counting
 * of asset holders. For the services that send requests, the loop runs a call to its end against a
 * fake backend, and the test then looks at the result or at the messages in http->sent. Where the
 * outcome shows in the log, a capture counts or reads the entries.
 */
#include <gtest/gtest.h>

#include "../FakeBackend.h"
#include "engine/base/Log.h"
#include "net/login/LoadRecordUtility.h"
#include "net/login/UserApi.h"
#include "net/login/VersionApi.h"

namespace Kestrel::App::Api {
namespace {

// GoogleTest builds a new fixture for each test, so scripted answers and sent messages do not
// carry over.
struct LoginServicesTest : testing::Test, FakeBackend {};

TEST_F(LoginServicesTest, VersionsAsNumbers) {
  Engine::Log::Capture log;
  EXPECT_EQ(VersionApi::ParseVersion("1.0.1"), 100000001);
  // The parts weigh 100000000, 10000 and 1: 2.10.3 gives 200000000 + 100000 + 3.
  EXPECT_EQ(VersionApi::ParseVersion("2.10.3"), 200100003);
  // The last part may overflow its own digits into the others, and the sum needs more than 32
  // bits.
  EXPECT_EQ(VersionApi::ParseVersion("1.0.20261229001"), 20361229001);
  EXPECT_EQ(VersionApi::ParseVersion(" "), 0);
  EXPECT_TRUE(log.entries.empty());
  // Malformed text also gives 0 but logs one entry each, unlike the blank text above.
  for (auto text : {"1.0", "1.0.1.2", "1.x.0", "1..0"}) EXPECT_EQ(VersionApi::ParseVersion(text), 0) << text;
  EXPECT_EQ(log.entries.size(), 4u);
}

TEST_F(LoginServicesTest, Updates) {
  struct Case {
    const char *latest, *lowest, *forced;
    bool hasUpdate, forceUpdate;
  };
  // The rows fit a running version of 1.2.3. The second list contains it only inside 11.2.30 and
  // still forces the update, the third forces one though nothing newer exists, and the last does
  // so through the minimum, where 1.2.10 ranks above 1.2.3 as a number but not as text.
  for (const Case& each : std::vector<Case>{{"1.2.4", "1.0.0", "1.2.3,1.0.3", true, true},
                                            {"1.2.4", "1.0.0", "11.2.30", true, true},
                                            {"1.2.3", "1.0.0", "1.2.3", false, true},
                                            {"1.3.0", "1.2.10", "", true, true}}) {
    SCOPED_TRACE(each.forced);
    ServerMessage reply;
    // Touching the field makes it present in the message, with default values.
    reply.mutable_result();
    auto& info = *reply.mutable_get_version_reply()->mutable_info();
    info.set_version(each.latest);
    info.set_min_version(each.lowest);
    info.set_force_update_list(each.forced);
    http->script = {Answer(reply)};
    auto update = loop.RunUntilDone(VersionApi::CheckVersionUpdate());
    EXPECT_EQ(update.hasUpdate, each.hasUpdate);
    EXPECT_EQ(update.forceUpdate, each.forceUpdate);
  }
  // Neither answer carries version data, yet info is still set in the result.
  for (auto reply : {Answer(0), Answer(7)}) {
    http->script = {reply};
    auto update = loop.RunUntilDone(VersionApi::CheckVersionUpdate());
    EXPECT_FALSE(update.hasUpdate || update.forceUpdate);
    EXPECT_TRUE(update.info);
  }
}

TEST_F(LoginServicesTest, VisitorsRegisterWithAnIdOfTheirOwn) {
  UserApi api;
  Protobuf::LoginReq request;
  // An id of blanks counts as none and is replaced by the device's id.
  request.set_auth_id("   ");
  loop.RunUntilDone(api.Register(request));
  EXPECT_EQ(http->sent.at(0).envelope.login_req().auth_id(), "device 1");
  // With this device id a generated one of 36 characters, the length of a UUID in text form, is
  // sent instead.
  host->device = "n/a";
  loop.RunUntilDone(api.Register(request));
  EXPECT_EQ(http->sent.at(1).envelope.login_req().auth_id().size(), 36u);
  request.set_auth_source(static_cast<int32_t>(Protobuf::AuthSource::Pollex));
  loop.RunUntilDone(api.Register(request));
  // This auth source keeps the id as given. It also shows that the earlier calls left the caller's
  // request unchanged.
  EXPECT_EQ(http->sent.at(2).envelope.login_req().auth_id(), "   ");
}

TEST_F(LoginServicesTest, KeepsTheLoginData) {
  UserApi api;
  ServerMessage data;
  data.mutable_result();
  data.mutable_login_data_reply()->set_player_id(5);
  http->script = {Answer(data)};
  EXPECT_FALSE(api.GetFromLoginData<Protobuf::LoginDataReply>());
  loop.RunUntilDone(api.GetLoginDataV2({}));
  // A later login on the same object must not drop the data already kept.
  loop.RunUntilDone(api.LoginV2({}));
  EXPECT_EQ(api.GetFromLoginData<Protobuf::LoginDataReply>()->player_id(), 5);
}

TEST_F(LoginServicesTest, TheLastHolderUnloadsAnAsset) {
  Engine::Log::Capture log;  // nothing is loaded here, so each unloading is logged
  auto unloaded = [&] {
    std::string keys;
    // Takes the first character after the quote, so keys must be one letter long. The exchange
    // empties the log, so each call reports only what is new.
    for (auto& entry : std::exchange(log.entries, {})) keys += entry.text.at(entry.text.find('\'') + 1);
    return keys;
  };
  LoadRecordUtility records;
  records.AddLoadKey("a", "list", false);
  // Passing true does not count a second hold; otherwise "a" would outlast the removal of "view"
  // below.
  records.AddLoadKey("a", "list", true);  // already held
  records.AddLoadKey("a", "view", false);
  records.AddLoadKey("b", "list", false);
  records.AddLoadKey("b", "list", false);
  records.AddLoadKey("c", "list", false);
  records.RemoveLoadKey("a", "nobody");
  records.RemoveLoadKey("x", "list");
  EXPECT_EQ(unloaded(), "");
  // Gives up one hold of "list" on each key: "c" has none left, "a" is still held by "view", and
  // "b" was added twice and keeps one.
  records.UnloadLoadedRes("list");
  EXPECT_EQ(unloaded(), "c");
  records.RemoveLoadKey("a", "view");
  records.RemoveLoadKey("b", "list");
  EXPECT_EQ(unloaded(), "ab");
  // Nothing is held any more, so a surplus removal does not unload again.
  records.RemoveLoadKey("b", "list");
  EXPECT_EQ(unloaded(), "");
}

}  // namespace
}  // namespace Kestrel::App::Api
