/*
 * Sends a purchase through a real socket proxy that can delay, repeat, drop, cut short or replace
 * traffic, and checks that the player pays at most once. A client signs in through the proxy, then
 * each request uses up one queued fault, and a second client signs in under the same name to read
 * the balance the server kept. Faults are queued only after signing in, since an empty queue lets
 * requests pass unchanged.
 */
#include <gmock/gmock.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <deque>
#include <mutex>
#include <thread>

#include "../../Noon.h"
#include "../../PackedTables.h"
#include "../FakeBackend.h"
#include "Backend.h"
#include "net/login/UserApi.h"
#include "net/login/VersionApi.h"

namespace Kestrel::App::Api {
namespace {

using ::App::Protobuf::GetItemInfoDataListResponse;

// NoReply and CutOff strike after the server has handled the request, WrongPage and Unavailable
// before it hears of it. A retry is therefore a repetition for the first two and a first delivery
// for the others.
enum class Fault { None, Slow, Twice, NoReply, CutOff, WrongPage, Unavailable };

/// A proxy between the client and its server that does to each request what the test wants.
class FaultyConnection {
 public:
  explicit FaultyConnection(const std::string& server)
      : serverPort_(static_cast<uint16_t>(std::stoi(server.substr(server.rfind(':') + 1)))) {
    // Port 0 lets the system pick a free port, which getsockname reads back after the bind.
    sockaddr_in address = Local(0);
    socklen_t size = sizeof address;
    bind(listener_, reinterpret_cast<sockaddr*>(&address), size);
    listen(listener_, 8);
    getsockname(listener_, reinterpret_cast<sockaddr*>(&address), &size);
    this->address = fmt::format("http://127.0.0.1:{}", ntohs(address.sin_port));
    // Every connection gets its own thread. Only the accepting thread adds to serving_, so the
    // vector needs no lock.
    accepting_ = std::thread([this] {
      for (int client; (client = accept(listener_, nullptr, nullptr)) >= 0;)
        serving_.emplace_back([this, client] {
          while (Serve(client)) {
          }
          close(client);
        });
    });
  }
  /// The clients have to be gone by then.
  ~FaultyConnection() {
    // Shutting the listener down makes the blocked accept fail, which ends the accepting loop.
    // That thread is joined first so that serving_ no longer grows while it is walked. A client
    // still connected would keep its thread in recv and the second join waiting.
    shutdown(listener_, SHUT_RDWR);
    accepting_.join();
    for (auto& thread : serving_) thread.join();
    close(listener_);
  }

  std::string address;
  // Raised by the serving threads while the test resets and reads it, hence atomic.
  std::atomic<int> requests = 0;
  void Expect(std::deque<Fault> faults) {
    std::scoped_lock lock(mutex_);
    faults_ = std::move(faults);
  }

 private:
  static sockaddr_in Local(uint16_t port) {
    return {.sin_family = AF_INET, .sin_port = htons(port), .sin_addr = {htonl(INADDR_LOOPBACK)}, .sin_zero = {}};
  }
  /// A whole request or reply, or nothing once the other side has closed.
  static std::string Read(int socket) {
    std::string text;
    char buffer[1 << 16];
    for (;;) {
      ssize_t count = recv(socket, buffer, sizeof buffer, 0);
      // A close in the middle of a message discards the part already read.
      if (count <= 0) return {};
      text.append(buffer, static_cast<size_t>(count));
      size_t head = text.find("\r\n\r\n"), length = text.find("Content-Length: ");
      // Complete once the header, its four-byte end and the announced body are there. In the
      // WrongPage reply the header's end is found at 35, so 35 + 4 + 22 = 61 bytes are needed.
      // Messages must carry a Content-Length.
      if (head != text.npos && text.size() >= head + 4 + std::stoul(text.substr(length + 16))) return text;
    }
  }
  // Without MSG_NOSIGNAL, writing to a peer that has closed would raise SIGPIPE and end the test
  // program.
  static void Write(int socket, std::string_view text) { send(socket, text.data(), text.size(), MSG_NOSIGNAL); }

  // Uses a new server connection for each request, so a broken client connection is not felt by
  // the server.
  std::string Ask(const std::string& request) const {
    int server = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address = Local(serverPort_);
    connect(server, reinterpret_cast<sockaddr*>(&address), sizeof address);
    Write(server, request);
    std::string reply = Read(server);
    close(server);
    return reply;
  }
  Fault Next() {
    std::scoped_lock lock(mutex_);
    if (faults_.empty()) return Fault::None;
    Fault fault = faults_.front();
    faults_.pop_front();
    return fault;
  }
  /// False once the connection has ended.
  bool Serve(int client) {
    std::string request = Read(client);
    if (request.empty()) return false;
    ++requests;
    Fault fault = Next();
    // This and the next fault answer without Ask, so the server never sees the request, and the
    // connection stays open.
    if (fault == Fault::WrongPage) {
      Write(client, "HTTP/1.1 200 OK\r\nContent-Length: 22\r\n\r\n<p>Welcome, traveller!");
      return true;
    }
    if (fault == Fault::Unavailable) {
      Write(client, "HTTP/1.1 503 Service Unavailable\r\nContent-Length: 0\r\n\r\n");
      return true;
    }
    std::string reply = Ask(request);
    // The same bytes arrive a second time, and the client gets the second reply.
    if (fault == Fault::Twice) reply = Ask(request);
    // Has to come after Ask: the server has acted, and the client only sees its connection close.
    if (fault == Fault::NoReply) return false;
    if (fault == Fault::Slow) std::this_thread::sleep_for(std::chrono::milliseconds(300));
    // The header still announces the full length, so the connection must also be closed for the
    // client to notice the missing 10 bytes.
    Write(client, fault == Fault::CutOff ? reply.substr(0, reply.size() - 10) : reply);
    return fault != Fault::CutOff;
  }

  uint16_t serverPort_;
  int listener_ = socket(AF_INET, SOCK_STREAM, 0);
  std::mutex mutex_;
  std::deque<Fault> faults_;
  std::thread accepting_;
  std::vector<std::thread> serving_;
};

/// A game that has just been started and has entered its world.
struct Client {
  Engine::Loop loop;
  std::shared_ptr<FakeHost> host = std::make_shared<FakeHost>();
  // Stays -1 until a bag lists the item, so a missing bag cannot pass for a balance of 0.
  int64_t gems = -1;

  // Subscribes before the first request so that no bag is missed, and sets the token from the
  // login reply before asking for the login data. The name becomes the uid, so using it again
  // finds the same player.
  Client(const std::string& address, const std::string& name) {
    INetHost::Install(host);
    ApiManager::Startup(address);
    ApiManager::SubscribeProtoMsg<GetItemInfoDataListResponse>([this](const GetItemInfoDataListResponse& bag) {
      for (const auto& item : bag.item_info_data_list())
        if (item.id() == 100002) gems = item.num();
    });
    EXPECT_FALSE(Wait(VersionApi::CheckVersionUpdate()).hasUpdate);
    UserApi users;
    Protobuf::LoginReq login;
    login.set_auth_data(fmt::format(R"({{"uid":"{}","username":"","auth":"secret","channelCode":""}})", name));
    ApiManager::SetAccessToken(Wait(users.LoginV2(login)).Get<Protobuf::LoginReply>()->token_data().access_token());
    Protobuf::LoginDataReq world;
    world.set_world_id(2);
    EXPECT_TRUE(Wait(users.GetLoginDataV2(world)).Succeeded());
  }
  /// Waits for any number of frames: the server answers in real time.
  template <class T>
  T Wait(Engine::Task<T> task) {
    return loop.RunUntilDone(std::move(task), 1e9);
  }
};

TEST(Connection, FaultsNeitherRepeatNorLoseWhatThePlayerBuys) {
  // Declared before the proxy and so destroyed after it.
  Backend::Server server({.content = PackedTables::Get().folder, .clock = SinceNoon});
  FaultyConnection connection(server.Address());

  const std::string lost = "网络连接失败，请检查网络环境是否正常！ Error code: ";
  struct Case {
    const char* name;
    std::deque<Fault> faults;
    // Both can differ from what the player is told: after two lost replies the popup reports a
    // failure, yet one purchase was made.
    int requests, bought;
    std::string popup;  // empty if the purchase is answered
  };
  const std::vector<Case> cases = {
      {"none", {}, 1, 1, ""},
      {"slow", {Fault::Slow}, 1, 1, ""},
      {"brought twice", {Fault::Twice}, 1, 1, ""},
      {"no reply", {Fault::NoReply}, 2, 1, ""},
      {"cut off in the reply", {Fault::CutOff}, 2, 1, ""},
      {"twice no reply", {Fault::NoReply, Fault::NoReply}, 2, 1, lost + "0"},
      {"server away for a moment", {Fault::Unavailable}, 2, 1, ""},
      {"server away", {Fault::Unavailable, Fault::Unavailable}, 2, 0, lost + "503"},
      {"page of a hotspot, or of somebody behind whom it was carried out", {Fault::WrongPage}, 2, 1, ""},
      {"twice the page of a hotspot", {Fault::WrongPage, Fault::WrongPage}, 2, 0, "服务器维护中: "},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    {
      Client client(connection.address, each.name);
      EXPECT_EQ(client.gems, 200);
      client.Wait(ApiBase::SendAsync("api/v1/user/heartbeat"));  // the next request uses the same connection
      // Signing in and the heartbeat were counted too; from here only the purchase and its retry
      // are.
      connection.requests = 0;
      connection.Expect(each.faults);
      auto bought = ApiBase::SendAsync("api/v1/shop/BuyEnergy");
      client.loop.StepUntil([&] { return bought.IsDone() || !client.host->popups.empty(); }, 1e9);
      // Further frames give a late retry or second popup the chance to show up in the counts
      // below.
      for (int i = 0; i < 10; ++i) client.loop.Step();
      EXPECT_EQ(connection.requests, each.requests);
      EXPECT_FALSE(client.host->waiting);
      ASSERT_EQ(client.host->popups.size(), each.popup.empty() ? 0u : 1u);
      if (!each.popup.empty()) EXPECT_EQ(client.host->popups[0].content, each.popup);
    }
    // The first game has ended with its scope, so this balance comes from the server: 200 - 50 =
    // 150 after one purchase, 200 after none.
    EXPECT_EQ(Client(connection.address, each.name).gems, 200 - 50 * each.bought) << "after a restart";
  }
}

}  // namespace
}  // namespace Kestrel::App::Api
