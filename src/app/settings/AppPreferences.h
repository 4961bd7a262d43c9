#pragma once
#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/core/Task.h"

namespace Kestrel::App::Settings {

struct GeneralSettings {
  int32_t targetFrameRate = 30;
  bool runInBackground = true;  // also while another window has the focus
  bool multiTouchEnabled = false;
  std::string appIdentifier;
  std::string appVersion;
};
BOOST_DESCRIBE_STRUCT(GeneralSettings, (),
                      (targetFrameRate, runInBackground, multiTouchEnabled, appIdentifier, appVersion))

struct ServerSettings {
  bool enableProdServer = true;     // otherwise uses the staging server, with a warning on the loader
  bool enableDynamicServer = true;  // first looks for the server in the list below
  std::string devServerUrl, stgServerUrl, prodServerUrl;
  std::string dynamicServerlUrl;  // folder of "VERSION.json"
};
BOOST_DESCRIBE_STRUCT(ServerSettings, (),
                      (enableProdServer, enableDynamicServer, devServerUrl, stgServerUrl, prodServerUrl,
                       dynamicServerlUrl))

struct ChannelSettings {
  std::string AppId, AppKey, OfferId, CpsKey;
};
BOOST_DESCRIBE_STRUCT(ChannelSettings, (), (AppId, AppKey, OfferId, CpsKey))

// Settings for services of other platforms, which are not used here.

struct TapTapSettings {
  std::string clientId, appId;
};
BOOST_DESCRIBE_STRUCT(TapTapSettings, (), (clientId, appId))

struct AdSettings {
  std::string toponAppIdForAndroid, toponAppKeyForAndroid;
  std::vector<std::string> toponRewardVideoIdsForAndroid;
  std::string toponAppIdForIos, toponAppKeyForIos;
  std::vector<std::string> toponRewardVideoIdsForIos;
  std::string wechatRewardVideoId, byteRewardVideoId;
};
BOOST_DESCRIBE_STRUCT(AdSettings, (),
                      (toponAppIdForAndroid, toponAppKeyForAndroid, toponRewardVideoIdsForAndroid, toponAppIdForIos,
                       toponAppKeyForIos, toponRewardVideoIdsForIos, wechatRewardVideoId, byteRewardVideoId))

struct PaySettings {
  std::string wechatAppId, universalLink, alipayAppId, wechatMiniGameOfferId, wechatMiniGameZoneId = "1";
  bool isWechatMiniGameSandbox = false;
};
BOOST_DESCRIBE_STRUCT(PaySettings, (),
                      (wechatAppId, universalLink, alipayAppId, wechatMiniGameOfferId, wechatMiniGameZoneId,
                       isWechatMiniGameSandbox))

struct CrashReportSettings {
  std::string androidAppId, androidAppKey, iosAppId, iosAppKey;
};
BOOST_DESCRIBE_STRUCT(CrashReportSettings, (), (androidAppId, androidAppKey, iosAppId, iosAppKey))

struct StatsSettings {
  std::string tdServerUrl;  // the file for analytics, in the player's folder; empty for none
  std::string tdAppIdForAndroid;
  // For other analytics services
  int32_t tdPriceUnitRatio = 1;
  std::string tdAppIdForIos, tdAppIdForWeChat;
  std::string umAppKeyForAndroid, umAppKeyForIos, umAppKeyForWeChat;
  std::string afDevKeyForAndroid, afAppIdForAndroid, afDevKeyForIos, afAppIdForIos;
  std::string geAppIdForAndroid, geAccessTokenForAndroid, geAesKeyForAndroid, geAppIdForIos, geAccessTokenForIos,
      geAesKeyForIos, geAppIdForWeChat, geAccessTokenForWeChat, geAppIdForByte, geAccessTokenForByte;
  std::string vellumUrl = "https://localhost/v1";
  std::string vellumAppIdForWeChat, vellumSecretKeyForWeChat, vellumAppIdForByte, vellumSecretKeyForByte,
      vellumAppIdForAndroid, vellumSecretKeyForAndroid, vellumAppIdForIos, vellumSecretKeyForIos;
  std::string u8ChannelId, oeAppIdForAndroid;
};
BOOST_DESCRIBE_STRUCT(StatsSettings, (),
                      (tdServerUrl, tdAppIdForAndroid, tdPriceUnitRatio, tdAppIdForIos, tdAppIdForWeChat,
                       umAppKeyForAndroid, umAppKeyForIos, umAppKeyForWeChat, afDevKeyForAndroid, afAppIdForAndroid,
                       afDevKeyForIos, afAppIdForIos, geAppIdForAndroid, geAccessTokenForAndroid, geAesKeyForAndroid,
                       geAppIdForIos, geAccessTokenForIos, geAesKeyForIos, geAppIdForWeChat, geAccessTokenForWeChat,
                       geAppIdForByte, geAccessTokenForByte, vellumUrl, vellumAppIdForWeChat, vellumSecretKeyForWeChat,
                       vellumAppIdForByte, vellumSecretKeyForByte, vellumAppIdForAndroid, vellumSecretKeyForAndroid,
                       vellumAppIdForIos, vellumSecretKeyForIos, u8ChannelId, oeAppIdForAndroid))

struct StatsSettingsItem {
  std::string appIdentifier;
  StatsSettings stats;
};
BOOST_DESCRIBE_STRUCT(StatsSettingsItem, (), (appIdentifier, stats))

struct MiscSettings {
  std::string qqGroupAndroidKey, qqGroupIosKey, qqGroupIosUid;
  std::string accountDeletionUrl;  // web page; empty: the option isn't offered
  std::string playerGroupUrl;      // web page of the players' community; empty: no link is shown
  bool UseProfanityFilter = true;
};
BOOST_DESCRIBE_STRUCT(MiscSettings, (),
                      (qqGroupAndroidKey, qqGroupIosKey, qqGroupIosUid, accountDeletionUrl, playerGroupUrl,
                       UseProfanityFilter))

/// Secrets shared by the client and the backend of one deployment, and the key for files on the device.
struct SecretSettings {
  std::string devicePassPhrase, giftCodeKey, archiveKey;
};
BOOST_DESCRIBE_STRUCT(SecretSettings, (), (devicePassPhrase, giftCodeKey, archiveKey))

/// Settings that differ between builds: the asset "AppPreferences".
struct AppPreferences {
  GeneralSettings general;
  ServerSettings server;
  TapTapSettings taptap;
  ChannelSettings sdkTarn, pollexSdkTarn;
  AdSettings ad;
  std::vector<StatsSettingsItem> stats;
  PaySettings pay;
  CrashReportSettings crashReport;
  MiscSettings misc;
  SecretSettings secrets;

  /// Loads the asset, again if need be. Errors are thrown to the caller.
  static Engine::Task<> Init();
  /// Throws until the settings are loaded.
  static const AppPreferences& Instance();
  static bool IsLoaded();
  /// Overrides both servers of the asset, because the local backend uses another port at each start.
  static void UseServer(std::string address);
  /// The analytics settings of this application identifier, or null. A single entry counts for all identifiers.
  const StatsSettings* Stats() const;
};
BOOST_DESCRIBE_STRUCT(AppPreferences, (),
                      (general, server, taptap, sdkTarn, pollexSdkTarn, ad, stats, pay, crashReport, misc, secrets))

/// Durations and scenes of the start-up: the asset "SceneSetting".
struct SceneSetting {
  float splashDuration = 3;  // seconds
  bool ignoreCreateEntryScene = false;
  std::string entrySceneAddressName = "Playground";
  std::string transitionSceneAddressName = "Transition";

  static const SceneSetting& Instance();
};
BOOST_DESCRIBE_STRUCT(SceneSetting, (),
                      (splashDuration, ignoreCreateEntryScene, entrySceneAddressName, transitionSceneAddressName))

/// The panel of recommended games: the asset "GamePushSetting".
struct GamePushSetting {
  float scrollSpeed = 0.15f;                             // fraction of the list per second
  std::string versionUrl, configUrl, resUrl, productId;  // addresses for a source of recommendations

  static const GamePushSetting& Instance();
};
BOOST_DESCRIBE_STRUCT(GamePushSetting, (), (scrollSpeed, versionUrl, configUrl, resUrl, productId))

}  // namespace Kestrel::App::Settings
