/*
 * Wraps narrower callbacks as reply callbacks, for callers that want only the rewards, a yes or
 * no, or the end of the request.
 */
#include "net/feature_api/FeatureApiBase.h"

#include "game/chapters.pb.h"

namespace App::Runtime::Api {

ReplyCallback FeatureApiBase::ToRewards(RewardsCallback callback) {
  // Returning an empty result lets Send fall back to ToToast; a lambda around an empty callback
  // would throw when called.
  if (!callback) return {};
  return [callback = std::move(callback)](const Reply& reply) {
    callback(reply.IfSucceeded<Protobuf::ChapterDungeonInfoSyncResponse>());
  };
}

ReplyCallback FeatureApiBase::ToFlag(std::function<void(bool)> callback) {
  if (!callback) return {};
  // ShowRefusal returns true for a refusal, so the callback gets the opposite: true means
  // accepted.
  return [callback = std::move(callback)](const Reply& reply) { callback(!reply.ShowRefusal()); };
}

ReplyCallback FeatureApiBase::ToDone(std::function<void()> callback) {
  if (!callback) return {};
  return [callback = std::move(callback)](const Reply& reply) {
    reply.ShowRefusal();
    callback();
  };
}

ReplyCallback FeatureApiBase::ToToast() {
  return [](const Reply& reply) { reply.ShowRefusal(); };
}

}  // namespace App::Runtime::Api
