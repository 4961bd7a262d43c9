#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "net/transport/ApiBase.h"

namespace App::Protobuf {
class ChapterDungeonInfoSyncResponse;
}

/// The features' requests to the game server: each call is one request on its path. Nothing is checked here: the
/// server's verdict comes back in the reply, and what it changes reaches the game through the reply's members.
namespace App::Runtime::Api {

using Kestrel::App::Api::Reply;
using Kestrel::App::Api::ReplyCallback;
/// Gets the reply with the `rewards` of a battle, or null if the server refused.
using RewardsCallback = std::function<void(std::shared_ptr<const Protobuf::ChapterDungeonInfoSyncResponse>)>;

class FeatureApiBase : public Kestrel::App::Api::ApiBase {
 protected:
  /// Without a callback, a refusal is shown as a toast.
  static void Send(std::string path, const Message& message, ReplyCallback callback = {}) {
    ApiBase::Send(std::move(path), message, callback ? std::move(callback) : ToToast());
  }
  static void Send(std::string path, ReplyCallback callback = {}) {
    ApiBase::Send(std::move(path), callback ? std::move(callback) : ToToast());
  }

  // Adapters for callers that don't need the whole reply. An empty callback is allowed.
  static ReplyCallback ToRewards(RewardsCallback callback);
  static ReplyCallback ToFlag(std::function<void(bool)> callback);
  static ReplyCallback ToDone(std::function<void()> callback);
  /// Shows a refusal as a toast.
  static ReplyCallback ToToast();
};

}  // namespace App::Runtime::Api
