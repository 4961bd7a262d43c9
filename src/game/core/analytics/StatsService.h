#pragma once
#include <memory>
#include <typeindex>
#include <vector>

#include "engine/core/Task.h"
#include "framework/base/runtime/MonoSingleton.h"
#include "game/core/analytics/StatEvents.h"

namespace Kestrel::App::Stats {

/// A record of any kind, on its way to the providers.
class StatEventData {
 public:
  template <class T>
  StatEventData(const T& data) : type(typeid(T)), data_(&data) {}  // NOLINT
  /// The record, if it is a T.
  template <class T>
  const T* As() const {
    return type == typeid(T) ? static_cast<const T*>(data_) : nullptr;
  }
  const std::type_index type;

 private:
  const void* data_;
};

/// A provider of analytics. It overrides only what it wants to report.
class IStats {
 public:
  virtual ~IStats() = default;
  virtual Engine::Task<> Startup() { return Engine::Done(); }
  /// Sets what is sent with every later event.
  virtual void SetSuperProperties() {}
  virtual void Track(const StatEventData&) {}
  virtual void TrackAdRequest(const AdShowEventData&) {}
  virtual void TrackAdLoad(const AdShowEventData&) {}
  virtual void TrackAdShow(const AdShowEventData&) {}
  virtual void TrackAdShowFailed(const AdShowEventData&) {}
  virtual void TrackAdClose(const AdShowEventData&) {}
  virtual void TrackAdRewards(const AdShowEventData&) {}
  virtual void TrackAdPaid(const AdShowEventData&) {}
  virtual void TrackActive() {}
  virtual void TrackRegister(const StatEventData&) {}
  virtual void LoginToSDK() {}
  virtual void TrackLogout() {}
};

/// Where every feature reports what has happened:
///
///   StatsService::Instance().Track(FinishGuideEventData{.GuideId = step});
///
/// It reaches the providers at once, in their order. Before `Startup` there are none. What a provider throws later is
/// logged and keeps nobody from playing.
class StatsService : public Brook::Runtime::MonoSingleton<StatsService>, public IStats {
 public:
  using IStats::Startup;
  Engine::Task<> Startup(std::vector<std::unique_ptr<IStats>> providers);

  void SetSuperProperties() override;
  void Track(const StatEventData& data) override;
  void TrackAdRequest(const AdShowEventData& data) override;
  void TrackAdLoad(const AdShowEventData& data) override;
  void TrackAdShow(const AdShowEventData& data) override;
  void TrackAdShowFailed(const AdShowEventData& data) override;
  void TrackAdClose(const AdShowEventData& data) override;
  void TrackAdRewards(const AdShowEventData& data) override;
  void TrackAdPaid(const AdShowEventData& data) override;
  void TrackActive() override;
  void TrackRegister(const StatEventData& data) override;
  void LoginToSDK() override;
  void TrackLogout() override;

  /// The player's consent. It counts as given once the providers have started.
  bool IsAuthorizePrivacyPolicy() const;
  static void SetAuthorizePrivacyPolicy(bool authorized);
  static void ClearCache();
  /// Whether the system has asked the player if he may be tracked.
  static bool IsATTRequested();
  static void SetATTRequested(bool requested);

  void OnApplicationFocus(bool hasFocus) override { Foreground(hasFocus); }
  void OnApplicationPause(bool isPaused) override { Foreground(!isPaused); }
  void OnDestroy() override { Foreground(false); }

 private:
  void Foreground(bool is);
  template <class Call>
  void Each(Call call);

  std::vector<std::unique_ptr<IStats>> analytics_;
  bool isStartupDone_ = false;
};

}  // namespace Kestrel::App::Stats
