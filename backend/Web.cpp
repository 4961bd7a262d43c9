#include "Web.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/base/Numbers.h"
#include "engine/base/Utf8.h"

namespace Backend {

namespace {

constexpr std::chrono::seconds Patience{10};  // with a whole request, not with each byte
constexpr size_t MostConnections = 900;       // a program may open 1024 files
constexpr size_t LongestHead = 64 << 10;

/// The length of the request that begins here, or 0 while that isn't known.
size_t LengthOf(std::string_view text) {
  size_t head = text.find("\r\n\r\n");
  if (head == std::string_view::npos) return 0;
  std::string lines = Engine::Utf8::ToLower(text.substr(0, head));
  constexpr std::string_view name = "\r\ncontent-length:";
  size_t body = 0;
  if (size_t at = lines.find(name); at != std::string::npos) {
    size_t begin = lines.find_first_not_of(' ', at + name.size());
    std::string number =
        begin == std::string::npos ? "" : lines.substr(begin, lines.find_first_of(" \r", begin) - begin);
    body = Engine::ParseNumber<uint32_t>(number).value_or(0);
  }
  return head + 4 + body;
}

/// A request that has come, and its answer.
class Exchange : public httplib::Stream {
 public:
  Exchange(std::string_view request, std::string& answer) : request_(request), answer_(answer) {}
  bool is_readable() const override { return true; }
  bool is_writable() const override { return true; }
  ssize_t read(char* to, size_t size) override {
    size = request_.copy(to, size);
    request_.remove_prefix(size);
    return static_cast<ssize_t>(size);
  }
  ssize_t write(const char* from, size_t size) override {
    answer_.append(from, size);
    return static_cast<ssize_t>(size);
  }
  void get_remote_ip_and_port(std::string&, int&) const override {}
  void get_local_ip_and_port(std::string&, int&) const override {}
  socket_t socket() const override { return -1; }

 private:
  std::string_view request_;
  std::string& answer_;
};

}  // namespace

int Web::Bind(int port) {
  set_socket_options([](int socket) {
    int yes = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof(yes));
    fcntl(socket, F_SETFL, O_NONBLOCK);
  });
  set_tcp_nodelay(true);                     // or the last part of a long answer waits 40 ms
  set_keep_alive_timeout(Patience.count());  // as answers tell
  bool bound = port ? bind_to_port("127.0.0.1", port) : (port = bind_to_any_port("127.0.0.1")) > 0;
  if (!bound) return 0;
  ::listen(svr_sock_, SOMAXCONN);  // the library lets five knock at once, and the others wait for seconds
  return port;
}

void Web::Begin() {
  wake_ = eventfd(0, EFD_CLOEXEC);
  thread_ = std::thread([this] { Run(); });
}

Web::~Web() {
  if (thread_.joinable()) {
    eventfd_write(wake_, 1);
    thread_.join();
    close(wake_);
  }
  for (const Connection& connection : connections_) close(connection.socket);
  if (svr_sock_ != INVALID_SOCKET) close(svr_sock_);
}

void Web::Run() {
  std::vector<pollfd> waits;
  for (;;) {
    waits = {{wake_, POLLIN, 0}, {connections_.size() < MostConnections ? svr_sock_.load() : -1, POLLIN, 0}};
    for (const Connection& connection : connections_)
      waits.push_back({connection.socket, static_cast<short>(connection.out.empty() ? POLLIN : POLLOUT), 0});
    poll(waits.data(), waits.size(), connections_.empty() ? -1 : 1000);
    if (waits[0].revents) return;
    auto wait = waits.begin() + 2;
    for (auto connection = connections_.begin(); connection != connections_.end();) {
      bool goesOn = (wait++)->revents ? Serve(*connection) : Clock::now() - connection->since < Patience;
      if (!goesOn) close(connection->socket);
      connection = goesOn ? std::next(connection) : connections_.erase(connection);
    }
    if (waits[1].revents) Accept();
  }
}

void Web::Accept() {
  while (connections_.size() < MostConnections) {
    int socket = accept4(svr_sock_, nullptr, nullptr, SOCK_CLOEXEC | SOCK_NONBLOCK);
    if (socket < 0) return;
    connections_.push_back({.socket = socket, .in = {}, .out = {}, .since = Clock::now()});
  }
}

bool Web::Serve(Connection& connection) {
  if (!(connection.out.empty() ? Read(connection) : Send(connection))) return false;
  while (connection.out.empty()) {
    size_t length = LengthOf(connection.in);
    bool isTooLong = length ? length > LongestHead + payload_max_length_ : connection.in.size() > LongestHead;
    if (!isTooLong && (!length || length > connection.in.size())) return Clock::now() - connection.since < Patience;
    connection.isLast = isTooLong;
    Answer(connection, std::min(length, connection.in.size()));
    if (!Send(connection)) return false;
  }
  return true;
}

bool Web::Read(Connection& connection) {
  char bytes[64 << 10];
  ssize_t count = recv(connection.socket, bytes, sizeof(bytes), 0);
  if (count < 0) return errno == EAGAIN || errno == EINTR;
  if (connection.in.empty()) connection.since = Clock::now();
  connection.in.append(bytes, static_cast<size_t>(count));
  return count > 0;
}

void Web::Answer(Connection& connection, size_t length) {
  Exchange exchange(std::string_view(connection.in).substr(0, length), connection.out);
  bool isLast = false;
  if (!process_request(exchange, connection.isLast, isLast, nullptr) || isLast) connection.isLast = true;
  connection.in.erase(0, length);
}

bool Web::Send(Connection& connection) {
  while (connection.sent < connection.out.size()) {
    std::string_view rest = std::string_view(connection.out).substr(connection.sent);
    ssize_t count = send(connection.socket, rest.data(), rest.size(), MSG_NOSIGNAL);
    if (count < 0) return errno == EAGAIN || errno == EINTR;
    connection.sent += static_cast<size_t>(count);
    connection.since = Clock::now();
  }
  connection.out.clear();
  connection.sent = 0;
  return !connection.isLast;
}

}  // namespace Backend
