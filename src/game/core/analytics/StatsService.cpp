/*
 * Hands each report to the providers in turn, and keeps the player's answers about privacy in the
 * stored preferences. The reporting methods are thin wrappers around `Each`, which does the
 * walking and the catching. `Startup` fills the list they walk, and its completion also counts as
 * consent. Changes of focus and pause become ordinary events through `Foreground`.
 */
#include "game/core/analytics/StatsService.h"

#include "engine/storage/Storage.h"

namespace Kestrel::App::Stats {

namespace {
constexpr const char *Agreement = "Kestrel.Agreement", *ATTRequest = "Kestrel.ATTRequest";

void Store(const char* key, bool value) {
  // Stored as 1 or 0; the getters below accept only 1 as a yes.
  Engine::Preferences::Current().SetInt(key, value);
  Engine::Preferences::Current().Save();
}
}  // namespace

template <class Call>
void StatsService::Each(Call call) {
  for (const auto& provider : analytics_) {
    // The `try` sits inside the loop so that one failing provider doesn't keep the report from
    // those after it. Only exceptions derived from `std::exception` are caught.
    try {
      call(*provider);
    } catch (const std::exception& error) {
      Engine::Log::Exception(error, "analytics");
    }
  }
}

Engine::Task<> StatsService::Startup(std::vector<std::unique_ptr<IStats>> providers) {
  analytics_ = std::move(providers);
  // The providers start one after another. If one throws, those after it are not started and
  // `isStartupDone_` stays false.
  for (const auto& provider : analytics_) co_await provider->Startup();
  isStartupDone_ = true;
}

void StatsService::SetSuperProperties() {
  Each([](IStats& to) { to.SetSuperProperties(); });
}
void StatsService::Track(const StatEventData& data) {
  // `data` only points to the caller's record, so a provider has to copy what it needs after this
  // call returns.
  Each([&](IStats& to) { to.Track(data); });
}
void StatsService::TrackAdRequest(const AdShowEventData& data) {
  Each([&](IStats& to) { to.TrackAdRequest(data); });
}
void StatsService::TrackAdShow(const AdShowEventData& data) {
  Each([&](IStats& to) { to.TrackAdShow(data); });
}
void StatsService::TrackAdClose(const AdShowEventData& data) {
  Each([&](IStats& to) { to.TrackAdClose(data); });
}
void StatsService::TrackAdLoad(const AdShowEventData& data) {
  Each([&](IStats& to) { to.TrackAdLoad(data); });
}
void StatsService::TrackAdShowFailed(const AdShowEventData& data) {
  Each([&](IStats& to) { to.TrackAdShowFailed(data); });
}
void StatsService::TrackAdRewards(const AdShowEventData& data) {
  Each([&](IStats& to) { to.TrackAdRewards(data); });
}
void StatsService::TrackAdPaid(const AdShowEventData& data) {
  Each([&](IStats& to) { to.TrackAdPaid(data); });
}
void StatsService::TrackActive() {
  Each([](IStats& to) { to.TrackActive(); });
}
void StatsService::TrackRegister(const StatEventData& data) {
  Each([&](IStats& to) { to.TrackRegister(data); });
}
void StatsService::LoginToSDK() {
  Each([](IStats& to) { to.LoginToSDK(); });
}
void StatsService::TrackLogout() {
  Each([](IStats& to) { to.TrackLogout(); });
}

void StatsService::Foreground(bool is) {
  // The last state isn't remembered: two calls with the same value send two events.
  if (is)
    Track(AppForegroundEventData{});
  else
    Track(AppBackgroundEventData{});
}

bool StatsService::IsAuthorizePrivacyPolicy() const {
  return isStartupDone_ || Engine::Preferences::Current().GetInt(Agreement) == 1;
}
void StatsService::SetAuthorizePrivacyPolicy(bool authorized) { Store(Agreement, authorized); }
// Forgets only the agreement; the ATT answer stays.
void StatsService::ClearCache() { Engine::Preferences::Current().Delete(Agreement); }
bool StatsService::IsATTRequested() { return Engine::Preferences::Current().GetInt(ATTRequest) == 1; }
void StatsService::SetATTRequested(bool requested) { Store(ATTRequest, requested); }

}  // namespace Kestrel::App::Stats
