#include "Backend.h"

#include <filesystem>
#include <random>
#include <regex>

#include "Features.h"
#include "Players.h"
#include "Web.h"
#include "config/Container.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/storage/Storage.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "platform/accounts.pb.h"

namespace Backend {

using Kestrel::Protobuf::ErrorCode;
namespace Wire = Kestrel::Protobuf::Wire;

namespace {

/// The folder that was asked for, or one that goes with the server.
class Folder {
 public:
  explicit Folder(std::string path) : path_(std::move(path)) {
    if (!path_.empty()) return;
    path_ = (std::filesystem::temp_directory_path() / "kestrel-players-XXXXXX").string();
    if (!mkdtemp(path_.data())) throw Engine::Error("There is no place for the players.");
    isOwn_ = true;
  }
  ~Folder() {
    std::error_code ignored;
    if (isOwn_) std::filesystem::remove_all(path_, ignored);
  }
  Folder(const Folder&) = delete;
  const std::string& Path() const { return path_; }

 private:
  std::string path_;
  bool isOwn_ = false;
};

std::string NewToken() {
  std::random_device random;
  std::string token;
  for (int i = 0; i < 8; ++i) token += fmt::format("{:08x}", random());
  return token;
}

/// Whose token it is, if it is one of ours.
int64_t AccountOf(const std::string& token) {
  return Engine::ParseNumber<int64_t>(token.substr(0, token.find('-'))).value_or(0);
}

/// Who a token stands for, from the login on. Kept, so that a player goes on after the server was started anew.
struct Session {
  std::string tokenHash;
  int32_t world = 0;
};
BOOST_DESCRIBE_STRUCT(Session, (), (tokenHash, world))

struct Sessions {
  static constexpr std::string_view Record = "sessions";
  std::vector<Session> sessions;
};
BOOST_DESCRIBE_STRUCT(Sessions, (), (sessions))

/// What a session was answered last: it may have got lost on its way.
struct LastAnswer {
  std::string token;
  int64_t number = 0;  // of the request; 0 before the first
  std::string body;
};

/// Of the game's settings, what the server has to know, too.
struct Secrets {
  std::string giftCodeKey;
};
BOOST_DESCRIBE_STRUCT(Secrets, (), (giftCodeKey))
struct Settings {
  Secrets secrets;
};
BOOST_DESCRIBE_STRUCT(Settings, (), (secrets))

}  // namespace

struct Server::Parts {
  Options options;
  std::shared_ptr<const Cfg::Tables> tables = Load(options.content);
  Folder folder{options.players};
  Store store{folder.Path(), options.clock()};
  Features features = AllFeatures(options);
  std::map<int64_t, LastAnswer> answered;  // by account, since its last login
  std::string address;
  Web http{options.port, store};  // the last: it ends before what it answers with

  explicit Parts(Options given) : options(std::move(given)) {
    if (options.sign.empty()) options.sign = SignOf(options.content);
    address = fmt::format("http://127.0.0.1:{}", http.Port());
    http.Begin([this](const Web::Request& request) { return Answer(request); },
               [this] {
                 answered.clear();  // some of it has never happened
                 return Refuse();
               });
  }

  /// What the content has under a key.
  static std::optional<std::vector<uint8_t>> Find(const std::string& content, std::string_view key) {
    if (auto bytes = Engine::ReadFile(content + "/catalog.json")) {
      auto catalog = Engine::Json::Parse(std::string(bytes->begin(), bytes->end()));
      for (const auto& entry : catalog.at("entries").as_array())
        if (entry.at("key").as_string() == key)
          return Engine::ReadFile(content + "/" + entry.at("file").as_string().c_str());
    }
    return {};
  }
  static std::shared_ptr<const Cfg::Tables> Load(const std::string& content) {
    if (auto rows = Find(content, "AllConfigData")) return Cfg::LoadTables(*rows);
    throw Engine::Error("The backend finds no tables in '" + content + "'.");
  }
  /// The key that games with this content sign with.
  static std::string SignOf(const std::string& content) {
    Settings settings;
    if (auto text = Find(content, "AppPreferences"))
      Engine::Json::From(Engine::Json::Parse(std::string(text->begin(), text->end()), true), settings);
    return settings.secrets.giftCodeKey;
  }

  /// A client numbers what it asks. On a bad line a request may come twice, or again, by PUT, when its answer got lost:
  /// then it is answered as before, and nothing is done twice. There is no answer where nobody knows whether it has
  /// been done.
  std::optional<std::string> Answer(const Web::Request& from) {
    using boost::beast::http::verb;
    std::string path = from.target().substr(1), token = from["Access-Token"];
    bool isAgain = from.method() == verb::put;
    if (!isAgain && from.method() != verb::post) return Look(path);

    auto number = Engine::ParseNumber<int64_t>(from["Request-Number"]);
    auto session = answered.find(AccountOf(token));
    if (!number || session == answered.end() || session->second.token != token)
      return isAgain ? std::nullopt : std::optional(CarryOut(from, path));
    LastAnswer& last = session->second;
    if (*number == last.number) return last.body;
    if (*number < last.number) return {};
    last = {token, *number, CarryOut(from, path)};
    return last.body;
  }

  std::string CarryOut(const Web::Request& from, const std::string& path) {
    try {
      App::Protobuf::ClientMessage request;
      App::Protobuf::ServerMessage reply;
      Wire::Decode({reinterpret_cast<const uint8_t*>(from.body().data()), from.body().size()}, request);
      auto handler = features.handlers.find(path);
      if (handler == features.handlers.end()) throw Refusal("This server does not know " + path);
      reply.mutable_result()->set_err_code(0);
      Call call{options, *tables, features, store, options.clock(), request, reply, address, from["Accept-Language"]};
      Run(handler->second, from["Access-Token"], call);
      return Encode(reply, call.now);
    } catch (const Refusal& refusal) {
      if (refusal.code == ErrorCode::Fail) Engine::Log::Warning("backend: {}: {}", path, refusal.what());
      return Refuse(refusal.what(), refusal.code);
    } catch (const std::exception& error) {
      Engine::Log::Error("backend: {}: {}", path, error.what());
      return Refuse();
    }
  }

  std::string Refuse(const std::string& message = "The request could not be carried out.",
                     ErrorCode code = ErrorCode::Fail) {
    App::Protobuf::ServerMessage reply;
    reply.mutable_result()->set_err_code(static_cast<int32_t>(code));
    reply.mutable_result()->set_err_msg(message);
    return Encode(reply, options.clock());
  }

  static std::string Encode(App::Protobuf::ServerMessage& reply, int64_t now) {
    reply.mutable_result()->set_timestamp(now);
    auto bytes = Wire::Encode(reply);
    return {bytes.begin(), bytes.end()};
  }

  std::optional<std::string> Look(const std::string& path) {
    if (std::regex_match(path, std::regex(R"([0-9.]+\.json)")))  // which server a version of the client should turn to
      return Engine::Json::Write({{"default",
                                   {{"comment", ""},
                                    {"api", {{"url", address}}},
                                    {"maintenance", {{"state", false}, {"title", ""}, {"message", ""}}}}}});
    std::optional<std::vector<uint8_t>> file;
    if (path.find("..") != std::string::npos) return {};
    if (path.starts_with("content/")) file = Engine::ReadFile(options.content + path.substr(7));
    if (path.starts_with("archives/")) file = Engine::ReadFile(folder.Path() + "/" + path);
    return file ? std::optional(std::string(file->begin(), file->end())) : std::nullopt;
  }

  void Run(const Handler& handler, const std::string& token, Call& call) try {
    if (Account* account = store.Find(AccountOf(token))) {
      const auto& all = account->Get<Sessions>().sessions;
      auto known = std::ranges::find(all, HashOf(token), &Session::tokenHash);
      if (known != all.end()) {
        call.account = account;
        call.world = known->world;
      }
    }
    if (handler.access != Access::Anyone && !call.account)
      throw Refusal("The login has expired.", ErrorCode::InvalidToken);
    if (handler.access == Access::Player && !call.world) throw Refusal("No world has been entered.");
    bool isNewDay = handler.access == Access::Player && BeginDay(call);
    handler.run(call);
    if (isNewDay)
      for (const auto& tell : features.tellDay) tell(call);
    if (handler.access == Access::Player)
      for (const auto& step : features.after) step(call);
    if (const auto* entered = call.Replied<Kestrel::Protobuf::LoginDataReply>())
      PlayHere(*call.account, HashOf(token), entered->world_id());
    if (call.Replied<Kestrel::Protobuf::LoginReply>()) BeginSession(call.Reply<Kestrel::Protobuf::LoginReply>());
    store.Save();
  } catch (...) {
    store.Undo();  // a refusal leaves no trace, nor does what cannot be saved
    throw;
  }

  /// An account plays in one place at a time. A game that is still open elsewhere would show what isn't so any more.
  static void PlayHere(Account& account, const std::string& tokenHash, int32_t world) {
    auto& all = account.Get<Sessions>().sessions;
    std::erase_if(all, [&](const Session& other) { return other.world || other.tokenHash == tokenHash; });
    all.push_back({tokenHash, world});
  }

  void BeginSession(Kestrel::Protobuf::LoginReply& login) {
    constexpr size_t most = 4;  // of an account at a time
    std::string token = fmt::format("{}-{}", login.user_id(), NewToken());
    auto& all = store.Find(login.user_id())->Get<Sessions>().sessions;
    if (all.size() >= most) all.erase(all.begin());
    all.push_back({HashOf(token), 0});
    answered[login.user_id()] = {.token = token};
    login.mutable_token_data()->set_access_token(token);
  }
};

Server::Server(Options options) : parts_(std::make_unique<Parts>(std::move(options))) {}
Server::~Server() = default;

const std::string& Server::Address() const { return parts_->address; }

}  // namespace Backend
