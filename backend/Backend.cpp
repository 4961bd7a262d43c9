#include "Backend.h"

#include <httplib.h>

#include <atomic>
#include <mutex>
#include <random>
#include <thread>

#include "Call.h"
#include "config/Container.h"
#include "engine/base/Json.h"
#include "engine/storage/Storage.h"

namespace Backend {

using Kestrel::Protobuf::ErrorCode;
namespace Wire = Kestrel::Protobuf::Wire;
namespace Json = Engine::Json;

namespace {

std::string NewToken() {
  std::random_device random;
  std::string token;
  for (int i = 0; i < 8; ++i) token += fmt::format("{:08x}", random());
  return token;
}

}  // namespace

struct Server::Parts {
  /// Who a token stands for, from the login on.
  struct Session {
    int64_t account = 0;
    int32_t world = 0;
  };

  Options options;
  std::shared_ptr<const Cfg::Tables> tables;
  Store store;
  std::string saved;
  std::map<std::string, Session> sessions;
  Handlers handlers;
  std::mutex mutex;
  httplib::Server http;
  std::thread thread;
  std::string address;

  void Load() {
    auto rows = Engine::ReadFile(options.content + "/tables.bin");
    if (!rows) throw Engine::Error("The backend finds no tables in '" + options.content + "'.");
    tables = Cfg::LoadTables(*rows);
    auto players = options.file.empty() ? std::nullopt : Engine::ReadFile(options.file);
    if (!players) return;
    saved.assign(players->begin(), players->end());
    try {
      store = Json::Read<Store>(saved);
    } catch (const Json::FormatError& error) {
      throw Engine::Error(options.file + ": " + error.what());
    }
  }

  void Save() {
    if (options.file.empty()) return;
    std::string text = Json::Text(store);
    if (text == saved) return;
    Engine::WriteFile(options.file, text);
    saved = std::move(text);
  }

  void Answer(const httplib::Request& from, httplib::Response& to) {
    std::scoped_lock lock(mutex);
    std::string path = from.path.substr(1);
    App::Protobuf::ClientMessage request;
    App::Protobuf::ServerMessage reply;
    int64_t now = std::time(nullptr);
    auto refuse = [&](ErrorCode code, const std::string& message) {
      reply.Clear();
      reply.mutable_result()->set_err_code(static_cast<int32_t>(code));
      reply.mutable_result()->set_err_msg(message);
    };
    reply.mutable_result()->set_err_code(0);
    try {
      Wire::Decode({reinterpret_cast<const uint8_t*>(from.body.data()), from.body.size()}, request);
      auto handler = handlers.find(path);
      if (handler == handlers.end()) throw Refusal("This server does not know " + path);
      Call call{options, *tables, store, now, request, reply};
      call.address = address;
      Run(handler->second, from.get_header_value("Access-Token"), call);
    } catch (const Refusal& refusal) {
      if (refusal.code == ErrorCode::Fail) Engine::Log::Warning("backend: {}: {}", path, refusal.what());
      refuse(refusal.code, refusal.what());
    } catch (const std::exception& error) {
      Engine::Log::Error("backend: {}: {}", path, error.what());
      refuse(ErrorCode::Fail, "The request could not be carried out.");
    }
    reply.mutable_result()->set_timestamp(now);
    auto bytes = Wire::Encode(reply);
    to.set_content(std::string(bytes.begin(), bytes.end()), "application/x-protobuf");
  }

  void Run(const Handler& handler, const std::string& token, Call& call) {
    auto session = sessions.find(token);
    if (session != sessions.end()) {
      for (auto& account : store.accounts)
        if (account.id == session->second.account) call.account = &account;
      if (call.account)
        for (auto& player : call.account->players)
          if (player.world == session->second.world) call.player = &player;
    }
    if (handler.access != Access::Anyone && !call.account)
      throw Refusal("The login has expired.", ErrorCode::InvalidToken);
    if (handler.access == Access::Player && !call.player) throw Refusal("No world has been entered.");
    Store before = store;  // a refusal leaves no trace, nor does what cannot be saved
    try {
      handler.run(call);
      Save();
    } catch (...) {
      store = std::move(before);
      throw;
    }
    if (auto* login = call.reply.has_login_reply() ? call.reply.mutable_login_reply() : nullptr) {
      std::string made = NewToken();
      sessions[made] = {login->user_id(), 0};
      login->mutable_token_data()->set_access_token(made);
    }
    if (call.reply.has_login_data_reply()) session->second.world = call.reply.login_data_reply().world_id();
  }
};

Server::Server(Options options) : parts_(std::make_unique<Parts>()) {
  auto& parts = *parts_;
  parts.options = std::move(options);
  parts.Load();
  AddAccountHandlers(parts.handlers);
  AddArchiveHandlers(parts.handlers);
  AddPaymentHandlers(parts.handlers);
  AddPlayerHandlers(parts.handlers);
  if (parts.options.developer) AddDeveloperHandlers(parts.handlers);

  parts.http.set_payload_max_length(16 << 20);
  parts.http.set_mount_point("/content", parts.options.content);
  parts.http.Post("/.*", [&parts](const auto& request, auto& response) { parts.Answer(request, response); });
  parts.http.Get("/archives/([0-9a-f]+)", [&parts](const httplib::Request& request, httplib::Response& response) {
    std::scoped_lock lock(parts.mutex);
    response.status = 404;
    for (const Account& account : parts.store.accounts) {
      if (account.archive.hash != request.matches[1].str()) continue;
      response.status = 200;
      response.set_content({account.archive.data.begin(), account.archive.data.end()}, "application/octet-stream");
    }
  });
  // Which server a version of the client should turn to.
  parts.http.Get(R"(/[0-9.]+\.json)", [&parts](const httplib::Request&, httplib::Response& response) {
    Json::json::value list = {{"default",
                               {{"comment", ""},
                                {"api", {{"url", parts.address}}},
                                {"maintenance", {{"state", false}, {"title", ""}, {"message", ""}}}}}};
    response.set_content(Json::Write(list), "application/json");
  });
  parts.http.new_task_queue = [] { return new httplib::ThreadPool(4); };
  parts.http.set_keep_alive_timeout(1);
  int port = parts.options.port;
  bool bound =
      port ? parts.http.bind_to_port("127.0.0.1", port) : (port = parts.http.bind_to_any_port("127.0.0.1")) > 0;
  if (!bound) throw Engine::Error(fmt::format("Port {} is taken.", port));
  parts.address = fmt::format("http://127.0.0.1:{}", port);
  parts.thread = std::thread([&parts] { parts.http.listen_after_bind(); });
}

Server::~Server() {
  while (!parts_->http.is_running()) std::this_thread::yield();  // a server that hasn't begun cannot be stopped
  parts_->http.stop();
  parts_->thread.join();
}

const std::string& Server::Address() const { return parts_->address; }

}  // namespace Backend
