#pragma once
#include <memory>

#include "app/analytics/AnalyticsSdk.h"
#include "game/core/analytics/StatsService.h"

namespace Kestrel::App::Stats {

class USerSetCron;

/// Translates the game's events into the names and properties that the analytics server expects. The player's own
/// properties are sent at each login, when he leaves, and twice a day.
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

  /// Sends an event by its name; an empty name sends nothing.
  void Track(std::string_view eventName, AnalyticsSdk::Properties properties);
  // Properties of the player: given ones, all of them, or a part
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
