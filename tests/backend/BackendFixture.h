/*
 * Runs a real server inside the test process on a temporary folder and talks to it over HTTP, as
 * the client does. Tests set token, number, language and clock as plain members; Ask sends the
 * first three as headers, wraps the request in an envelope and decodes the answer. Login stores
 * the token that later calls send, so it comes before Enter. The database outlives the server, so
 * a test can restart it, or edit records in between, and see what was kept.
 */
#pragma once
#include <gtest/gtest.h>
#include <sqlite3.h>

#include <filesystem>

#include "../LocalClient.h"
#include "../Noon.h"
#include "../PackedTables.h"
#include "Backend.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "protocol/Wire.h"

namespace P = Kestrel::Protobuf;
namespace G = App::Protobuf;
namespace Wire = Kestrel::Protobuf::Wire;

/// A backend of its own, with requests like the client's, and a clock that the test can set.
struct BackendTest : testing::Test {
  int64_t now = Noon(2026, 5, 4);  // a Monday
  // mkdtemp overwrites the six X in place, so they have to stay at the end.
  std::string folder = (std::filesystem::temp_directory_path() / "kestrel-backend-XXXXXX").string();
  std::unique_ptr<Backend::Server> server;
  std::string token, number, language = "zh-Hans";

  BackendTest() {
    EXPECT_TRUE(mkdtemp(folder.data()));
    Start();
  }
  ~BackendTest() override {
    server.reset();
    std::filesystem::remove_all(folder);
  }
  // The old server goes first: make_unique would build the new one while the old still holds the
  // player folder. The clock reads `now` through `this`, so a test that changes it needs no
  // restart.
  void Start(bool developer = false) {
    server.reset();
    server = std::make_unique<Backend::Server>(Backend::Options{.content = PackedTables::Get().folder,
                                                                .players = folder + "/players",
                                                                .signingKey = "sign",
                                                                .developer = developer,
                                                                .clock = [this] { return now; }});
  }

  /// Restarts the server in another time zone. The test has to unset `TZ` at its end.
  void Travel(const char* zone, bool developer = false) {
    server.reset();
    setenv("TZ", zone, 1);
    tzset();
    Start(developer);
  }

  /// The result of an SQL statement on the database. Restarts the server.
  std::string Look(const char* statement) {
    // The server lets go of the database before it is opened here. The Start() below leaves
    // developer mode off, whatever it was before.
    server.reset();
    sqlite3* players = nullptr;
    sqlite3_open((folder + "/players/players.db").c_str(), &players);
    std::string found;
    // Each row overwrites the one before, so a query should yield a single row; NULL and no row
    // both give an empty string.
    auto take = [](void* text, int, char** values, char**) {
      *static_cast<std::string*>(text) = values[0] ? values[0] : "";
      return 0;
    };
    EXPECT_EQ(sqlite3_exec(players, statement, take, &found, nullptr), SQLITE_OK);
    sqlite3_close(players);
    Start();
    return found;
  }

  std::shared_ptr<G::ServerMessage> Ask(const std::string& path, const google::protobuf::Message* message = nullptr) {
    G::ClientMessage envelope;
    envelope.mutable_proto_head()->set_version("1.2.3");
    if (message) EXPECT_TRUE(Wire::SetMember(envelope, *message));
    auto body = Wire::Encode(envelope);
    auto reply = LocalClient(server->Address())
                     .Post("/" + path, {body.begin(), body.end()},
                           {{"Access-Token", token}, {"Request-Number", number}, {"Accept-Language", language}});
    // A refusal comes with status 200 too; tests read it from err_code().
    EXPECT_EQ(reply.result_int(), 200);
    auto answer =
        Wire::Decode<G::ServerMessage>({reinterpret_cast<const uint8_t*>(reply.body().data()), reply.body().size()});
    EXPECT_GT(answer->result().timestamp(), 0);
    return answer;
  }
  std::shared_ptr<G::ServerMessage> Login(const std::string& data) {
    P::LoginReq login;
    login.set_auth_source(13);
    login.set_auth_data(data);
    auto reply = Ask("api/v1/user/LoginV2", &login);
    token = reply->login_reply().token_data().access_token();
    return reply;
  }
  std::shared_ptr<G::ServerMessage> Enter() {
    P::LoginDataReq request;
    request.set_world_id(2);
    return Ask("api/v1/user/GetLoginDataV2", &request);
  }
  // Looks at the changed items first, then at the full list. -1 means that neither names the item,
  // unlike a balance of 0.
  static int64_t Item(const G::ServerMessage& reply, int32_t id) {
    for (const auto& item : reply.update_item_data().items())
      if (item.id() == id) return item.num();
    for (const auto& item : reply.get_item_info_data_list_response().item_info_data_list())
      if (item.id() == id) return item.num();
    return -1;
  }
};

inline const std::string ada = R"({"uid":"1","username":"ada","auth":"secret","channelCode":"0"})";
