/*
 * Exercises the path of a request through ApiManager: queueing, posting, retrying, publishing the
 * reply and completing the caller. Send and SendAsync share a queue with one request under way at
 * a time, while SendImmediate goes past it. The fake HTTP side answers from a script, and time
 * passes only when the loop is stepped, so the number of steps decides how far a retry or a pause
 * has come. The tests also cover the end of a session, requests kept for a later start, and the
 * heartbeat that fetches the server's time.
 */
#include <gmock/gmock.h>

#include "../FakeBackend.h"
#include "engine/base/Log.h"
#include "framework/base/utils/TimeUtil.h"
#include "net/transport/ApiBase.h"

namespace Kestrel::App::Api {
namespace {

using Engine::HttpResponse;
using Protobuf::ErrorCode;
using testing::ElementsAre;
using testing::StartsWith;

struct ApiManagerTest : testing::Test, FakeBackend {};

// Three bytes that all announce a further one, so the message breaks off inside its first tag. The
// status is 200, hence the fault shows only in decoding.
HttpResponse Garbage() { return {.status = 200, .body = {0xff, 0xff, 0xff}}; }
// Status 0 stands for a request that never left the device; any other status means that a server
// or something before it has answered.
HttpResponse Broken(int status) {
  return {.failed = true, .status = status, .neverSent = status == 0, .error = "no connection"};
}

TEST_F(ApiManagerTest, FaultsOfTheBackend) {
  struct Case {
    const char* name;
    std::vector<HttpResponse> script;
    bool views;
    size_t posts;
    std::optional<ErrorCode> code;  // nullopt: the caller waits forever
    // Just the beginning of the text; empty means that no popup may appear.
    std::string popup;
  };
  const std::string noNet = "网络连接失败，请检查网络环境是否正常！ Error code: ";
  // An answer that can be read is final and posted once, even a refusal. Unreadable bytes and
  // failed transfers are tried a second time. If the connection then still fails, the caller stays
  // waiting behind the popup, but without views nobody could confirm one, so he gets Fail instead.
  const std::vector<Case> cases = {
      {"refused", {Answer(7)}, true, 1, static_cast<ErrorCode>(7), ""},
      {"garbage", {Garbage(), Answer(0)}, true, 2, ErrorCode::Success, ""},
      {"garbage twice", {Garbage(), Garbage()}, true, 2, ErrorCode::Fail, "服务器维护中: "},
      {"no result", {Answer(ServerMessage())}, true, 1, ErrorCode::Fail, ""},
      {"maintenance", {Answer(-2, "soon")}, true, 1, ErrorCode::Exception, "服务器维护中: soon"},
      {"expired token",
       {Answer(-3)},
       true,
       1,
       ErrorCode::InvalidToken,
       "会话已过期（令牌无效）\n Caused by [Last Request:"},
      {"HTTP error", {Broken(503), Broken(503)}, true, 2, std::nullopt, noNet + "503"},
      {"no connection", {Broken(0), Broken(0)}, true, 2, std::nullopt, noNet + "0"},
      {"no connection at first", {Broken(0), Answer(0)}, true, 2, ErrorCode::Success, ""},
      {"no connection, no views", {Broken(0), Broken(0)}, false, 2, ErrorCode::Fail, ""},
      {"maintenance, no views", {Answer(-2)}, false, 1, ErrorCode::Exception, ""},
  };
  Engine::Log::Capture log;
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    http->sent.clear();
    http->script = each.script;
    host->popups.clear();
    host->views = each.views;
    auto reply = ApiManager::SendImmediate("api/any");
    Steps(100);  // there are three seconds between two tries
    EXPECT_EQ(http->sent.size(), each.posts);
    // Turns a reply that has not come into nullopt, so that waiting forever can be compared like a
    // code.
    EXPECT_EQ(reply.IsDone() ? std::optional(reply.Result().ErrCode()) : std::nullopt, each.code);
    EXPECT_FALSE(host->waiting);
    ASSERT_EQ(host->popups.size(), each.popup.empty() ? 0u : 1u);
    if (each.popup.empty()) continue;
    EXPECT_THAT(host->popups[0].content, StartsWith(each.popup));
    EXPECT_TRUE(host->popups[0].dontCloseOnConfirm);
    // The flag keeps its value from the case before, so it is reset to prove that this
    // confirmation leaves the game.
    host->left = false;
    host->popups[0].onConfirm();
    EXPECT_TRUE(host->left);
  }
}

TEST_F(ApiManagerTest, ALostConnectionHoldsTheQueue) {
  ApiManager::SendKept(1);  // a player has entered
  // Five failures outlast the two tries of a single round, so the first request must be taken up
  // again by itself before the second can get through.
  http->script.assign(5, Broken(503));
  ApiManager::Send("api/first");
  auto second = ApiBase::SendAsync("api/second");
  Steps(20);
  // Twenty steps are less than the pause between two tries: the first request is not repeated yet,
  // and the second is held behind it.
  EXPECT_EQ(http->sent.size(), 1u);
  EXPECT_TRUE(loop.RunUntilDone(second).Succeeded()) << "the server is back";
  auto number = [](const auto& request) { return request.headers.at("Request-Number"); };
  EXPECT_EQ(number(http->sent[1]), number(http->sent[0])) << "or the server would do it twice";
  EXPECT_NE(number(http->sent.back()), number(http->sent[0]));

  // What a killed game had not sent yet is sent until the server has dealt with it.
  ApiManager::Keep([] { ApiManager::Send("api/loot"); });
  http->sent.clear();
  // The first start meets maintenance, so the kept request stays. The second start gets refusal 7,
  // which counts as dealt with, and the third start has nothing left to send.
  http->script = {Answer(-2), Answer(7)};
  for (int start = 0; start < 3; ++start) {
    ApiManager::SendKept(1);
    Steps(20);
  }
  EXPECT_EQ(http->sent.size(), 2u) << "it was down for maintenance";
}

TEST_F(ApiManagerTest, ErrorsOfOthersNeitherRepeatNorStopRequests) {
  Engine::Log::Capture log;
  int seen = 0;
  // Registered before the counting subscriber, so the count also shows that one subscriber's
  // exception doesn't keep the reply from the next.
  ApiManager::SubscribeProtoMsg<Protobuf::Result>([](const Protobuf::Result&) { throw Engine::Error("subscriber"); });
  ApiManager::SubscribeProtoMsg<Protobuf::Result>([&](const Protobuf::Result&) { ++seen; });
  ApiManager::Send("api/draw", [](const Reply&) { throw Engine::Error("completion"); });
  auto next = ApiBase::SendAsync("api/next");
  EXPECT_TRUE(loop.RunUntilDone(next).Succeeded());
  // One post for each request: an exception thrown by a subscriber or a completion is logged, not
  // taken for a failed transfer.
  EXPECT_EQ(http->sent.size(), 2u);
  EXPECT_EQ(seen, 2);
  EXPECT_TRUE(log.Has("subscriber"));
  EXPECT_TRUE(log.Has("completion"));
}

TEST_F(ApiManagerTest, WhatWasAskedForTheFormerPlayerIsNeverToldToTheNextOne) {
  http->script = {Answer(0), Answer(0)};
  int published = 0, answered = 0, told = 0;
  ApiManager::SubscribeProtoMsg<Protobuf::Result>([&](const Protobuf::Result&) { ++published; });
  auto count = [&](const Reply& reply) {
    ++answered;
    // Adds 1 only for a success, so told counts the replies that brought something and answered
    // counts all completions.
    told += reply.Succeeded();
  };
  ApiManager::Send("api/on-its-way", count);
  ApiManager::Send("api/waiting", count);
  // One step posts the first request and leaves its answer outstanding, while the second still
  // waits in the queue.
  Steps(1);
  ASSERT_EQ(http->sent.size(), 1u);
  ApiManager::EndSession();
  ApiManager::Send("api/login", count);
  Steps(20);
  // Only the first request and the login are posted. The waiting one is dropped, but its caller is
  // still completed, without success, which makes three answers and a single publication.
  EXPECT_EQ(http->sent.size(), 2u);
  EXPECT_EQ(published, 1);
  EXPECT_EQ(answered, 3);
  EXPECT_EQ(told, 1);

  // Now the session ends after the second try has been posted, which is request number 4. Its good
  // answer must be neither published nor told as a success.
  http->script = {Broken(0), Answer(0)};
  ApiManager::Send("api/asked-twice", count);
  while (http->sent.size() < 4) Steps(1);
  ApiManager::EndSession();
  Steps(20);
  EXPECT_EQ(published, 1);
  EXPECT_EQ(told, 1);

  // Here the session ends in the pause after the first try. The request must then not be posted
  // again, however long the loop runs.
  http->script = {Broken(0), Answer(0)};
  ApiManager::Send("api/asked-twice", count);
  while (http->sent.size() < 5) Steps(1);
  Steps(5);
  ApiManager::EndSession();
  Steps(100);
  EXPECT_EQ(http->sent.size(), 5u) << "he has left before the second try";
}

TEST_F(ApiManagerTest, EnvelopesAndHeaders) {
  // The fraction .9 shows that the timestamp in the head is cut and not rounded: 1700000000.
  loop.clock.unixTime = [] { return 1700000000.9; };
  Protobuf::LoginDataReq request;
  request.set_world_id(3);
  // No step is needed, as SendImmediate posts before it returns. This request therefore goes out
  // with the empty token, and the next one with the token set in between.
  ApiManager::SendImmediate("api/a", request).Forget();
  EXPECT_FALSE(ApiManager::SetAccessToken("a\r\nHost: evil"));
  EXPECT_TRUE(ApiManager::SetAccessToken("secret"));
  ApiManager::SendImmediate("api/b").Forget();

  ASSERT_EQ(http->sent.size(), 2u);
  const auto& [url, headers, envelope] = http->sent[0];
  EXPECT_EQ(url, "http://backend/api/a");
  EXPECT_EQ(headers.at("Content-Type"), "application/x-protobuf");
  EXPECT_EQ(headers.at("Access-Token"), "");
  EXPECT_EQ(http->sent[1].headers.at("Access-Token"), "secret");
  EXPECT_EQ(envelope.login_data_req().world_id(), 3);
  const auto& head = envelope.proto_head();
  EXPECT_EQ(head.timestamp(), 1700000000);
  EXPECT_EQ(head.version(), "1.2.3");
  EXPECT_EQ(head.app_identifier(), "test.game");
  // Unset members have to be absent, which is not the same as present and empty.
  EXPECT_FALSE(head.has_user_id() || head.has_access_token() || head.has_apk_md5());

  ClientMessage headOnly = http->sent[1].envelope;
  headOnly.clear_proto_head();
  EXPECT_EQ(headOnly.ByteSizeLong(), 0u);
}

TEST_F(ApiManagerTest, PublishesThenSetsTheTimeThenCompletes) {
  ServerMessage answer;
  answer.mutable_result()->set_timestamp(2000000000);
  answer.mutable_login_data_reply()->set_player_id(42);
  http->script = {Answer(answer)};
  std::vector<std::string> order;
  auto note = [&](std::string what) {
    // The reply carries the time 2000000000, so a clock that has reached it proves that the
    // reply's time was already applied when the note was taken.
    bool timeSet = Core::Utils::TimeUtil::CurrentUnixTime() >= 2000000000;
    order.push_back(what + (timeSet ? " after" : " before") +
                    (ApiManager::LastRequestPathFlag().empty() ? "" : " flag"));
  };
  std::shared_ptr<const Protobuf::LoginDataReply> kept;
  // Taking the shared pointer lets a subscriber keep the message after the call. The caller below
  // gets the very same object, not a copy.
  ApiManager::SubscribeProtoMsg<Protobuf::LoginDataReply>([&](std::shared_ptr<const Protobuf::LoginDataReply> reply) {
    kept = std::move(reply);
    note("member");
  });
  ApiManager::Send("api/login", [&](const Reply& reply) {
    EXPECT_EQ(reply.Get<Protobuf::LoginDataReply>(), kept);
    EXPECT_EQ(reply.Get<Protobuf::LoginReply>(), nullptr);
    note("caller");
  });
  Steps(4);
  // Neither note ends in "flag", yet the flag is filled afterwards: it is written only when the
  // caller's completion has run.
  EXPECT_THAT(order, ElementsAre("member before", "caller after"));
  EXPECT_EQ(kept->player_id(), 42);
  EXPECT_THAT(ApiManager::LastRequestPathFlag(), testing::MatchesRegex("Path: api/login Time: ..-.. ..:.."));
}

TEST_F(ApiManagerTest, OneQueuedRequestAtATimeBesideImmediateOnes) {
  // The fake now leaves requests unanswered, so api/1 occupies the queue and api/2 can't start,
  // while the immediate request still goes out.
  http->silent = true;
  ApiManager::Send("api/1");
  ApiManager::Send("api/2");
  Steps(10);
  ApiManager::SendImmediate("api/now").Forget();
  ASSERT_EQ(http->sent.size(), 2u);
  EXPECT_EQ(http->sent[1].url, "http://backend/api/now");
  http->silent = false;
  Steps(10);
  EXPECT_EQ(http->sent.size(), 3u);
}

TEST_F(ApiManagerTest, WaitsForANetwork) {
  http->reachability = [] { return Engine::Reachability::None; };
  auto reply = ApiBase::SendAsync("api/any");
  Steps(5);
  ASSERT_EQ(host->popups.size(), 1u);
  // Confirming looks at the network again and, as there is none, opens another popup instead of
  // posting.
  host->popups[0].onConfirm();
  EXPECT_EQ(host->popups.size(), 2u);  // still none
  EXPECT_TRUE(http->sent.empty());
  // The network alone is enough to go on; the second popup is never confirmed.
  http->reachability = [] { return Engine::Reachability::Mobile; };
  EXPECT_TRUE(loop.RunUntilDone(reply).Succeeded());
}

TEST_F(ApiManagerTest, WhoHasSleptAsksForTheTimeBeforeAnythingElse) {
  double device = 1'800'000'000;
  loop.clock.unixTime = [&] { return device; };
  // Lets the manager see the device's time before the jump, then whatever was posted meanwhile is
  // cleared away.
  Steps(5);
  http->sent.clear();
  ServerMessage time;
  time.mutable_result()->set_err_code(0);
  time.mutable_result()->set_timestamp(1'900'000'000);
  http->script = {Answer(time)};
  // Ten days, or 864000 seconds, pass at once for the device. The heartbeat must follow without
  // any request from the game, and the server's 1900000000 replaces the device's 1800864000.
  device += 10 * 86400;
  Steps(5);
  ASSERT_EQ(http->sent.size(), 1u);
  EXPECT_EQ(http->sent[0].url, "http://backend/api/v1/user/heartbeat");
  EXPECT_NEAR(Core::Utils::TimeUtil::CurrentUnixTime(), 1'900'000'000, 1);
}

TEST_F(ApiManagerTest, HeartbeatAfterFiveIdleMinutesOfRealTime) {
  // Game time stands still, so only a timer that counts real time can reach the five minutes.
  loop.clock.timeScale = 0;
  // 1200 steps of 0.25 seconds are 300 seconds, the very limit, and nothing is sent yet. The few
  // steps after it cross the limit; the next 1100 add 275 seconds, too few for a second heartbeat.
  for (int i = 0; i < 1200; ++i) loop.Step(0.25f);
  EXPECT_TRUE(http->sent.empty());
  Steps(5);
  for (int i = 0; i < 1100; ++i) loop.Step(0.25f);
  ASSERT_EQ(http->sent.size(), 1u);
  EXPECT_EQ(http->sent[0].url, "http://backend/api/v1/user/heartbeat");
}

}  // namespace
}  // namespace Kestrel::App::Api
