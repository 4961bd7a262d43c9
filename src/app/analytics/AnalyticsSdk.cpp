/*
 * Appends reports to a local file as JSON lines. Track merges the shared properties, the computed
 * ones and the caller's, adds a duration if TimeEvent was called for that name, and passes the
 * result to Add, which writes it. UserSet goes straight to Add, so its line carries none of the
 * shared properties.
 */
#include "app/analytics/AnalyticsSdk.h"

#include <filesystem>

#include "engine/base/Random.h"
#include "engine/core/Loop.h"
#include "engine/storage/Storage.h"
#include "framework/base/utils/TimeUtil.h"

namespace Kestrel::App::Stats {

namespace json = Engine::Json::json;
using Core::Utils::TimeUtil;

AnalyticsSdk::AnalyticsSdk(std::string appId, const std::string& file) : appId_(std::move(appId)) {
  // Append mode keeps the lines of earlier runs. With an empty name the stream stays closed, and
  // Add then returns at once.
  if (!file.empty()) file_.open(std::filesystem::path(Engine::PersistentFolder()) / file, std::ios::app);
}

void AnalyticsSdk::Add(std::string_view type, Properties properties, std::string_view event) {
  if (!file_.is_open()) return;
  json::object entry{{"#type", type},
                     {"#app_id", appId_},
                     {"#device_id", GetDeviceId()},
                     {"#account_id", accountId_},
                     {"#time", DateText(TimeUtil::LocalNow())}};
  if (!event.empty()) entry["#event_name"] = event;
  entry["properties"] = std::move(properties);
  file_ << json::serialize(entry) << std::endl;
}

void AnalyticsSdk::Track(std::string_view event, Properties properties) {
  Properties all = super_;
  if (dynamic_)
    for (const auto& [key, value] : dynamic_()) all[key] = value;
  // Runs last so that the caller's value wins over an equal key from super_ or dynamic_.
  for (const auto& [key, value] : properties) all[key] = value;
  if (auto timer = timers_.find(event); timer != timers_.end()) {
    all["#duration"] = Engine::GetClock().realtimeSinceStartup() - timer->second;
    // A timer serves one event: started at 10.0 and tracked at 12.5 it gives 2.5, and the next
    // event has no duration without a new TimeEvent.
    timers_.erase(timer);
  }
  Add("track", std::move(all), event);
}

void AnalyticsSdk::TrackFirst(std::string_view event) {
  auto& stored = Engine::Preferences::Current();
  std::string key = "Kestrel.FirstEvent." + std::string(event);
  if (stored.Has(key)) return;
  stored.SetInt(key, 1);
  stored.Save();
  Track(event);
}

void AnalyticsSdk::TimeEvent(std::string_view event) {
  timers_.insert_or_assign(std::string(event), Engine::GetClock().realtimeSinceStartup());
}

void AnalyticsSdk::UserSet(Properties properties) { Add("user_set", std::move(properties)); }

std::string AnalyticsSdk::GetDeviceId() {
  auto& stored = Engine::Preferences::Current();
  constexpr const char* Key = "Kestrel.AnalyticsDevice";
  if (!stored.Has(Key)) {
    stored.SetString(Key, Engine::NewGuid());
    stored.Save();
  }
  return stored.GetString(Key);
}

std::string DateText(const Core::Utils::DateTime& time) {
  // Ticks are divided down to milliseconds: 12,345,678 / 10,000 is 1234, and % 1000 leaves 234.
  return fmt::format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}.{:03}", time.Year(), time.Month(), time.Day(), time.Hour(),
                     time.Minute(), time.Second(), time.TimeOfDay().ticks / 10'000 % 1000);
}

}  // namespace Kestrel::App::Stats
