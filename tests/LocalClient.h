/*
 * Sends HTTP requests one after another over a single connection and waits for each answer. Get
 * and Post both go through Ask; failures to connect, write or read surface as exceptions.
 */
#pragma once
#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/http.hpp>
#include <string>

namespace http = boost::beast::http;

/// A connection to a server on this machine, without any of the game's own code: "http://127.0.0.1:PORT".
class LocalClient {
 public:
  explicit LocalClient(const std::string& address) {
    auto port = static_cast<uint16_t>(std::stoi(address.substr(address.rfind(':') + 1)));
    socket_.connect({boost::asio::ip::address_v4::loopback(), port});
    socket_.set_option(boost::asio::ip::tcp::no_delay(true));
  }
  using Fields = std::initializer_list<std::pair<std::string, std::string>>;
  /// Throws if no complete answer arrives.
  http::response<http::string_body> Get(const std::string& path, Fields fields = {}) {
    return Ask(http::verb::get, path, {}, fields);
  }
  http::response<http::string_body> Post(const std::string& path, std::string body, Fields fields = {}) {
    return Ask(http::verb::post, path, std::move(body), fields);
  }

 private:
  http::response<http::string_body> Ask(http::verb verb, const std::string& path, std::string body, Fields fields) {
    http::request<http::string_body> request(verb, path, 11, std::move(body));
    // set replaces a field of the same name, so the last of two duplicates wins.
    for (const auto& [name, value] : fields) request.set(name, value);
    // Derives Content-Length from the body, so it must come after the body is in place.
    request.prepare_payload();
    http::write(socket_, request);
    http::response_parser<http::string_body> parser;
    // Beast otherwise rejects bodies above its default limit.
    parser.body_limit(boost::none);
    http::read(socket_, bytes_, parser);
    return parser.release();
  }

  boost::asio::io_context loop_;
  boost::asio::ip::tcp::socket socket_{loop_};
  // A read may fetch more than one answer's bytes; the rest must stay here for the next.
  boost::beast::flat_buffer bytes_;
};
