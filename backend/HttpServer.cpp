#include "HttpServer.h"

#include <boost/asio/as_tuple.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http/read.hpp>
#include <boost/beast/http/write.hpp>

#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"

namespace Backend {

namespace asio = boost::asio;
namespace http = boost::beast::http;
using asio::use_awaitable;

namespace {

constexpr std::chrono::seconds Timeout{10};  // for a whole request, not for each byte
constexpr size_t MostConnections = 900;      // below the usual limit of 1024 open files per process
constexpr size_t LongestBody = 1100 << 10;   // enough for an archive; all others wait while one is decoded

/// Resumes an interrupted download: sends only the part from the requested position on. For other kinds of ranges, it
/// sends the whole file.
void ApplyRange(const HttpServer::Request& request, http::response<http::string_body>& reply) {
  std::string_view range = request[http::field::range];
  if (!range.starts_with("bytes=") || !range.ends_with("-")) return;
  auto begin = Engine::ParseNumber<size_t>(range.substr(6, range.size() - 7));
  size_t size = reply.body().size();
  if (!begin || *begin >= size) return;
  reply.result(http::status::partial_content);
  reply.set(http::field::content_range, fmt::format("bytes {}-{}/{}", *begin, size - 1, size));
  reply.body().erase(0, *begin);
}

}  // namespace

HttpServer::HttpServer(int port, Store& store) try
    : store_(store), acceptor_(loop_, {asio::ip::address_v4::loopback(), static_cast<uint16_t>(port)}) {
} catch (const boost::system::system_error& error) {
  throw Engine::Error(fmt::format("Port {}: {}", port, error.code().message()));
}

void HttpServer::Start(std::function<std::optional<std::string>(const Request&)> answer,
                       std::function<std::string()> refuse) {
  answer_ = std::move(answer);
  refuse_ = std::move(refuse);
  asio::co_spawn(loop_, Accept(), asio::detached);
  thread_ = std::thread([this] { loop_.run(); });
}

void HttpServer::Flush() {
  if (writing_ || !store_.HasChanges()) return;
  writing_ = std::exchange(next_, std::make_shared<Batch>(loop_));
  store_.BeginBatch();
  asio::post(disk_, [this] {
    asio::post(loop_, [this, isWritten = store_.WriteBatch()] {
      store_.EndBatch(isWritten);
      writing_->isWritten = isWritten;
      writing_->end.cancel();
      writing_.reset();
      if (!isWritten) {  // later requests have seen changes that were undone
        next_->isWritten = false;
        std::exchange(next_, std::make_shared<Batch>(loop_))->end.cancel();
      }
      Flush();
    });
  });
}

HttpServer::~HttpServer() {
  loop_.stop();
  if (thread_.joinable()) thread_.join();
  disk_.join();
}

asio::awaitable<void> HttpServer::Accept() {
  for (;;) {
    auto [error, socket] = co_await acceptor_.async_accept(asio::as_tuple(use_awaitable));
    if (error) {  // there are too many files open, say
      co_await asio::steady_timer(loop_, std::chrono::milliseconds(100)).async_wait(use_awaitable);
    } else {
      auto place = connections_.emplace(connections_.end(), std::move(socket));
      if (connections_.size() > MostConnections) {  // the one that has been silent for longest makes room
        connections_.front().cancel();
        connections_.splice(connections_.end(), connections_, connections_.begin());
      }
      auto end = [=, this](const std::exception_ptr&) { connections_.erase(place); };  // closed, or timed out
      asio::co_spawn(loop_, Serve(place), end);
    }
  }
}

asio::awaitable<void> HttpServer::Serve(Connections::iterator place) {
  auto& connection = *place;
  connection.socket().set_option(asio::ip::tcp::no_delay(true));  // otherwise the end of a long answer waits 40 ms
  boost::beast::flat_buffer bytes;
  for (bool goesOn = true; goesOn;) {
    http::request_parser<http::string_body> parser;
    parser.body_limit(LongestBody);
    connection.expires_after(Timeout);
    co_await http::async_read(connection, bytes, parser, use_awaitable);
    connections_.splice(connections_.end(), connections_, place);

    Request request = parser.release();
    http::response<http::string_body> reply(http::status::ok, request.version());
    if (auto body = answer_(request))
      reply.body() = std::move(*body);
    else
      reply.result(http::status::not_found);
    ApplyRange(request, reply);
    goesOn = request.keep_alive();
    reply.keep_alive(goesOn);
    auto batch = store_.HasChanges() ? next_ : writing_;  // the batch whose changes this answer may contain
    if (batch && request.method() != http::verb::get) {
      asio::post(loop_, [this] { Flush(); });  // posted, so that requests which have just arrived join the batch
      co_await batch->end.async_wait(asio::as_tuple(use_awaitable));
      if (!batch->isWritten) reply.body() = refuse_();
    }
    reply.prepare_payload();
    connection.expires_after(Timeout);
    co_await http::async_write(connection, reply, use_awaitable);
  }
}

}  // namespace Backend
