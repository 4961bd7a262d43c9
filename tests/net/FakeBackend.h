/*
 * Replaces the network and the application around the transport, so that a test can decide what
 * the server answers and see what the game sent and showed. FakeHttp keeps each request with its
 * decoded envelope and replies from a script; FakeHost returns fixed facts about the app and notes
 * in plain fields what the transport asked of it. FakeBackend installs both and then starts
 * ApiManager. Nothing moves on by itself: the test calls Steps, and answers arrive in those
 * frames.
 */
#pragma once
#include <gtest/gtest.h>

#include "engine/core/Loop.h"
#include "engine/web/Http.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "net/transport/ApiManager.h"
#include "net/transport/INetHost.h"
#include "protocol/Wire.h"

/// A backend and an application for the transport, both controlled by the test.
namespace Kestrel::App::Api {

using ::App::Protobuf::ClientMessage;
using ::App::Protobuf::ServerMessage;

inline Engine::HttpResponse Answer(const ServerMessage& reply) {
  return {.status = 200, .body = Protobuf::Wire::Encode(reply)};
}
// The result is set even for code 0, so a plain success still carries one. The HTTP status stays
// 200 for other codes too: a refusal travels inside the envelope, and a test that wants a failed
// connection has to put its own HttpResponse into the script.
inline Engine::HttpResponse Answer(int32_t code, std::string message = {}) {
  ServerMessage reply;
  reply.mutable_result()->set_err_code(code);
  if (!message.empty()) reply.mutable_result()->set_err_msg(std::move(message));
  return Answer(reply);
}

/// Records the requests and answers them in the next frame: first from the script, then with plain success.
class FakeHttp : public Engine::Http {
 public:
  struct Sent {
    std::string url;
    std::map<std::string, std::string> headers;
    ClientMessage envelope;
  };
  std::vector<Sent> sent;
  std::vector<Engine::HttpResponse> script;
  bool silent = false;  // nothing is answered

  /// Stops the device's clock. Otherwise, a slow machine looks like one that has slept, and the game asks for the time.
  FakeHttp() {
    Engine::GetClock().unixTime = [] { return 1.8e9; };
  }
  Engine::Task<Engine::HttpResponse> Send(Engine::HttpRequest request) override {
    // This reference holds just until the first co_await. Another Send may run while this one
    // waits, and growing the vector would leave the reference dangling, so the entry is filled in
    // completely before that.
    Sent& entry = sent.emplace_back();
    entry.url = request.url;
    entry.headers = {request.headers.begin(), request.headers.end()};
    Protobuf::Wire::Decode(request.body, entry.envelope);
    // The reply is picked before the wait, so replies go to requests in the order of sending. With
    // a script of two replies, the third request gets code 0.
    Engine::HttpResponse reply = Answer(0);
    if (!script.empty()) {
      reply = std::move(script.front());
      script.erase(script.begin());
    }
    co_await Engine::NextFrame();
    // While silent is set, the request hangs with its reply already chosen. Clearing the flag lets
    // it finish in a later frame, with no need to send again.
    co_await Engine::Until([this] { return !silent; });
    co_return reply;
  }
};

class FakeHost : public INetHost {
 public:
  std::vector<NetPopup> popups;
  bool views = true, waiting = false, left = false, login = false;
  std::string device = "device 1";
  // Not owned. A test that sets it must keep the manager alive for as long as the transport may
  // ask for it.
  Login::IPollexManager* pollex = nullptr;

  Protobuf::GameChannel GetChannel() const override { return Protobuf::GameChannel::Default; }
  Protobuf::GamePlatform GetPlatform() const override { return Protobuf::GamePlatform::Android; }
  std::string GetVersion() const override { return "1.2.3"; }
  std::string GetAppIdentifier() const override { return "test.game"; }
  std::string GetDeviceIdentifier() const override { return device; }
  std::string GetDevicePassPhrase() const override { return "pass phrase of the tests"; }
  std::string GetGiftCodeKey() const override { return "key of the tests"; }
  std::string SwitchLanguage(std::string_view text) const override { return std::string(text); }
  std::string GetDefaultText(std::string_view text) const override { return std::string(text); }
  void ExitGame() override { left = true; }
  Login::IPollexManager* GetPollexManager() const override { return pollex; }
  bool HasViews() const override { return views; }
  void OpenWaiting(float, float) override { waiting = true; }
  void CloseWaiting() override { waiting = false; }
  Engine::Task<> OpenConfirmPopup(NetPopup popup) override {
    // The popup is kept for the test to look at, and the returned task is finished at once, so the
    // caller doesn't wait for a player.
    popups.push_back(std::move(popup));
    return Engine::Done();
  }
  void ShowLogin() override { login = true; }
};

struct FakeBackend {
  // Declared first and so destroyed last: the loop outlives this object's hold on both fakes.
  Engine::Loop loop;
  std::shared_ptr<FakeHttp> http = std::make_shared<FakeHttp>();
  std::shared_ptr<FakeHost> host = std::make_shared<FakeHost>();

  FakeBackend() {
    Engine::Http::Replace(http);
    INetHost::Install(host);
    // Startup comes after both replacements, so the transport finds the fakes from its first step
    // on.
    ApiManager::Startup("http://backend");
  }
  void Steps(int count) {
    for (int i = 0; i < count; ++i) loop.Step();
  }
};

}  // namespace Kestrel::App::Api
