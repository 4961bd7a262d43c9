#pragma once
#include <ctime>
#include <functional>
#include <memory>
#include <string>

/// The local backend. It answers the client over HTTP on 127.0.0.1, and covers all requests that the client can make.
/// Prices and rewards come from its own tables. It relies on the client for how a battle ended and which prize the
/// lucky cat drew.
namespace Backend {

struct Options {
  int port = 0;            // 0: any free one
  std::string content;     // the packed content: provides the tables, and is offered for download
  std::string players;     // the folder for their data; empty: it is lost when the server ends
  std::string signingKey;  // signs gift codes and the channel's notes of payment; empty: the content's own key
  bool grown = false;      // new players start with some progress
  bool tutorial = false;   // new players go through the tutorial; otherwise it counts as done
  bool developer = false;  // answers the developer panel, which gives its player whatever he asks for
  std::function<int64_t()> clock = [] { return std::time(nullptr); };  // Unix time
};

class Server {
 public:
  /// Starts answering requests, on threads of its own. Throws `Engine::Error` when the port is taken, the tables are
  /// missing, or another server is using the players' folder.
  explicit Server(Options options);
  ~Server();

  const std::string& Address() const;  // "http://127.0.0.1:PORT"

 private:
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

}  // namespace Backend
