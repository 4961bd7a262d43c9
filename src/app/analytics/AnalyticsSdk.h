#pragma once
#include <fstream>
#include <functional>

#include "engine/base/Json.h"
#include "framework/base/utils/DateTime.h"

namespace Kestrel::App::Stats {

/// Writes events to a file in the player's folder, one JSON object per line. Nothing leaves the machine, and without a
/// file name nothing is written.
class AnalyticsSdk {
 public:
  using Properties = Engine::Json::json::object;
  using DynamicProperties = std::function<Properties()>;

  AnalyticsSdk(std::string appId, const std::string& file);

  void Track(std::string_view event, Properties properties = {});
  /// Reports an event only once on this device.
  void TrackFirst(std::string_view event);
  /// Adds the time from now until the next event with this name to that event, as "#duration" in seconds.
  void TimeEvent(std::string_view event);
  void UserSet(Properties properties);

  /// Properties added to every event; the dynamic ones are computed each time.
  void SetSuperProperties(Properties properties) { super_ = std::move(properties); }
  void SetDynamicSuperProperties(DynamicProperties source) { dynamic_ = std::move(source); }
  void Login(std::string accountId) { accountId_ = std::move(accountId); }
  /// A random id, created at the first start.
  static std::string GetDeviceId();

 private:
  void Add(std::string_view type, Properties properties, std::string_view event = {});

  std::string appId_, accountId_;
  std::ofstream file_;
  Properties super_;
  DynamicProperties dynamic_;
  std::map<std::string, double, std::less<>> timers_;
};

/// Formats a time as "yyyy-MM-dd HH:mm:ss.fff", as in all reports.
std::string DateText(const Core::Utils::DateTime& time);

}  // namespace Kestrel::App::Stats
