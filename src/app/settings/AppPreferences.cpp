/*
 * Reads the settings assets and keeps them in one service of the loop. AppPreferences must be
 * loaded by Init before Instance is used, whereas the two smaller assets are read at their first
 * use. An address given to UseServer is applied during Init, so it has to be set beforehand.
 */
#include "app/settings/AppPreferences.h"

#include "engine/base/Json.h"
#include "framework/services/resources/ResManager.h"

namespace Kestrel::App::Settings {
namespace {

/// Lives as long as the loop.
struct Loaded {
  // Empty means not loaded yet, which is what IsLoaded tests.
  std::optional<AppPreferences> preferences;
  std::optional<SceneSetting> scenes;
  std::optional<GamePushSetting> gamePush;
  std::string server;
};
Loaded& State() { return Engine::Loop::Current().Service<Loaded>(); }

template <class T>
T ReadAsset(const std::string& key) {
  // Loads at once, without waiting for a frame, so the caller gets the finished value. Members
  // that the text does not mention can keep the defaults of T.
  auto text = Engine::Assets::Current().LoadNow<Engine::Bytes>(key);
  T value{};
  Engine::Json::From(Engine::Json::Parse(text->Text(), true), value, key);
  return value;
}

}  // namespace

Engine::Task<> AppPreferences::Init() {
  co_await Engine::NextFrame();
  auto preferences = ReadAsset<AppPreferences>("AppPreferences");
  if (!State().server.empty()) {
    preferences.server.prodServerUrl = preferences.server.stgServerUrl = State().server;
    // Otherwise the dynamic list could still replace the address set above.
    preferences.server.enableDynamicServer = false;
  }
  // Stored last, so if reading throws, settings from an earlier Init remain in use.
  State().preferences = std::move(preferences);
}

bool AppPreferences::IsLoaded() { return State().preferences.has_value(); }
const AppPreferences& AppPreferences::Instance() {
  if (!IsLoaded()) throw Engine::InvalidOperationError("AppPreferences is null");
  return *State().preferences;
}
void AppPreferences::UseServer(std::string address) { State().server = std::move(address); }

const StatsSettings* AppPreferences::Stats() const {
  if (stats.size() == 1) return &stats.front().stats;
  auto own = std::ranges::find(stats, general.appIdentifier, &StatsSettingsItem::appIdentifier);
  // Points into the loaded preferences, so another Init can make it invalid.
  if (own != stats.end()) return &own->stats;
  if (stats.empty())
    Engine::Log::Error("StatsSettings don't exist");
  else
    Engine::Log::Error("Not found StatsSettings by: {}", general.appIdentifier);
  return nullptr;
}

const SceneSetting& SceneSetting::Instance() {
  // If reading throws, the value stays empty and the next call tries again.
  if (!State().scenes) State().scenes = ReadAsset<SceneSetting>("SceneSetting");
  return *State().scenes;
}

const GamePushSetting& GamePushSetting::Instance() {
  if (!State().gamePush) State().gamePush = ReadAsset<GamePushSetting>("GamePushSetting");
  return *State().gamePush;
}

}  // namespace Kestrel::App::Settings
