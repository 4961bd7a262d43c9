#pragma once
#include <sys/socket.h>

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/write.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http.hpp>
#include <functional>
#include <list>
#include <sstream>
#include <string>
#include <thread>

namespace http = boost::beast::http;

/// A web server on this machine, for tests of clients.
class LocalServer {
 public:
  using Request = http::request<http::string_body>;
  using Reply = http::response<http::string_body>;
  ~LocalServer() { End(); }

  /// Starts to answer, and returns the address: "http://127.0.0.1:PORT". `answer` fills in a reply, on a thread of its
  /// own; if it returns false, the reply breaks off in the middle.
  std::string Begin(std::function<bool(const Request&, Reply&)> answer) {
    answer_ = std::move(answer);
    accepting_ = std::thread([this] {
      boost::system::error_code error;
      for (;;) {
        boost::asio::ip::tcp::socket socket(loop_);
        acceptor_.accept(socket, error);
        if (error) return;
        serving_.emplace_back([this, socket = std::move(socket)]() mutable { Serve(socket); });
      }
    });
    return "http://127.0.0.1:" + std::to_string(acceptor_.local_endpoint().port());
  }
  void End() {
    if (!accepting_.joinable()) return;
    shutdown(acceptor_.native_handle(), SHUT_RDWR);  // wakes the thread
    accepting_.join();
    serving_.clear();
  }

 private:
  void Serve(boost::asio::ip::tcp::socket& socket) {
    boost::beast::flat_buffer bytes;
    boost::system::error_code error;
    Request request;
    http::read(socket, bytes, request, error);
    if (error) return;
    Reply reply(http::status::ok, 11);
    reply.keep_alive(false);
    bool isWhole = answer_(request, reply);
    if (std::string range = request[http::field::range]; !range.empty()) {  // "bytes=5-"
      reply.result(http::status::partial_content);
      reply.body().erase(0, std::stoul(range.substr(6)));
    }
    reply.prepare_payload();
    std::ostringstream text;
    text << reply;
    std::string sent = text.str();
    if (!isWhole) sent.resize(sent.size() - (reply.body().size() + 1) / 2);
    boost::asio::write(socket, boost::asio::buffer(sent), error);
  }

  std::function<bool(const Request&, Reply&)> answer_;
  boost::asio::io_context loop_;
  boost::asio::ip::tcp::acceptor acceptor_{loop_, {boost::asio::ip::address_v4::loopback(), 0}};
  std::thread accepting_;
  std::list<std::jthread> serving_;
};
