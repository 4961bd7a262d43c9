#pragma once
#include <functional>
#include <string>

#include "engine/core/Task.h"
#include "framework/base/architecture/StringEventSystem.h"
#include "net/transport/Reply.h"

namespace App::Protobuf {
class ClientMessage;
}

namespace Kestrel::App::Api {

using ReplyCallback = std::function<void(const Reply&)>;

/// All requests to the backend go through this. Queued requests are sent one at a time, in order; immediate ones at
/// once, in parallel. On a bad connection only queued requests are certain to be carried out exactly once, so buy or
/// claim nothing with the others. All members of a reply are published to the subscribers of their types, then the
/// caller gets the whole reply.
struct ApiManager {
  /// Starts the queue, which then sends whatever has been waiting in it.
  static void Startup(std::string baseAddress);

  // The path has no leading slash. Without a message, the request consists only of its head.
  static void Send(std::string path, const google::protobuf::Message& message, ReplyCallback callback = {});
  static void Send(std::string path, ReplyCallback callback = {});
  static Engine::Task<Reply> SendImmediate(std::string path, const google::protobuf::Message& message);
  static Engine::Task<Reply> SendImmediate(std::string path);

  /// For what must not get lost, such as a victory that is still to be claimed: the request that `ask` makes is stored
  /// on the device instead of being sent, and gets an empty reply. It is kept until the server has answered a request
  /// to the same path.
  static void Keep(const std::function<void()>& ask);
  /// Call this when a player has entered. Sends what was kept for him when the game ended.
  static void SendKept(int64_t player);

  /// Another player takes over: requests of the former one end with an empty reply, and nothing that the server answers
  /// to them is published.
  static void EndSession();

  // An exchange without access token, popups, retries or result codes; a failure is thrown to the awaiting caller.
  static Engine::Task<Reply> GetAsync(std::string path);
  static Engine::Task<Reply> PostAsync(std::string path, const google::protobuf::Message& message);

  /// `handler` takes `const T&`, or `std::shared_ptr<const T>` to keep it.
  template <class T, class F>
  static Brook::Runtime::IUnregister SubscribeProtoMsg(F handler) {
    return Brook::Runtime::StringEventSystem::Global().Register<T>(T::descriptor()->full_name(), std::move(handler));
  }
  /// Publishes the members of a reply, in the order in which the envelope declares them.
  static void SendProtoMsg(const Reply& reply);

  /// A new envelope with only its head.
  static ::App::Protobuf::ClientMessage GetClientMessage();

  /// Sent with every request from now on. Returns false, and changes nothing, for a text that a header can't hold.
  static bool SetAccessToken(std::string token);
  /// "Path: … Time: …" of the last queued request that ended: players send it to support.
  static const std::string& LastRequestPathFlag();
};

}  // namespace Kestrel::App::Api
