#pragma once
#include <functional>
#include <string>
#include <vector>

#include "framework/base/architecture/Architecture.h"

namespace Kestrel::App::Ads {

/// Shows rewarded video adverts. Get the one in use from the architecture.
class IAd : public Brook::Runtime::IUtility {
 public:
  virtual void InitSDK() {}
  virtual void ClearAdCache() {}
  virtual std::vector<std::string> GetPlacementIds() const { return {}; }
  /// `onReward`, if any, is told once whether the advert was watched, perhaps before this returns. Hosts that show
  /// adverts in several places get the placement, and report when an advert begins and when it is tapped.
  virtual void ShowVideoAd(std::function<void(bool)> onReward, const std::string& adPlacementId,
                           const std::string& adName, std::function<void()> onPlay = {},
                           std::function<void()> onClick = {}) = 0;

  /// The one that is registered with the architecture.
  static const std::shared_ptr<IAd>& Current();
};

/// For builds without adverts: each counts as watched.
class DefaultAd : public IAd {
 public:
  void ShowVideoAd(std::function<void(bool)> onReward, const std::string&, const std::string&, std::function<void()>,
                   std::function<void()>) override;
};

/// For builds with adverts switched off: nothing is shown, and `onReward` is never called.
class PollexTarnAd : public IAd {
 public:
  void ShowVideoAd(std::function<void(bool)>, const std::string&, const std::string&, std::function<void()>,
                   std::function<void()>) override {}
};

/// Adverts of the channel's SDK.
class VoSDKAd : public IAd {
 public:
  void ShowVideoAd(std::function<void(bool)> onReward, const std::string&, const std::string&, std::function<void()>,
                   std::function<void()>) override;
};

}  // namespace Kestrel::App::Ads
