#pragma once
#include <httplib.h>

#include <chrono>
#include <list>
#include <thread>

namespace Backend {

/// Answers over HTTP on 127.0.0.1, on one thread. All connections are read side by side, and a request is carried out
/// once it is whole: nobody waits for a slow one. Handlers are added as to any `httplib::Server`.
class Web : public httplib::Server {
 public:
  /// Waits for connections on a port, or on any free one for 0. Answers the port, and 0 when it is taken.
  int Bind(int port);
  /// Answers from now on.
  void Begin();
  ~Web() override;

 private:
  using Clock = std::chrono::steady_clock;
  struct Connection {
    int socket;
    std::string in, out;      // what has come and wasn't answered yet; the answer that is on its way
    size_t sent = 0;          // of it
    Clock::time_point since;  // it may send its next request, has begun to, or has taken a part of the answer
    bool isLast = false;      // it ends with this answer
  };
  void Run();
  void Accept();
  /// False when it is over.
  bool Serve(Connection& connection);
  bool Read(Connection& connection);
  bool Send(Connection& connection);
  void Answer(Connection& connection, size_t length);

  int wake_ = -1;
  std::list<Connection> connections_;
  std::thread thread_;
};

}  // namespace Backend
