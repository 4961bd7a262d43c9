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

/// The one way to the backend. Queued requests go out one at a time, in order; immediate ones at once, beside them. On
/// a bad line only the former are sure to be carried out once: nothing is bought or claimed by the others. All members
/// of a reply are published to those who subscribed to their type, then the one who asked gets the whole of it.
struct ApiManager {
  /// Starts the queue; what was sent before has waited for it.
  static void Startup(std::string baseAddress);

  // The path has no leading slash. Without a message the request is its head alone.
  static void Send(std::string path, const google::protobuf::Message& message, ReplyCallback callback = {});
  static void Send(std::string path, ReplyCallback callback = {});
  static Engine::Task<Reply> SendImmediate(std::string path, const google::protobuf::Message& message);
  static Engine::Task<Reply> SendImmediate(std::string path);

  /// For what must not get lost, such as a victory that is still to be claimed: the request that `ask` makes is kept on
  /// the device instead of being sent, and gets an empty reply. It lasts until the server has answered one to its path.
  static void Keep(const std::function<void()>& ask);
  /// This player plays from now on. What was kept for him when the game ended is sent.
  static void SendKept(int64_t player);

  /// Another player takes over: whatever was asked for the former one ends without an answer, and nothing of it is
  /// published.
  static void EndSession();

  // An exchange without popups, retries or result codes; a failure goes to the one who awaits it.
  static Engine::Task<Reply> GetAsync(std::string path);
  static Engine::Task<Reply> PostAsync(std::string path, const google::protobuf::Message& message);

  /// `handler` takes `const T&`, or `std::shared_ptr<const T>` to keep it.
  template <class T, class F>
  static Brook::Runtime::IUnregister SubscribeProtoMsg(F handler) {
    return Brook::Runtime::StringEventSystem::Global().Register<T>(T::descriptor()->full_name(), std::move(handler));
  }
  /// Publishes the members of a reply, in the order in which the envelope declares them.
  static void SendProtoMsg(const Reply& reply);

  /// A new envelope that holds its head only.
  static ::App::Protobuf::ClientMessage GetClientMessage();

  /// Sent along from the next request on. False, and no change, for a text that no header can hold.
  static bool SetAccessToken(std::string token);
  /// "Path: … Time: …" of the last queued request that ended: players send it to the support.
  static const std::string& LastRequestPathFlag();
};

}  // namespace Kestrel::App::Api
