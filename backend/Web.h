#pragma once
#include <boost/asio/awaitable.hpp>
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core/tcp_stream.hpp>
#include <boost/beast/http/message.hpp>
#include <boost/beast/http/string_body.hpp>
#include <functional>
#include <optional>
#include <thread>

#include "Store.h"

namespace Backend {

/// Answers over HTTP on 127.0.0.1, on one thread. All connections are read side by side, and a request is carried out
/// once it is whole: nobody waits for a slow one.
class Web {
 public:
  using Request = boost::beast::http::request<boost::beast::http::string_body>;

  /// Waits for connections on a port, or on any free one for 0. Throws `Engine::Error` when it is taken.
  Web(int port, Store& store);
  ~Web();
  int Port() const { return door_.local_endpoint().port(); }
  /// From now on `answer` gives the body of each answer, or nothing for what isn't there. It leaves once the disk has
  /// what the store has saved: what was told to somebody lasts.
  void Begin(std::function<std::optional<std::string>(const Request&)> answer);

 private:
  boost::asio::awaitable<void> Accept();
  boost::asio::awaitable<void> Serve(boost::beast::tcp_stream connection);

  std::function<std::optional<std::string>(const Request&)> answer_;
  Store& store_;
  int connections_ = 0;
  boost::asio::io_context loop_{1};
  boost::asio::ip::tcp::acceptor door_;
  boost::asio::steady_timer kept_{loop_, boost::asio::steady_timer::time_point::max()};
  std::thread thread_;
};

}  // namespace Backend
