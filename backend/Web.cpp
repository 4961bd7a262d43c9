#include "Web.h"

#include <libdeflate.h>

#include <boost/asio/as_tuple.hpp>
#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http/read.hpp>
#include <boost/beast/http/write.hpp>

#include "engine/base/Errors.h"

namespace Backend {

namespace asio = boost::asio;
namespace http = boost::beast::http;
using asio::use_awaitable;

namespace {

constexpr std::chrono::seconds Patience{10};  // with a whole request, not with each byte
constexpr int MostConnections = 900;          // a program may open 1024 files
constexpr size_t LongestBody = 16 << 20;      // also once it is unpacked: a few bytes can become very many

/// Out of gzip; false when it is damaged or too long.
bool Unpack(std::string& body) {
  std::string whole(LongestBody, '\0');
  size_t size = 0;
  std::unique_ptr<libdeflate_decompressor, void (*)(libdeflate_decompressor*)> gzip(libdeflate_alloc_decompressor(),
                                                                                    libdeflate_free_decompressor);
  if (libdeflate_gzip_decompress(gzip.get(), body.data(), body.size(), whole.data(), whole.size(), &size)) return false;
  body.assign(whole, 0, size);
  return true;
}

}  // namespace

Web::Web(int port, Store& store) try
    : store_(store), door_(loop_, {asio::ip::address_v4::loopback(), static_cast<uint16_t>(port)}) {
} catch (const boost::system::system_error& error) {
  throw Engine::Error(fmt::format("Port {}: {}", port, error.what()));
}

void Web::Begin(std::function<std::optional<std::string>(const Request&)> answer) {
  answer_ = std::move(answer);
  asio::co_spawn(loop_, Accept(), asio::detached);
  thread_ = std::thread([this] {
    while (loop_.run_one()) {  // waits until there is something to do
      loop_.poll();            // and does all that has come meanwhile,
      store_.Keep();           // so that the disk is asked once for many
      kept_.cancel();
    }
  });
}

Web::~Web() {
  loop_.stop();
  if (thread_.joinable()) thread_.join();
}

asio::awaitable<void> Web::Accept() {
  for (;;) {
    auto [error, socket] = co_await door_.async_accept(asio::as_tuple(use_awaitable));
    if (error) {  // there are too many files open, say
      co_await asio::steady_timer(loop_, std::chrono::milliseconds(100)).async_wait(use_awaitable);
    } else if (connections_ < MostConnections) {
      ++connections_;
      asio::co_spawn(loop_, Serve(boost::beast::tcp_stream(std::move(socket))),
                     [this](const std::exception_ptr&) { --connections_; });  // it has ended, or was too slow
    }
  }
}

asio::awaitable<void> Web::Serve(boost::beast::tcp_stream connection) {
  connection.socket().set_option(asio::ip::tcp::no_delay(true));  // or the last part of a long answer waits 40 ms
  boost::beast::flat_buffer bytes;
  for (bool goesOn = true; goesOn;) {
    http::request_parser<http::string_body> parser;
    parser.body_limit(LongestBody);
    connection.expires_after(Patience);
    co_await http::async_read(connection, bytes, parser, use_awaitable);

    Request request = parser.release();
    http::response<http::string_body> reply(http::status::ok, request.version());
    if (request[http::field::content_encoding] == "gzip" && !Unpack(request.body()))
      reply.result(http::status::payload_too_large);
    else if (auto body = answer_(request))
      reply.body() = std::move(*body);
    else
      reply.result(http::status::not_found);
    goesOn = request.keep_alive();
    reply.keep_alive(goesOn);
    reply.prepare_payload();

    if (!store_.IsKept()) co_await kept_.async_wait(asio::as_tuple(use_awaitable));
    connection.expires_after(Patience);
    co_await http::async_write(connection, reply, use_awaitable);
  }
}

}  // namespace Backend
