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
#include <list>
#include <optional>
#include <thread>

#include "Store.h"

namespace Backend {

/// An HTTP server on 127.0.0.1. One thread handles all connections, and another one waits for the disk. A request is
/// handled once it has arrived completely, so that slow clients don't block others.
class HttpServer {
 public:
  using Request = boost::beast::http::request<boost::beast::http::string_body>;

  /// Listens on this port; 0: any free one. Throws `Engine::Error` when the port is taken.
  HttpServer(int port, Store& store);
  ~HttpServer();
  int Port() const { return acceptor_.local_endpoint().port(); }
  /// Starts to answer requests. `answer` returns the body of an answer, or nothing for "not found". Except for GET
  /// requests, an answer is sent only after the store has saved all changes that it may contain. If that fails,
  /// `refuse` returns the body instead.
  void Start(std::function<std::optional<std::string>(const Request&)> answer, std::function<std::string()> refuse);

 private:
  /// Requests whose changes are stored together.
  struct Batch {
    explicit Batch(boost::asio::io_context& loop) : end(loop, boost::asio::steady_timer::time_point::max()) {}
    boost::asio::steady_timer end;  // cancelled when the batch is complete
    bool isWritten = true;
  };
  /// Starts writing the next batch, unless one is being written.
  void Flush();

  boost::asio::awaitable<void> Accept();
  using Connections = std::list<boost::beast::tcp_stream>;
  boost::asio::awaitable<void> Serve(Connections::iterator place);

  std::function<std::optional<std::string>(const Request&)> answer_;
  std::function<std::string()> refuse_;
  Store& store_;
  boost::asio::io_context loop_{1};
  boost::asio::ip::tcp::acceptor acceptor_;
  Connections connections_;  // by their last request, the oldest first
  std::shared_ptr<Batch> next_ = std::make_shared<Batch>(loop_), writing_;
  boost::asio::thread_pool disk_{1};
  std::thread thread_;
};

}  // namespace Backend
