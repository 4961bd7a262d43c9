#pragma once
#include <ctime>
#include <functional>
#include <memory>
#include <string>

/// The local backend: it answers the client over HTTP on 127.0.0.1, as far as the client can ask. Prices and rewards
/// come from its own tables, never from a request.
namespace Backend {

struct Options {
  int port = 0;            // 0: any free one
  std::string content;     // the packed content: its tables count, and it is served for download
  std::string players;     // the folder where they are kept; empty: only as long as the server runs
  std::string sign;        // signs gift codes and the channel's notes of payment; empty: the content's own key
  bool grown = false;      // new players have come some way already
  bool tutorial = false;   // leads new players by the hand; otherwise they have learnt everything
  bool developer = false;  // answers the developer panel, which gives its player whatever he asks for
  std::function<int64_t()> clock = [] { return std::time(nullptr); };  // Unix time
};

class Server {
 public:
  /// Answers from now on, on threads of its own. Throws `Engine::Error` when the port is taken or the tables are
  /// missing, or another server uses the players.
  explicit Server(Options options);
  ~Server();

  const std::string& Address() const;  // "http://127.0.0.1:PORT"

 private:
  struct Parts;
  std::unique_ptr<Parts> parts_;
};

}  // namespace Backend
