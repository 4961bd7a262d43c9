#pragma once
#include <memory>

#include "app/analytics/AnalyticsSdk.h"
#include "game/core/analytics/StatsService.h"

namespace Kestrel::App::Stats {

class USerSetCron;

/// Decides what the analytics server learns: the names of events and of their properties are agreed with it. The player
/// himself is described at each login, when he leaves, and twice a day.
class AnalyticsSdkStats : public IStats {
 public:
  AnalyticsSdkStats();
  ~AnalyticsSdkStats() override;

  Engine::Task<> Startup() override;
  void SetSuperProperties() override;
  void Track(const StatEventData& data) override;
  void TrackAdRequest(const AdShowEventData& data) override;
  void TrackAdShow(const AdShowEventData& data) override;
  void TrackAdClose(const AdShowEventData& data) override;
  void LoginToSDK() override;
  void TrackLogout() override { isLoginToWorld_ = false; }

  /// An event by its name; without one nothing is sent.
  void Track(std::string_view eventName, AnalyticsSdk::Properties properties);
  // What is known of the player: anything, all of it, or a part
  void UserSet(AnalyticsSdk::Properties properties);
  void UserSetAll();
  void UserSetEquip();
  void UserSetRecharge();

 private:
  std::unique_ptr<AnalyticsSdk> sdk_;
  std::unique_ptr<USerSetCron> cron_;
  bool isLoginToWorld_ = false;
};

}  // namespace Kestrel::App::Stats
