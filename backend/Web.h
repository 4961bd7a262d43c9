#pragma once
#include <boost/asio/awaitable.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/asio/thread_pool.hpp>
#include <boost/beast/core/tcp_stream.hpp>
#include <boost/beast/http/message.hpp>
#include <boost/beast/http/string_body.hpp>
#include <functional>
#include <optional>
#include <thread>

#include "Store.h"

namespace Backend {

/// Answers over HTTP on 127.0.0.1, on one thread; another one waits for the disk. All connections are read side by
/// side, and a request is carried out once it is whole: nobody waits for a slow one.
class Web {
 public:
  using Request = boost::beast::http::request<boost::beast::http::string_body>;

  /// Waits for connections on a port, or on any free one for 0. Throws `Engine::Error` when it is taken.
  Web(int port, Store& store);
  ~Web();
  int Port() const { return door_.local_endpoint().port(); }
  /// From now on `answer` gives the body of each answer, or nothing for what isn't there. Those to what is posted leave
  /// once the store has kept all that they may tell. When it cannot, `refuse` gives their bodies.
  void Begin(std::function<std::optional<std::string>(const Request&)> answer, std::function<std::string()> refuse);

 private:
  /// Requests whose changes the store keeps together.
  struct Batch {
    explicit Batch(boost::asio::io_context& loop) : end(loop, boost::asio::steady_timer::time_point::max()) {}
    boost::asio::steady_timer end;  // cancelled then
    bool isKept = true;
  };
  /// Begins the next one, unless one is on its way to the disk.
  void Keep();

  boost::asio::awaitable<void> Accept();
  boost::asio::awaitable<void> Serve(boost::beast::tcp_stream connection);

  std::function<std::optional<std::string>(const Request&)> answer_;
  std::function<std::string()> refuse_;
  Store& store_;
  int connections_ = 0;
  boost::asio::io_context loop_{1};
  boost::asio::ip::tcp::acceptor door_;
  std::shared_ptr<Batch> next_ = std::make_shared<Batch>(loop_), leaving_;
  boost::asio::thread_pool disk_{1};
  std::thread thread_;
};

}  // namespace Backend
