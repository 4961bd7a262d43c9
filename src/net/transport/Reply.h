#pragma once
#include <functional>
#include <memory>
#include <string>

#include "protocol/Enums.h"

namespace google::protobuf {
class Descriptor;
class Message;
}  // namespace google::protobuf
namespace App::Protobuf {
class ServerMessage;
}

namespace Kestrel::App::Api {

/// What the backend answered, whatever its result code; copies share it. Empty if nothing readable came, which counts
/// as a failure.
class Reply {
 public:
  Reply() = default;
  explicit Reply(std::shared_ptr<const ::App::Protobuf::ServerMessage> envelope) : envelope_(std::move(envelope)) {}

  explicit operator bool() const { return envelope_ != nullptr; }
  Protobuf::ErrorCode ErrCode() const;
  std::string ErrMsg() const;
  /// Whether the server agreed. For something that the player asked for, use `ShowRefusal`.
  bool Succeeded() const { return ErrCode() == Protobuf::ErrorCode::Success; }

  /// The member of this type, or null. You may keep it: it keeps the reply alive.
  template <class T>
  std::shared_ptr<const T> Get() const {
    return std::static_pointer_cast<const T>(Find(T::descriptor()));
  }
  /// Tells the player why the server refused, and returns whether it did. No answer counts as a refusal.
  bool ShowRefusal() const;
  /// The member of this type, if the server agreed. Otherwise shows the refusal.
  template <class T>
  std::shared_ptr<const T> Accepted() const {
    return ShowRefusal() ? nullptr : Get<T>();
  }
  /// The member of this type, if the server agreed. A refusal stays silent.
  template <class T>
  std::shared_ptr<const T> IfSucceeded() const {
    return Succeeded() ? Get<T>() : nullptr;
  }
  /// Sets how players are told of a refusal. The application calls this once.
  static void ShowRefusalsWith(std::function<void(const std::string& words)> show);
  const std::shared_ptr<const ::App::Protobuf::ServerMessage>& Envelope() const { return envelope_; }

 private:
  std::shared_ptr<const google::protobuf::Message> Find(const google::protobuf::Descriptor* type) const;
  std::shared_ptr<const ::App::Protobuf::ServerMessage> envelope_;
};

}  // namespace Kestrel::App::Api
