#include "net/transport/ApiManager.h"

#include <deque>

#include "engine/core/Loop.h"
#include "engine/storage/Storage.h"
#include "engine/ui/ClickWork.h"
#include "engine/web/Http.h"
#include "framework/base/utils/AES.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "net/transport/INetHost.h"
#include "protocol/Wire.h"

namespace Kestrel::App::Api {
namespace {

using namespace Engine;
using ::App::Protobuf::ClientMessage;
using ::App::Protobuf::ServerMessage;
using google::protobuf::Message;
using Protobuf::ErrorCode;
using Bytes = std::vector<uint8_t>;

constexpr auto BinaryContent = "application/x-protobuf";
constexpr float HeartbeatInterval = 300;  // seconds without a queued request

struct RequestData {
  std::string path;
  Bytes body;
  ReplyCallback callback;
  int session = 0;
};

/// Lives as long as the loop.
struct Transport {
  std::deque<RequestData> queue;
  std::string baseAddress, accessToken, lastRequestPathFlag;
  float idleDuration = 0;
  double lastFrame = 0;  // by the device's clock
  int session = 0;       // changes with each player
  bool started = false;
  int64_t player = 0;
  bool keepsNext = false;  // keeps the next request instead of sending it
  int64_t number = 0;      // of the last queued request
  double lastAnswer = 0;   // by the device's clock, which goes on while it sleeps
};
Transport& Shared() { return Loop::Current().Service<Transport>(); }

INetHost* Views() {
  INetHost& host = INetHost::Current();
  return host.HasViews() ? &host : nullptr;
}

NetPopup QuitPopup(std::string content, std::string button) {
  return {.content = std::move(content),
          .confirmText = std::move(button),
          .onConfirm = [] { INetHost::Current().ExitGame(); },
          .dontCloseOnConfirm = true};
}

std::string WithTime(const std::string& path) {
  auto now = Core::Utils::TimeUtil::LocalNow();
  return fmt::format("{} Time: {:02}-{:02} {:02}:{:02}", path, now.Month(), now.Day(), now.Hour(), now.Minute());
}

Bytes Envelope(const Message* message) {
  ClientMessage envelope = ApiManager::GetClientMessage();
  if (message) Protobuf::Wire::SetMember(envelope, *message);
  return Protobuf::Wire::Encode(envelope);
}

Reply Decode(const HttpResponse& answer) {
  auto envelope = Protobuf::Wire::Decode<ServerMessage>(answer.body);
  // A reply without a result doesn't count as a success.
  if (!envelope->has_result()) envelope->mutable_result()->set_err_code(static_cast<int32_t>(ErrorCode::Fail));
  return Reply(std::move(envelope));
}

Task<> CheckNet() {
  auto reachable = [] { return Http::Current().reachability() != Reachability::None; };
  if (reachable()) co_return;
  if (INetHost* views = Views()) {
    views
        ->OpenConfirmPopup({.content = views->SwitchLanguage("网络连接失败，请检查网络环境是否正常！"),
                            .confirmText = views->SwitchLanguage("重试"),
                            .onConfirm = [] { CheckNet().Forget(); }})
        .Forget();
  }
  co_await Until(reachable);
}

void TakeTime(const Reply& reply) {
  if (reply && reply.Envelope()->result().timestamp() > 0)
    Core::Utils::TimeUtil::SetServerTime(static_cast<double>(reply.Envelope()->result().timestamp()));
}

/// Sends a request, and repeats it if no answer comes: once, or for half a minute while somebody plays, so that a
/// restarted server has time to come back.
Task<HttpResponse> Deliver(HttpRequest request, bool isQueued) {
  Transport& transport = Shared();
  int session = transport.session;
  HttpResponse answer = co_await Http::Current().Send(request);
  double end = GetClock().unscaledTime + (transport.player ? 30 : 3);
  while (answer.failed && GetClock().unscaledTime < end && session == transport.session) {
    co_await RealDelay(3);
    request.reusesConnection = false;
    // A request that may have been carried out is repeated with PUT: our server then sends its stored answer, and
    // servers without stored answers refuse. Immediate requests do no harm if they arrive twice.
    if (isQueued && !answer.neverSent) request.method = "PUT";
    if (session == transport.session) answer = co_await Http::Current().Send(request);
  }
  if (!answer.failed) transport.lastAnswer = GetClock().unixTime();
  co_return answer;
}

/// Tells the player that there is no connection. He can only quit the game, so this never returns.
Task<> GiveUp(INetHost& views, int status) {
  ClickWork::Current().ended = ClickWork::Current().started;  // the button that asked may be the one to quit with
  std::string problem = views.GetDefaultText("网络连接失败，请检查网络环境是否正常！");
  co_await views.OpenConfirmPopup(
      QuitPopup(fmt::format("{} Error code: {}", problem, status), views.GetDefaultText("退出游戏")));
  INetHost::Current().CloseWaiting();
  co_await TaskSource<>().GetTask();
}

/// Returns an empty reply if nothing readable came, or if another player has taken over.
Task<Reply> PostEnvelope(std::string path, Bytes body, bool isQueued) {
  constexpr double longest = 60;  // seconds, even for an answer that trickles in
  constexpr double idle = 5;      // seconds; after more than that, the server may already have closed the connection
  Transport& transport = Shared();
  HttpRequest request{.url = transport.baseAddress + "/" + path,
                      .method = "POST",
                      .headers = {{"Content-Type", BinaryContent},
                                  {"Accept-Language", INetHost::Current().GetLanguage()},
                                  {"Access-Token", transport.accessToken}},
                      .body = std::move(body),
                      .totalTimeout = longest,
                      .reusesConnection = GetClock().unixTime() - transport.lastAnswer < idle};
  // The number tells the server which requests it has already carried out.
  if (isQueued) request.headers.emplace_back("Request-Number", std::to_string(++transport.number));
  int session = transport.session;
  for (bool isRepeated = false;; isRepeated = true) {
    HttpResponse answer = co_await Deliver(request, isQueued);
    if (session != transport.session) co_return Reply();
    if (answer.failed) {
      Log::Error("{}: {}", path, answer.error);
      if (INetHost* views = Views()) co_await GiveUp(*views, answer.status);
      co_return Reply();
    }
    Reply reply;
    try {
      reply = Decode(answer);
    } catch (const Protobuf::Wire::DecodeError& error) {
      Log::Exception(error, path);
      if (isRepeated) co_return Reply();
    }
    if (reply) {
      ApiManager::SendProtoMsg(reply);
      co_return reply;
    }
    // Somebody else may have answered, such as the login page of a hotspot.
    if (isQueued) request.method = "PUT";
  }
}

void ShowCentralProblems(const std::string& path, const Reply& reply) {
  INetHost* views = Views();
  if (!views) return;
  std::string content;
  if (!reply || reply.ErrCode() == ErrorCode::Exception) {
    content = views->SwitchLanguage("服务器维护中") + ": " + views->SwitchLanguage(reply.ErrMsg());
  } else if (reply.ErrCode() == ErrorCode::InvalidToken) {
    content = fmt::format(
        "{}\n Caused by [Last Request:{}] [Current Request:{}]\n Please take a screenshot and contact our support.",
        views->SwitchLanguage("会话已过期（令牌无效）"), ApiManager::LastRequestPathFlag(), WithTime(path));
  } else {
    return;
  }
  views->OpenConfirmPopup(QuitPopup(std::move(content), views->SwitchLanguage("退出游戏"))).Forget();
}

Task<Reply> InternalSend(std::string path, Bytes body, bool isQueued = false) {
  co_await CheckNet();
  if (INetHost* views = Views()) views->OpenWaiting(0, 1);
  int session = Shared().session;
  Reply reply = co_await PostEnvelope(path, std::move(body), isQueued);
  if (INetHost* views = Views()) views->CloseWaiting();
  if (session != Shared().session) co_return Reply();

  TakeTime(reply);
  ShowCentralProblems(path, reply);
  co_return reply;
}

// --- The one request of each player that is kept until it is answered

std::string KeyOfKept(std::string_view part) { return fmt::format("{}_Kept{}", Shared().player, part); }
std::string KeptPath() { return Preferences::Current().GetString(KeyOfKept("Path")); }

void SetKept(std::string_view path, const Bytes& body) {
  auto& device = Preferences::Current();
  device.SetString(KeyOfKept("Path"), path);
  device.SetString(KeyOfKept("Body"), Utils::Security::ToBase64(body));
  device.Save();
}

/// Whether the server has dealt with the request, so that it need not be sent again.
bool IsSettled(const Reply& reply) {
  return reply && reply.ErrCode() != ErrorCode::Exception && reply.ErrCode() != ErrorCode::InvalidToken;
}

/// An exception from one request, in a view or in the callback, must not keep the next one from being sent.
Task<> Serve(RequestData request) {
  Reply reply;
  try {
    if (request.session == Shared().session) reply = co_await InternalSend(request.path, std::move(request.body), true);
  } catch (const TaskCancelled&) {
    throw;  // the game is quitting
  } catch (...) {
    Log::CurrentException(request.path);
  }
  if (IsSettled(reply) && request.path == KeptPath()) SetKept({}, {});
  try {
    if (request.callback) request.callback(reply);
  } catch (...) {
    Log::CurrentException("completion of " + request.path);
  }
  Shared().lastRequestPathFlag = "Path: " + WithTime(request.path);
}

/// A button whose click adds requests here waits for their answers.
void Enqueue(std::string path, Bytes body, ReplyCallback callback) {
  bool isKept = std::exchange(Shared().keepsNext, false);
  if (isKept || path == KeptPath()) SetKept(path, body);  // an advert may have doubled it since
  if (isKept) {
    if (callback) callback({});
    return;
  }
  Shared().queue.push_back({std::move(path), std::move(body), std::move(callback), Shared().session});
  ++ClickWork::Current().started;
}

constexpr auto Heartbeat = "api/v1/user/heartbeat";

/// The network may need a moment to wake up, too: no reason for a popup.
Task<> AskForTime() {
  for (;; co_await RealDelay(1)) {
    try {
      TakeTime(co_await ApiManager::PostAsync(Heartbeat, ApiManager::GetClientMessage()));
      co_return;
    } catch (const TaskCancelled&) {
      throw;  // the game is quitting
    } catch (const Error& error) {
      Log::Warning("{}: {}", Heartbeat, error.what());
    }
  }
}

/// While the device sleeps, the game's clock stops, but the device's doesn't.
bool HasSlept() {
  constexpr double longestFrame = 10;
  double now = GetClock().unixTime();
  return now - std::exchange(Shared().lastFrame, now) > longestFrame;
}

Task<> ServeQueue() {
  Transport& transport = Shared();
  transport.lastFrame = GetClock().unixTime();
  for (;;) {
    co_await NextFrame();
    if (transport.queue.empty()) {
      if (HasSlept()) AskForTime().Forget();
      transport.idleDuration += GetClock().unscaledDeltaTime;
      if (transport.idleDuration > HeartbeatInterval) ApiManager::Send(Heartbeat);
      continue;
    }
    transport.idleDuration = 0;
    RequestData request = std::move(transport.queue.front());
    transport.queue.pop_front();
    co_await Serve(std::move(request));
    transport.lastFrame = GetClock().unixTime();
    ++ClickWork::Current().ended;
  }
}

}  // namespace

void ApiManager::EndSession() { ++Shared().session; }

void ApiManager::Startup(std::string baseAddress) {
  Shared().baseAddress = std::move(baseAddress);
  if (!std::exchange(Shared().started, true)) ServeQueue().Forget();
}

void ApiManager::Send(std::string path, const Message& message, ReplyCallback callback) {
  Enqueue(std::move(path), Envelope(&message), std::move(callback));
}
void ApiManager::Send(std::string path, ReplyCallback callback) {
  Enqueue(std::move(path), Envelope(nullptr), std::move(callback));
}
Task<Reply> ApiManager::SendImmediate(std::string path, const Message& message) {
  return InternalSend(std::move(path), Envelope(&message));
}
Task<Reply> ApiManager::SendImmediate(std::string path) { return InternalSend(std::move(path), Envelope(nullptr)); }

void ApiManager::SendProtoMsg(const Reply& reply) {
  if (!reply) return;
  Protobuf::Wire::ForEachMember(*reply.Envelope(), [&](const Message& member) {
    Brook::Runtime::StringEventSystem::Global().Send(member.GetDescriptor()->full_name(),
                                                     std::shared_ptr<const Message>(reply.Envelope(), &member));
  });
}

void ApiManager::Keep(const std::function<void()>& ask) {
  Shared().keepsNext = true;
  ask();
  Shared().keepsNext = false;  // `ask` may have sent nothing
}

void ApiManager::SendKept(int64_t player) {
  Shared().player = player;
  std::string path = KeptPath(), body = Preferences::Current().GetString(KeyOfKept("Body"));
  if (!path.empty()) Enqueue(path, Utils::Security::FromBase64(body), {});
}

ClientMessage ApiManager::GetClientMessage() {
  const INetHost& host = INetHost::Current();
  ClientMessage envelope;
  auto& head = *envelope.mutable_proto_head();
  head.set_channel(static_cast<int32_t>(host.GetChannel()));
  head.set_platform(static_cast<int32_t>(host.GetPlatform()));
  head.set_timestamp(static_cast<int64_t>(GetClock().unixTime()));
  head.set_version(host.GetVersion());
  head.set_app_identifier(host.GetAppIdentifier());
  return envelope;
}

bool ApiManager::SetAccessToken(std::string token) {
  if (std::ranges::any_of(token, [](unsigned char c) { return c < 32 || c == 127; })) return false;
  Shared().accessToken = std::move(token);
  return true;
}

const std::string& ApiManager::LastRequestPathFlag() { return Shared().lastRequestPathFlag; }

namespace {

Task<Reply> Exchange(HttpRequest request) {
  HttpResponse answer = co_await Http::Current().Send(std::move(request));
  if (answer.failed) throw Error(answer.error);
  Reply reply = Decode(answer);
  ApiManager::SendProtoMsg(reply);
  co_return reply;
}

}  // namespace

Task<Reply> ApiManager::GetAsync(std::string path) {
  return Exchange({.url = Shared().baseAddress + "/" + path, .headers = {{"Accept", BinaryContent}}});
}
Task<Reply> ApiManager::PostAsync(std::string path, const Message& message) {
  return Exchange({.url = Shared().baseAddress + "/" + path,
                   .method = "POST",
                   .headers = {{"Accept", BinaryContent}, {"Content-Type", BinaryContent}},
                   .body = Protobuf::Wire::Encode(message)});
}

}  // namespace Kestrel::App::Api
