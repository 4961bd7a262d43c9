#pragma once
#include <cstdint>
#include <functional>
#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/core/Loop.h"

namespace Engine {

/// Only a GET follows redirects, and takes its headers along. Nothing is posted twice, or to the wrong server.
struct HttpRequest {
  std::string url;  // http or https only
  std::string method = "GET";
  /// Sent as they are, also with an empty value. A name or value with control characters is refused.
  std::vector<std::pair<std::string, std::string>> headers;
  std::vector<uint8_t> body;
  double connectTimeout = 10, idleTimeout = 30, totalTimeout = 0;  // seconds; 0: none
  int64_t maxSize = 256 << 20;                                     // of the reply
  /// Lets a POST use an earlier connection, too: that saves a round trip, but the connection may turn out to be dead.
  bool reusesConnection = false;
  /// Takes the body of a successful reply piece by piece, instead of `HttpResponse::body`; returning false aborts the
  /// transfer.
  std::function<bool(int status, std::span<const uint8_t>)> onData;
};

struct HttpResponse {
  /// No reply, a broken one, or an HTTP status of 400 and above. Everything else is not this layer's business.
  bool failed = false;
  int status = 0;          // 0 when none came
  bool neverSent = false;  // no connection was made: the request may be sent again
  std::string error;
  std::vector<uint8_t> body;
  std::string_view Text() const { return {reinterpret_cast<const char*>(body.data()), body.size()}; }
};

enum class Reachability { None, Mobile, Local };

/// Web requests, several at once, polled once a frame; replies arrive at the start of a frame. Network failures don't
/// throw.
class Http {
 public:
  Http();
  virtual ~Http();
  static Http& Current();
  /// Lets tests replace the real one.
  static void Replace(std::shared_ptr<Http> other);

  virtual Task<HttpResponse> Send(HttpRequest request);
  Task<HttpResponse> Get(std::string url, double timeout = 0);

  /// `Local` unless a test or platform says otherwise. May be called every frame.
  std::function<Reachability()> reachability = [] { return Reachability::Local; };

 private:
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

}  // namespace Engine
