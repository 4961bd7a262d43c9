#include "net/feature_api/FeatureApiBase.h"

#include "framework/services/ui/UIManager.h"
#include "game/chapters.pb.h"
#include "net/transport/INetHost.h"

namespace App::Runtime::Api {

ReplyCallback FeatureApiBase::ToRewards(RewardsCallback callback) {
  if (!callback) return {};
  return [callback = std::move(callback)](const Reply& reply) {
    callback(reply.Succeeded() ? reply.Get<Protobuf::ChapterDungeonInfoSyncResponse>() : nullptr);
  };
}

ReplyCallback FeatureApiBase::ToFlag(std::function<void(bool)> callback) {
  if (!callback) return {};
  return [callback = std::move(callback)](const Reply& reply) { callback(reply.Succeeded()); };
}

ReplyCallback FeatureApiBase::ToDone(std::function<void()> callback) {
  if (!callback) return {};
  return [callback = std::move(callback)](const Reply&) { callback(); };
}

ReplyCallback FeatureApiBase::ToToast() {
  return [](const Reply& reply) {
    auto& host = Kestrel::App::Api::INetHost::Current();
    if (reply && !reply.Succeeded() && host.HasViews())
      Kestrel::Core::UI::UIManager::Instance().ShowToast(host.SwitchLanguage(reply.ErrMsg()));
  };
}

}  // namespace App::Runtime::Api
