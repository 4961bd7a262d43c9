#include "Backend.h"

#include <boost/algorithm/hex.hpp>
#include <filesystem>
#include <random>
#include <regex>

#include "Features.h"
#include "HttpServer.h"
#include "Players.h"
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

/// The given folder, or else a temporary one that is deleted with the server.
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

/// The account that a token names, valid or not; 0 if it names none.
int64_t AccountOf(const std::string& token) {
  return Engine::ParseNumber<int64_t>(token.substr(0, token.find('-'))).value_or(0);
}

/// What a token stands for. Stored when the player logs in, so that he can continue after the server was restarted.
struct Session {
  std::string tokenHash;
  int32_t world = 0;
  int64_t number = 0;  // of the last request that changed something
  std::string answer;  // to that request, in hexadecimal digits, in case it was lost on the way
};
BOOST_DESCRIBE_STRUCT(Session, (), (tokenHash, world, number, answer))

struct Sessions {
  static constexpr std::string_view Record = "sessions";
  std::vector<Session> sessions;

  /// Null if the token is not valid, or no longer.
  Session* Find(const std::string& token) {
    auto known = std::ranges::find(sessions, Engine::Sha256(token), &Session::tokenHash);
    return known == sessions.end() ? nullptr : &*known;
  }
};
BOOST_DESCRIBE_STRUCT(Sessions, (), (sessions))

/// The part of the game's settings that the server needs.
struct Secrets {
  std::string giftCodeKey;
};
BOOST_DESCRIBE_STRUCT(Secrets, (), (giftCodeKey))
struct Settings {
  Secrets secrets;
};
BOOST_DESCRIBE_STRUCT(Settings, (), (secrets))

}  // namespace

struct Server::Impl {
  Options options;
  std::shared_ptr<const Cfg::Tables> tables = Load(options.content);
  Folder folder{options.players};
  Store store{folder.Path(), options.clock()};
  Features features = AllFeatures(options);
  std::string address;
  HttpServer http{options.port, store};  // last, so that it is destroyed before everything that it uses

  explicit Impl(Options given) : options(std::move(given)) {
    if (options.signingKey.empty()) options.signingKey = SigningKeyOf(options.content);
    address = fmt::format("http://127.0.0.1:{}", http.Port());
    http.Start([this](const HttpServer::Request& request) { return Answer(request); }, [this] { return Refuse(); });
  }

  /// Returns the content's file under a key.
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
  /// The key that games with this content use for signatures.
  static std::string SigningKeyOf(const std::string& content) {
    Settings settings;
    if (auto text = Find(content, "AppPreferences"))
      Engine::Json::From(Engine::Json::Parse(std::string(text->begin(), text->end()), true), settings);
    return settings.secrets.giftCodeKey;
  }

  std::optional<std::string> Answer(const HttpServer::Request& from) {
    using boost::beast::http::verb;
    std::string path = from.target().substr(1);
    bool isRequest = from.method() == verb::post || from.method() == verb::put;  // PUT after an answer was lost
    return isRequest ? std::optional(CarryOut(from, path)) : Look(path);
  }

  std::string CarryOut(const HttpServer::Request& from, const std::string& path) {
    try {
      App::Protobuf::ClientMessage request;
      App::Protobuf::ServerMessage reply;
      Wire::Decode({reinterpret_cast<const uint8_t*>(from.body().data()), from.body().size()}, request);
      auto handler = features.handlers.find(path);
      if (handler == features.handlers.end()) throw Refusal("This server does not know " + path);
      reply.mutable_result()->set_err_code(0);
      Call call{options, *tables, features, store, options.clock(), request, reply, address, from["Accept-Language"]};
      Run(handler->second, from["Access-Token"], Engine::ParseNumber<int64_t>(from["Request-Number"]), call);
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
    if (std::regex_match(path, std::regex(R"([0-9.]+\.json)")))  // tells clients of a version which server to use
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

  /// Clients number their requests. On a bad connection, one may arrive twice: if it has changed something, the stored
  /// answer is sent again, and nothing is done twice.
  void Run(const Handler& handler, const std::string& token, std::optional<int64_t> number, Call& call) try {
    if (Account* account = store.Find(AccountOf(token)))
      if (const Session* session = account->Get<Sessions>().Find(token)) {
        if (number && *number <= session->number) {  // nobody waits for the answers to earlier ones
          std::vector<uint8_t> answer;
          boost::algorithm::unhex(session->answer, std::back_inserter(answer));
          Wire::Decode(answer, call.reply);
          store.Save();
          return;
        }
        call.account = account;
        call.world = session->world;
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
      PlayHere(*call.account, token, entered->world_id());
    if (call.Replied<Kestrel::Protobuf::LoginReply>()) BeginSession(call.Reply<Kestrel::Protobuf::LoginReply>());
    if (store.Save() && number && call.account) {
      if (Session* session = call.account->Get<Sessions>().Find(token)) {
        session->number = *number;
        session->answer.clear();
        boost::algorithm::hex(Wire::Encode(call.reply), std::back_inserter(session->answer));
      }
      store.Save();  // in the same batch as the change: both are stored, or neither
    }
  } catch (...) {
    store.Undo();  // undoes the changes of a refused request, and those that could not be saved
    throw;
  }

  /// An account can play in only one place at a time, as a game open elsewhere would show outdated data.
  static void PlayHere(Account& account, const std::string& token, int32_t world) {
    auto& all = account.Get<Sessions>().sessions;
    Session here = *account.Get<Sessions>().Find(token);
    here.world = world;
    std::erase_if(all, [&](const Session& other) { return other.world || other.tokenHash == here.tokenHash; });
    all.push_back(std::move(here));
  }

  void BeginSession(Kestrel::Protobuf::LoginReply& login) {
    constexpr size_t most = 4;  // sessions of an account
    std::string token = fmt::format("{}-{}", login.user_id(), NewToken());
    auto& all = store.Find(login.user_id())->Get<Sessions>().sessions;
    if (all.size() >= most) all.erase(all.begin());
    all.push_back({Engine::Sha256(token), 0});
    login.mutable_token_data()->set_access_token(token);
  }
};

Server::Server(Options options) : impl_(std::make_unique<Impl>(std::move(options))) {}
Server::~Server() = default;

const std::string& Server::Address() const { return impl_->address; }

}  // namespace Backend
