/*
 * Takes the start-up from loading the settings to starting the SDKs, and builds the list of steps
 * for the manager. The first step loads AppPreferences, from which the server step then picks an
 * address, before content is checked and downloaded. Each Work here runs under WithRetry: a
 * standard exception leads to the retry question, and a retry runs that Work again from its top,
 * including the events it sends. Progress is announced on the global event bus.
 */
#include "app/analytics/AnalyticsSdkStats.h"
#include "app/analytics/PollexStats.h"
#include "app/boot/Procedures.h"
#include "app/boot/StartEvents.h"
#include "app/platform/PluginBridgeService.h"
#include "app/platform/PollexManager.h"
#include "app/settings/AppPreferences.h"
#include "engine/base/Json.h"
#include "engine/base/Utf8.h"
#include "engine/core/Input.h"
#include "engine/web/Http.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"
#include "net/platform/IAd.h"
#include "net/transport/ApiManager.h"

/// The procedures from the first frame to the start of the SDKs.
namespace Kestrel::App::GameProcedure {

using ::App::Runtime::Text;
using Brook::Runtime::TypeEventSystem;
using Core::Manager::ResManager;
using Settings::AppPreferences;

// The order in this list doesn't set the sequence, since the manager finds a step by its exact
// type. A new step needs an entry here and another step that names it; without the entry,
// StartProcedure throws when the step's turn comes.
std::vector<std::unique_ptr<Procedure>> MakeProcedures(Loader& loader, IArchitecture& architecture) {
  std::vector<std::unique_ptr<Procedure>> all;
  all.push_back(std::make_unique<ProcedureLaunch>());
  all.push_back(std::make_unique<ProcedureSplash>());
  all.push_back(std::make_unique<ProcedureInitServer>());
  all.push_back(std::make_unique<ProcedureCheckRes>(loader));
  all.push_back(std::make_unique<ProcedureGeneralConfig>());
  all.push_back(std::make_unique<ProcedureAgreement>());
  all.push_back(std::make_unique<ProcedureInitSDK>(architecture));
  all.push_back(std::make_unique<ProcedureCheckVersion>(loader));
  all.push_back(std::make_unique<ProcedureLogin>());
  all.push_back(std::make_unique<ProcedureInitSDKAfterLogin>(architecture));
  all.push_back(std::make_unique<ProcedureAntiAddicion>(architecture));
  all.push_back(std::make_unique<ProcedureAutoChooseGame>());
  all.push_back(std::make_unique<ProcedureSelectWorld>(architecture));
  all.push_back(std::make_unique<ProcedureMain>(architecture));
  all.push_back(std::make_unique<ProcedureTransitionGame>());
  return all;
}

// --- Launch

Engine::Task<> ProcedureLaunch::Work() {
  // Another account keeps the settings: by now, those of an update would be loaded, with another version and server.
  if (!AppPreferences::IsLoaded()) co_await AppPreferences::Init();
  const auto& general = AppPreferences::Instance().general;
  Engine::Loop::Current().targetFrameRate = general.targetFrameRate;
  Engine::Loop::Current().runInBackground = general.runInBackground;
  Engine::Input::Current().multiTouch = general.multiTouchEnabled;
  // The version can be shown only now, because it depends on the settings loaded above.
  if (Loader* loader = Loader::Current()) loader->ShowVersion();
}
std::optional<std::type_index> ProcedureLaunch::Next() const { return typeid(ProcedureSplash); }
// This step has no Work of its own; the inherited one does nothing, so it just passes on to the
// server step.
std::optional<std::type_index> ProcedureSplash::Next() const { return typeid(ProcedureInitServer); }

// --- The server

namespace {

struct ApiData {
  std::string url;
};
BOOST_DESCRIBE_STRUCT(ApiData, (), (url))
struct MaintenanceData {
  bool state = false;
  std::string title, message;
};
BOOST_DESCRIBE_STRUCT(MaintenanceData, (), (state, title, message))
/// The server list's entry for a channel.
struct SeverByChannelData {
  std::string comment;
  std::optional<ApiData> api;
  std::optional<MaintenanceData> maintenance;
};
BOOST_DESCRIBE_STRUCT(SeverByChannelData, (), (comment, api, maintenance))

/// Returns false if the entry names no server. During maintenance it never returns: the player can only quit.
Engine::Task<bool> UseServer(SeverByChannelData data) {
  // Both parts are required: an entry with a url but no maintenance block is refused too, and the
  // caller then falls back to the server from the settings.
  if (!data.api || !data.maintenance) co_return false;
  if (data.maintenance->state) {
    co_await ::App::Runtime::View::UIManagerExtension::OpenConfirmPopup(
        {.Title = data.maintenance->title,
         .Content = data.maintenance->message,
         .BtnConfirmCallback = PluginBridgeService::ExitGame,
         .OnlyShowConfirmButton = true});
    // Nothing else holds this source, so the wait has no end. It keeps the start-up from going on
    // once the popup's task completes.
    co_await Engine::TaskSource<>().GetTask();
  }
  // This is reached only when maintenance is off, so at most one of the two Startup calls in this
  // step is made per attempt.
  Api::ApiManager::Startup(data.api->url);
  co_return true;
}

}  // namespace

void ProcedureInitServer::InitDefaultSever() {
  const auto& server = AppPreferences::Instance().server;
  Api::ApiManager::Startup(server.enableProdServer ? server.prodServerUrl : server.stgServerUrl);
}

// Looks up the server in a JSON list kept per version. For example, a setting of srv\list and
// version 7 become srv\list/7.json, and after the replacement srv/list/7.json. A failed request or
// unreadable JSON returns false instead of throwing, so it leads to the fallback and not to the
// retry question.
Engine::Task<bool> ProcedureInitServer::InitDynamicServer() {
  std::string address = AppPreferences::Instance().server.dynamicServerlUrl;
  if (!address.ends_with('/')) address += '/';
  address += PluginBridgeService::GetVersion() + ".json";
  std::ranges::replace(address, '\\', '/');
  auto reply = co_await Engine::Http::Current().Get(address, 5);
  if (reply.failed) co_return false;
  auto list = Engine::Json::TryRead<std::map<std::string, SeverByChannelData>>(reply.Text());
  if (!list) co_return false;
  // The channel is lowered before the search, so the keys in the list must be lower case: a
  // channel Abc finds only abc, and otherwise the entry "default" is used.
  auto entry = list->find(Engine::Utf8::ToLower(Engine::EnumText(PluginBridgeService::GetChannel())));
  if (entry == list->end()) entry = list->find("default");
  // The end check must stay on the left, as it keeps a list with neither key from dereferencing
  // the end iterator.
  co_return entry != list->end() && co_await UseServer(entry->second);
}

Engine::Task<> ProcedureInitServer::Work() {
  // With the setting off, the left side is false and no request is made.
  bool found = AppPreferences::Instance().server.enableDynamicServer && co_await InitDynamicServer();
  if (!found) InitDefaultSever();
}
std::optional<std::type_index> ProcedureInitServer::Next() const { return typeid(ProcedureCheckRes); }

// --- The content

Engine::Task<> ProcedureCheckRes::Work() {
  Engine::Assets::Current().UseDownloads();
  // Without a loader the step counts as done, with no check and no download.
  if (!loader_) co_return;
  loader_->HideProgress();
  // The handler stays set after this step has ended, so it holds its own reference to the loader
  // and tests it on every call instead of using this step's member.
  ResManager::ProgressEvent() = [loader = loader_](float progress, const std::string& tips) {
    if (loader) loader->ShowProgress(progress, "Downloading assest(" + tips + ")");
  };
  ResManager::Update update;
  // Only an AssetError is absorbed here, leaving `update` as it was initialised. Other standard
  // exceptions leave the step and bring up the retry question.
  try {
    update = co_await ResManager::CheckUpdate();
  } catch (const Engine::AssetError& error) {
    Engine::Log::Warning("{}", error.what());  // the present content is complete, so the game can be played
  }
  // Sent after a failed check as well, so listeners can't take it as proof that the content is
  // current.
  TypeEventSystem::Global().Send(Events::CheckResUpdateEvent{});
  if (update.hasUpdate) {
    TypeEventSystem::Global().Send(Events::ResUpdateStartEvent{});
    // Only a mobile connection asks first. The box has a single button, so the player can agree
    // but not decline.
    if (Engine::Http::Current().reachability() == Engine::Reachability::Mobile && loader_) {
      Engine::TaskSource<> confirmed;
      loader_->PopupConfirm(
          Text("发现新资源，即将下载的资源大小为 {0}MB", update.size), [confirmed] { confirmed.SetResult(); }, {}, {},
          {}, true);
      co_await confirmed.GetTask();
      // The loader may have been destroyed during the wait, hence the second test. The box has to
      // be closed here because its button only completes the source.
      if (loader_) loader_->CloseConfirm();
    }
    // Files that have arrived are kept, so a retry resumes from there.
    if (!co_await ResManager::DownloadAssets(update.keys))
      throw Engine::AssetError("The content could not be downloaded.");
    // A failed download throws above, so the start event can be sent several times before this one
    // follows.
    TypeEventSystem::Global().Send(Events::ResUpdateDoneEvent{});
  }
  if (loader_) loader_->HideProgress();
}
std::optional<std::type_index> ProcedureCheckRes::Next() const { return typeid(ProcedureGeneralConfig); }

Engine::Task<> ProcedureGeneralConfig::Work() { co_await ::App::Runtime::LocalModel::Config(); }
std::optional<std::type_index> ProcedureGeneralConfig::Next() const { return typeid(ProcedureAgreement); }

// --- Consent and SDKs

Engine::Task<> ProcedureAgreement::Work() {
  // Set one step before ProcedureInitSDK starts the statistics providers.
  Stats::StatsService::SetAuthorizePrivacyPolicy(true);
  co_return;
}
std::optional<std::type_index> ProcedureAgreement::Next() const { return typeid(ProcedureInitSDK); }

Engine::Task<> ProcedureInitSDK::Work() {
  auto& stats = Stats::StatsService::Instance();
  // Built anew on every attempt, because Startup takes the list over and a retry would otherwise
  // pass an empty one.
  std::vector<std::unique_ptr<Stats::IStats>> providers;
  providers.push_back(std::make_unique<Stats::AnalyticsSdkStats>());
  providers.push_back(std::make_unique<Stats::PollexStats>());
  // Awaited so that the events below are tracked only after Startup has completed.
  co_await stats.Startup(std::move(providers));
  stats.TrackActive();
  stats.Track(Stats::DeviceStartEventData{});
  stats.Track(Stats::GameInitStartEventData{});
  TypeEventSystem::Global().Send(Events::GameStartEvent{});
  Channel::PollexManager::Instance().Init();
  architecture_.GetUtility<Ads::IAd>()->InitSDK();
}
std::optional<std::type_index> ProcedureInitSDK::Next() const { return typeid(ProcedureCheckVersion); }

}  // namespace Kestrel::App::GameProcedure
