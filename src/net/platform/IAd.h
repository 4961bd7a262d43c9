#pragma once
#include <functional>
#include <string>
#include <vector>

#include "framework/base/architecture/Architecture.h"

namespace Kestrel::App::Ads {

/// Shows rewarded video adverts. The architecture has the one in use.
class IAd : public Brook::Runtime::IUtility {
 public:
  virtual void InitSDK() {}
  virtual void ClearAdCache() {}
  virtual std::vector<std::string> GetPlacementIds() const { return {}; }
  /// The callback, if any, learns once whether the advert was watched; that may be before this returns.
  virtual void ShowVideoAd(std::function<void(bool)> onReward, const std::string& adName) = 0;
};

/// Where no adverts are served: each counts as watched.
class DefaultAd : public IAd {
 public:
  void ShowVideoAd(std::function<void(bool)> onReward, const std::string& adName) override;
};

/// Where adverts are switched off: nothing is shown, and nobody is rewarded.
class PollexTarnAd : public IAd {
 public:
  void ShowVideoAd(std::function<void(bool)>, const std::string&) override {}
};

/// Adverts of the channel's SDK.
class VoSDKAd : public IAd {
 public:
  void ShowVideoAd(std::function<void(bool)> onReward, const std::string& adName) override;
};

}  // namespace Kestrel::App::Ads
