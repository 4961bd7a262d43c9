/*
 * Runs the Http client against a small server on this machine and checks replies, failures and
 * overlapping requests. The server's handler picks its answer by path, and each test drives the
 * loop until a reply is done. The slow path waits on a future tied to the fixture's promise, so a
 * test decides when that answer comes.
 */
#include "engine/web/Http.h"

#include <gtest/gtest.h>

#include <future>

#include "../../LocalServer.h"

using namespace Engine;

namespace {

struct HttpTest : testing::Test {
  Loop loop;
  LocalServer server;
  std::string base;
  std::promise<void> release;  // lets the slow one answer

  HttpTest() {
    setenv("http_proxy", "http://127.0.0.1:1", 1);  // proxies aren't used for servers on this machine
    base = server.Begin([released = release.get_future().share()](const auto& request, auto& reply) {
      if (request.target() == "/echo") {
        reply.body() = request.body() + "|" + std::string(request["Token"]);
      } else if (request.target() == "/slow") {
        // Bounded, so a test that never sets `release` can't hold the handler for good.
        released.wait_for(std::chrono::seconds(20));
        reply.body() = "late";
      } else if (request.target() == "/large") {
        reply.body().assign(100000, 'x');
      } else {
        reply.result(404);
      }
      return true;
    });
  }
};

TEST_F(HttpTest, PostsBytesAndHeaders) {
  auto& http = Http::Current();
  auto reply = loop.RunUntilDone(http.Send({base + "/echo", "POST", {{"Token", "t 1"}, {"Empty", ""}}, {'a', 0, 'b'}}));
  EXPECT_FALSE(reply.failed);
  EXPECT_EQ(reply.status, 200);
  // The length of 7 counts the zero byte: a, 0, b, |, t, space, 1. Without it the view would end
  // after the a.
  EXPECT_EQ(reply.Text(), std::string_view("a\0b|t 1", 7));
  EXPECT_EQ(loop.RunUntilDone(http.Send({base + "/echo", "POST"})).Text(), "|");
}

TEST_F(HttpTest, TellsFailures) {
  auto& http = Http::Current();
  auto missing = loop.RunUntilDone(http.Get(base + "/nothing"));
  EXPECT_TRUE(missing.failed);
  // An error status counts as failed but is kept; 0 below means that no answer came at all.
  EXPECT_EQ(missing.status, 404);

  auto nobody = loop.RunUntilDone(http.Get("http://127.0.0.1:1/"));
  EXPECT_TRUE(nobody.failed);
  EXPECT_EQ(nobody.status, 0);

  EXPECT_TRUE(loop.RunUntilDone(http.Get("file:///etc/passwd")).failed);
  // A line break in a value would start a header of its own, so the request has to fail.
  EXPECT_TRUE(loop.RunUntilDone(http.Send({base + "/echo", "POST", {{"Token", "a\r\nHost: b"}}})).failed);

  HttpRequest large{.url = base + "/large"};
  large.maxSize = 1000;
  EXPECT_TRUE(loop.RunUntilDone(http.Send(large)).failed);
}

TEST_F(HttpTest, RequestsRunSideBySideAndEndWithTheirLimit) {
  auto& http = Http::Current();
  auto slow = http.Get(base + "/slow");
  auto limited = http.Get(base + "/slow", 0.05);
  auto quick = loop.RunUntilDone(http.Send({base + "/echo", "POST", {}, {'q'}}), 1e9);
  EXPECT_EQ(quick.Text(), "q|");
  EXPECT_FALSE(slow.IsDone());
  EXPECT_TRUE(loop.RunUntilDone(limited, 1e9).failed);
  // Set only after the limited request has failed, or that one might have been answered in time.
  release.set_value();
  EXPECT_EQ(loop.RunUntilDone(slow, 1e9).Text(), "late");
}

}  // namespace
