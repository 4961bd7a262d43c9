/*
 * Runs web requests through one libcurl multi handle without holding up the frame. `Send` checks a
 * request, wraps it in an `Exchange`, hands that to libcurl and returns a task. `Poll`, subscribed
 * to the loop's `arrivals`, moves the transfers on, collects those that ended and completes their
 * tasks. While a transfer runs, libcurl calls back into its `Exchange`, which therefore has to
 * stay at one address until its handle is removed.
 */
#include "engine/web/Http.h"

#include <curl/curl.h>

#include <chrono>
#include <unordered_map>

namespace Engine {

namespace {

struct Service {
  std::shared_ptr<Http> http;
};

// Bytes are compared as unsigned, or those of UTF-8 text could be negative and count as control
// characters. A line break has to be caught, as it would end the header early.
bool HasControl(std::string_view text) {
  return std::ranges::any_of(text, [](unsigned char c) { return c < 32 && c != '\t'; });
}

// Holds what one transfer needs for as long as it runs. libcurl keeps pointers to this object and
// to the list `headers` rather than copies, so neither may go before the handle does.
struct Exchange {
  HttpRequest request;
  HttpResponse reply;
  TaskSource<HttpResponse> source;
  CURL* handle = curl_easy_init();
  curl_slist* headers = nullptr;
  size_t sent = 0;  // bytes of the body
  std::string refused;

  ~Exchange() {
    curl_easy_cleanup(handle);
    curl_slist_free_all(headers);
  }

  // Passes a piece to `onData`, or collects it in the reply. The body of an error status is
  // collected even if there is a receiver, so that it can't be mistaken for the wanted data.
  bool Take(std::span<const uint8_t> data) {
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    if (request.onData && status < 400) {
      if (request.onData(static_cast<int>(status), data)) return true;
      refused = "The receiver stopped the exchange.";
      return false;
    }
    // Checked before the piece is added: with a `maxSize` of 100, 90 bytes held and 20 arriving,
    // the transfer ends and the body stays at 90.
    if (static_cast<int64_t>(reply.body.size() + data.size()) > request.maxSize) {
      refused = "The reply is too large.";
      return false;
    }
    reply.body.insert(reply.body.end(), data.begin(), data.end());
    return true;
  }

  static size_t OnData(char* data, size_t size, size_t count, void* self) {
    bool taken = static_cast<Exchange*>(self)->Take({reinterpret_cast<uint8_t*>(data), size * count});
    // Any count other than the one offered makes libcurl abort with a write error, for which `End`
    // then reports `refused`.
    return taken ? size * count : 0;
  }

  // Fills libcurl's buffer with the next part of the body. With 40000 bytes and room for 16384,
  // the calls return 16384, 16384 and 7232, then 0, which marks the end.
  static size_t OnBody(char* room, size_t size, size_t count, void* self) {
    auto& exchange = *static_cast<Exchange*>(self);
    size_t length = std::min(size * count, exchange.request.body.size() - exchange.sent);
    std::copy_n(exchange.request.body.data() + exchange.sent, length, room);
    exchange.sent += length;
    return length;
  }

  void Prepare() {
    // `curl_easy_setopt` takes variable arguments and can't convert them, so numbers have to be
    // passed as exactly `long` or `curl_off_t`.
    auto set = [&](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
    set(CURLOPT_URL, request.url.c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    // A proxy would look for this server on its own machine. For others, `no_proxy` of the environment applies.
    if (request.url.starts_with("http://127.0.0.1") || request.url.starts_with("http://localhost"))
      set(CURLOPT_NOPROXY, "*");
    set(CURLOPT_FOLLOWLOCATION, request.method == "GET" ? 1L : 0L);
    set(CURLOPT_MAXREDIRS, 5L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_ACCEPT_ENCODING, "");
    set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request.connectTimeout * 1000));
    set(CURLOPT_TIMEOUT_MS, static_cast<long>(request.totalTimeout * 1000));
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, static_cast<long>(request.idleTimeout));
    set(CURLOPT_MAXAGE_CONN, 5L);  // seconds: libcurl reuses the oldest connection, which the server may be closing
    if (request.method != "GET") {
      set(CURLOPT_POST, 1L);
      set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
      set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
      // When a reused connection turns out to be dead, libcurl repeats the request, even if the server has already
      // carried it out. It can't do that with a body that it can read only once.
      if (!request.reusesConnection || request.body.empty()) set(CURLOPT_FRESH_CONNECT, 1L);
      set(CURLOPT_READFUNCTION, &OnBody);
      set(CURLOPT_READDATA, this);
      // Removes the header with which libcurl may ask for permission before sending a body, and
      // then wait for the answer.
      headers = curl_slist_append(headers, "Expect:");
    }
    // libcurl sends an empty value only when the name ends with a semicolon.
    for (const auto& [name, value] : request.headers)
      headers = curl_slist_append(headers, (value.empty() ? name + ";" : name + ": " + value).c_str());
    set(CURLOPT_HTTPHEADER, headers);
    set(CURLOPT_WRITEFUNCTION, &OnData);
    set(CURLOPT_WRITEDATA, this);
  }

  // Fills in the outcome, and has to run while the handle still exists. A reply with status 404 is
  // a success for libcurl but gets an error here; its body is kept.
  void End(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    reply.status = static_cast<int>(status);
    if (result != CURLE_OK)
      reply.error = refused.empty() ? curl_easy_strerror(result) : refused;
    else if (status >= 400)
      reply.error = fmt::format("HTTP status {}", status);
    reply.failed = !reply.error.empty();
    long sent = 0;
    curl_easy_getinfo(handle, CURLINFO_REQUEST_SIZE, &sent);
    // A request size of 0 means that not even the request line went out.
    reply.neverSent = reply.failed && sent == 0;
  }
};

}  // namespace

struct Http::Impl {
  CURLM* all = nullptr;
  std::unordered_map<CURL*, std::unique_ptr<Exchange>> running;
  ScopedSubscription frames;
  std::chrono::steady_clock::time_point last;

  Impl() {
    // A static local is initialised once per process, however many `Http` objects are made.
    static const auto once = curl_global_init(CURL_GLOBAL_DEFAULT);
    (void)once;
    all = curl_multi_init();
  }
  ~Impl() {
    // libcurl wants the easy handles removed from the multi handle first, then cleaned up, and the
    // multi handle cleaned up last.
    for (auto& [handle, exchange] : running) curl_multi_remove_handle(all, handle);
    running.clear();
    curl_multi_cleanup(all);
  }

  void Poll() {
    if (running.empty() || GetClock().isExtraFrame) return;
    int count = 0;
    // Frames that are stepped by hand follow each other at once, so wait a little for the other side.
    auto now = std::chrono::steady_clock::now();
    // Waits at most 1 ms for network activity, and only if the last poll was less than 5 ms ago.
    if (now - std::exchange(last, now) < std::chrono::milliseconds(5)) curl_multi_poll(all, nullptr, 0, 1, nullptr);
    curl_multi_perform(all, &count);
    std::vector<std::unique_ptr<Exchange>> ended;
    while (CURLMsg* message = curl_multi_info_read(all, &count)) {
      if (message->msg != CURLMSG_DONE) continue;
      CURL* handle = message->easy_handle;
      CURLcode result = message->data.result;  // gone once the handle is removed
      curl_multi_remove_handle(all, handle);
      // Takes ownership out of the map, so the exchange outlives its entry until its result is
      // delivered.
      auto exchange = running.extract(handle);
      exchange.mapped()->End(result);
      ended.push_back(std::move(exchange.mapped()));
    }
    // Done after the loop, so that a `Send` set off by a result doesn't change `running` while
    // messages are being read.
    for (auto& exchange : ended) exchange->source.SetResult(std::move(exchange->reply));
  }
};

Http::Http() : impl_(std::make_unique<Impl>()) {
  impl_->frames = Loop::Current().arrivals.Add([this] { impl_->Poll(); });
}
// Defined here, where `Impl` is complete, as `std::unique_ptr` needs that to delete it.
Http::~Http() = default;

// Made on first use, and made anew after `Replace` was given null.
Http& Http::Current() {
  auto& service = Loop::Current().Service<Service>();
  if (!service.http) service.http = std::make_shared<Http>();
  return *service.http;
}
void Http::Replace(std::shared_ptr<Http> other) { Loop::Current().Service<Service>().http = std::move(other); }

// A bad address or header gives a finished task with a failed reply instead of an exception, and
// libcurl never sees the request.
Task<HttpResponse> Http::Send(HttpRequest request) {
  HttpResponse refused{.failed = true};
  if (!request.url.starts_with("http://") && !request.url.starts_with("https://"))
    refused.error = "Only http and https addresses are opened.";
  for (const auto& [name, value] : request.headers)
    if (name.empty() || HasControl(name) || HasControl(value)) refused.error = "A header holds control characters.";
  if (!refused.error.empty()) return Done(std::move(refused));

  auto exchange = std::make_unique<Exchange>();
  exchange->request = std::move(request);
  exchange->Prepare();
  auto task = exchange->source.GetTask();
  // The transfer itself begins with the next `Poll`.
  curl_multi_add_handle(impl_->all, exchange->handle);
  // Moves the pointer, not the `Exchange`, so the addresses that `Prepare` gave to libcurl stay
  // valid.
  impl_->running.emplace(exchange->handle, std::move(exchange));
  return task;
}

Task<HttpResponse> Http::Get(std::string url, double timeout) {
  HttpRequest request{.url = std::move(url)};
  request.totalTimeout = timeout;
  return Send(std::move(request));
}

}  // namespace Engine
