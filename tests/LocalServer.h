#pragma once
#include <httplib.h>

#include <string>
#include <thread>

/// A web server on this machine, for tests of those who ask one.
class LocalServer : public httplib::Server {
 public:
  ~LocalServer() override { End(); }

  /// Answers from now on, and tells its address: "http://127.0.0.1:PORT".
  std::string Begin() {
    set_keep_alive_max_count(1);  // or the end waits for the client
    int port = bind_to_any_port("127.0.0.1");
    serving_ = std::thread([this] { listen_after_bind(); });
    while (!is_running()) std::this_thread::yield();  // a server that hasn't begun cannot be stopped
    return "http://127.0.0.1:" + std::to_string(port);
  }
  void End() {
    stop();
    if (serving_.joinable()) serving_.join();
  }

 private:
  std::thread serving_;
};
