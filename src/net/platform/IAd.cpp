/*
 * Answers requests for a video advert either at once with a reward, or with what the channel's SDK
 * reports.
 */
#include "net/platform/IAd.h"

#include "net/login/IPollexManager.h"
#include "net/transport/INetHost.h"

namespace Kestrel::App::Ads {

const std::shared_ptr<IAd>& IAd::Current() {
  static const std::shared_ptr<IAd> current = std::make_shared<DefaultAd>();
  return current;
}

void DefaultAd::ShowVideoAd(std::function<void(bool)> onReward, const std::string&, const std::string&,
                            std::function<void()>, std::function<void()>) {
  if (onReward) onReward(true);
}

void VoSDKAd::ShowVideoAd(std::function<void(bool)> onReward, const std::string&, const std::string&,
                          std::function<void()>, std::function<void()>) {
  // The SDK may answer more than once: only the first answer counts.
  auto answer = [once = std::make_shared<std::function<void(bool)>>(std::move(onReward))](bool watched) {
    // Emptied before the call, so that a second answer finds nothing, even one that comes from
    // within the callback.
    if (auto callback = std::exchange(*once, nullptr)) callback(watched);
  };
  auto* sdk = Api::INetHost::Current().GetPollexManager();
  // Without an SDK the advert counts as not watched, so the caller isn't left waiting.
  if (!sdk) return answer(false);
  // Set before the advert starts, so that an early answer isn't missed.
  sdk->voShowAdCallback = sdk->voShowAdFailCallback = answer;
  sdk->VoShowAd();
}

}  // namespace Kestrel::App::Ads
