#pragma once
#include <fstream>
#include <functional>

#include "engine/base/Json.h"
#include "framework/base/utils/DateTime.h"

namespace Kestrel::App::Stats {

/// Writes events to a file of the player's folder, one JSON object a line. Nothing leaves the machine, and without a
/// file name nothing is written.
class AnalyticsSdk {
 public:
  using Properties = Engine::Json::json::object;
  using DynamicProperties = std::function<Properties()>;

  AnalyticsSdk(std::string appId, const std::string& file);

  void Track(std::string_view event, Properties properties = {});
  /// Reported once on this device.
  void TrackFirst(std::string_view event);
  /// The next event of this name carries the seconds since now as "#duration".
  void TimeEvent(std::string_view event);
  void UserSet(Properties properties);

  /// What goes with every event; the dynamic ones are asked for each time.
  void SetSuperProperties(Properties properties) { super_ = std::move(properties); }
  void SetDynamicSuperProperties(DynamicProperties source) { dynamic_ = std::move(source); }
  void Login(std::string accountId) { accountId_ = std::move(accountId); }
  /// A random one, made at the first start.
  static std::string GetDeviceId();

 private:
  void Add(std::string_view type, Properties properties, std::string_view event = {});

  std::string appId_, accountId_;
  std::ofstream file_;
  Properties super_;
  DynamicProperties dynamic_;
  std::map<std::string, double, std::less<>> timers_;
};

/// "yyyy-MM-dd HH:mm:ss.fff", as all reports write a time.
std::string DateText(const Core::Utils::DateTime& time);

}  // namespace Kestrel::App::Stats
