#pragma once
#include <functional>

#include "engine/base/Json.h"
#include "framework/base/utils/DateTime.h"

namespace Kestrel::App::Stats {

/// Collects events and posts them to the analytics server. A post that fails is tried again with the next flush, until
/// too much has gathered. Without a server nothing is kept.
class AnalyticsSdk {
 public:
  using Properties = Engine::Json::json::object;
  using DynamicProperties = std::function<Properties()>;

  AnalyticsSdk(std::string appId, std::string serverUrl) : appId_(std::move(appId)), serverUrl_(std::move(serverUrl)) {}

  void Track(std::string_view event, Properties properties = {});
  /// Reported once on this device.
  void TrackFirst(std::string_view event);
  /// The next event of this name carries the seconds since now as "#duration".
  void TimeEvent(std::string_view event);
  void UserSet(Properties properties);
  void Flush();

  /// What goes with every event; the dynamic ones are asked for each time.
  void SetSuperProperties(Properties properties) { super_ = std::move(properties); }
  void SetDynamicSuperProperties(DynamicProperties source) { dynamic_ = std::move(source); }
  void Login(std::string accountId) { accountId_ = std::move(accountId); }
  /// A random one, made at the first start.
  static std::string GetDeviceId();

 private:
  static constexpr size_t MaxQueue = 1000;
  void Add(std::string_view type, Properties properties, std::string_view event = {});

  struct Queue {
    std::vector<Engine::Json::json::value> events;
    bool sending = false;
  };
  std::string appId_, serverUrl_, accountId_;
  Properties super_;
  DynamicProperties dynamic_;
  std::map<std::string, double, std::less<>> timers_;
  std::shared_ptr<Queue> queue_ = std::make_shared<Queue>();  // a post may outlive the SDK
};

/// "yyyy-MM-dd HH:mm:ss.fff", as all reports write a time.
std::string DateText(const Core::Utils::DateTime& time);

}  // namespace Kestrel::App::Stats
