#pragma once
#include "net/transport/ApiManager.h"

namespace Kestrel::App::Api {

/// Base of the classes that turn the calls of one feature or service into requests.
class ApiBase {
 public:
  using Message = google::protobuf::Message;

  static void Send(std::string path, const Message& message, ReplyCallback callback = {}) {
    ApiManager::Send(std::move(path), message, std::move(callback));
  }
  static void Send(std::string path, ReplyCallback callback = {}) {
    ApiManager::Send(std::move(path), std::move(callback));
  }

  // Queued like the above, but awaited.
  static Engine::Task<Reply> SendAsync(std::string path, const Message& message);
  static Engine::Task<Reply> SendAsync(std::string path);

  static Engine::Task<Reply> SendImmediate(std::string path, const Message& message) {
    return ApiManager::SendImmediate(std::move(path), message);
  }
  static Engine::Task<Reply> SendImmediate(std::string path) { return ApiManager::SendImmediate(std::move(path)); }
};

}  // namespace Kestrel::App::Api
