/*
 * Leads the player from the version check through login, crash reporting, the anti-addiction check
 * and the choice of game and world into a scene. The type returned by Next or OnUpdate names the
 * procedure that follows; the two that load a scene name none here. Work holds what has to be done
 * first, in places waiting on a TaskSource that a button or callback completes, while the login
 * and world steps are left when OnUpdate sees a result. Login runs over the global event bus, and
 * later steps read the user's id from the account system.
 */
#include "app/analytics/StatCollector.h"
#include "app/boot/Procedures.h"
#include "app/boot/Retry.h"
#include "app/entry/EntryView.h"
#include "app/entry/UIManagerExtension.h"
#include "app/platform/AntiAddictionService.h"
#include "app/platform/PluginBridgeService.h"
#include "app/settings/AppPreferences.h"
#include "config/ConfigManager.h"
#include "engine/storage/Storage.h"
#include "framework/base/extensions/StringExtension.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/ConstantField.h"
#include "game/core/GameEvents.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"
#include "game/core/worlds/IWorldSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/IAccountSystem.h"
#include "net/login/LoginEvents.h"
#include "net/login/UserApi.h"
#include "net/login/VersionApi.h"
#include "net/platform/FunctionApi.h"
#include "platform/accounts.pb.h"
#include "platform/versions.pb.h"

/// The procedures from the version check to the main scene.
namespace Kestrel::App::GameProcedure {

using namespace ::App::Runtime::Modules;
using ::App::Runtime::ApiEndPoint;
using ::App::Runtime::ConstantField;
using ::App::Runtime::Text;
using ::App::Runtime::View::ConfirmPopupViewParam;
using Brook::Runtime::TypeEventSystem;
using Stats::StatsService;
using Popups = ::App::Runtime::View::UIManagerExtension;

namespace {

/// A popup that can only be left by quitting the game.
ConfirmPopupViewParam Fatal(std::string content) {
  return {.Content = std::move(content),
          .BtnConfirmText = "退出游戏",
          .BtnConfirmCallback = PluginBridgeService::ExitGame,
          .OnlyShowConfirmButton = true,
          .DontCloseOnConfirm = true};
}

Engine::Task<> LoadScene(std::string address) {
  // A false result becomes an exception, which is how a missing scene reaches WithRetry in
  // ProcedureMain. The address is taken by value because it is needed again after the wait.
  if (!co_await Core::Manager::ResManager::LoadSceneAsync(address))
    throw Engine::AssetError("The scene " + address + " is missing.");
}

}  // namespace

// --- Version

Engine::Task<> ProcedureCheckVersion::Work() {
  auto update = co_await Api::VersionApi::CheckVersionUpdate();
  if (!update.hasUpdate || !loader_) co_return;
  // A blank text from the server gives way to the translated fallback.
  auto or_ = [](const std::string& text, const char* fallback) {
    return Brook::IsNullOrEmptyOrWhiteSpace(text) ? Text(fallback) : text;
  };
  // Only the cancel button completes this. With forceUpdate that button is hidden, so Work does
  // not end and the game stays at the popup, which the other button leaves open after opening the
  // page.
  Engine::TaskSource<> skipped;
  loader_->PopupConfirm(
      or_(update.info->content(), "发现新版本，赶快下载吧！"),
      [url = update.info->url()] {
        StatsService::Instance().Track(Stats::ClickForceUpdateEventData{});
        if (!Brook::IsNullOrEmptyOrWhiteSpace(url)) PluginBridgeService::OpenUrl(url);
      },
      [skipped] { skipped.SetResult(); }, or_(update.info->btn_ok_text(), "更新"),
      or_(update.info->btn_cancel_text(), "跳过"), update.forceUpdate);
  co_await skipped.GetTask();
}
std::optional<std::type_index> ProcedureCheckVersion::Next() const { return typeid(ProcedureLogin); }

// --- Login

void ProcedureLogin::OnEnter() {
  // Cleared because the flag of an earlier login would let OnUpdate move on at once if the
  // procedure is entered again.
  isSetup_ = false;
  auto& bus = TypeEventSystem::Global();
  handlers_.Add(bus.Register<Events::LoginSuccessEvent>([this](const Events::LoginSuccessEvent& event) {
    isSetup_ = true;
    Engine::Preferences::Current().SetInt(ConstantField::LoginType, static_cast<int32_t>(event.authSource));
  }));
  handlers_.Add(bus.Register<Events::LoginFailureEvent>([] {
    Engine::Preferences::Current().Delete(ConstantField::LoginType);
    Views::UIManagerExtension::ShowEntry().Forget();
  }));
  handlers_.Add(bus.Register<Events::SelectLoginAuthEvent>(
      [&bus](const Events::SelectLoginAuthEvent& event) { bus.Send(Events::StartLoginEvent{event.authSource}); }));
  auto& stats = StatsService::Instance();
  stats.Track(Stats::GameInitFinishEventData{});
  stats.Track(Stats::LoadLoginBgEventData{});
  // Has to follow the registrations: the handler above turns this event into StartLoginEvent, so
  // that a login begins with a preset source without waiting for the player to choose one.
  bus.Send(Events::SelectLoginAuthEvent{Protobuf::AuthSource::Pollex});
}
std::optional<std::type_index> ProcedureLogin::OnUpdate() {
  return isSetup_ ? std::optional<std::type_index>(typeid(ProcedureInitSDKAfterLogin)) : std::nullopt;
}
Engine::Task<> ProcedureInitSDKAfterLogin::Work() {
  // Comes after the login because it needs the user's id.
  PluginBridgeService::InitCrashReport(std::to_string(architecture_.GetSystem<Login::IAccountSystem>()->GetUserId()));
  co_return;
}
std::optional<std::type_index> ProcedureInitSDKAfterLogin::Next() const { return typeid(ProcedureAntiAddicion); }
Engine::Task<> ProcedureAntiAddicion::Work() {
  auto account = architecture_.GetSystem<Login::IAccountSystem>();
  Engine::TaskSource<> allowed;
  // The callback holds a copy of the source that shares its state with the local one. Until the
  // service calls it, the returned task does not end and the game is not reached.
  AntiAddictionService::Startup(std::to_string(account->GetUserId()),
                                account->GetAuthSource() == Protobuf::AuthSource::TapTap,
                                [allowed] { allowed.SetResult(); });
  return allowed.GetTask();
}
std::optional<std::type_index> ProcedureAntiAddicion::Next() const { return typeid(ProcedureAutoChooseGame); }

Engine::Task<> ProcedureAutoChooseGame::Work() { isTransitionGame_ = co_await Api::FunctionApi::OpenTransitionGame(); }
std::optional<std::type_index> ProcedureAutoChooseGame::Next() const {
  return isTransitionGame_ ? typeid(ProcedureTransitionGame) : typeid(ProcedureSelectWorld);
}

// --- World

Engine::Task<> ProcedureSelectWorld::Work() {
  StatsService::Instance().Track(Stats::GameLoadStartEventData{});
  auto* worlds = &*architecture_.GetSystem<IWorldSystem>();
  if (!co_await worlds->EnumerateServerList()) co_return;
  if (worlds->GetServerInfos().empty()) {
    co_await Popups::OpenConfirmPopup(Fatal("服务器列表为空"));
  } else if (Views::EntryView::GetIsAgree()) {
    co_await Views::UIManagerExtension::ShowEntry();
    StatsService::Instance().Track(Stats::LoginViewEventData{});
  } else {
    // While the flag is unset, the world is chosen without the entry view. Setting it sends later
    // passes into the branch above, which shows that view.
    Views::EntryView::SetAgree(true);
    worlds->AutoSelectWorld();
  }
}
std::optional<std::type_index> ProcedureSelectWorld::OnUpdate() {
  // Polled because the id may come from AutoSelectWorld or from a choice made later; 0 or less
  // counts as none.
  bool chosen = architecture_.GetSystem<IWorldSystem>()->GetCurrentWorldId() > 0;
  return chosen ? std::optional<std::type_index>(typeid(ProcedureMain)) : std::nullopt;
}

/// Each step is retried separately, so that a scene that fails to load doesn't cause a second login.
Engine::Task<> ProcedureMain::Work() {
  co_await WithRetry(*this, "tables", [this]() -> Engine::Task<> {
    auto tables = co_await Core::Manager::ResManager::LoadAssetAsync<Engine::Bytes>("AllConfigData");
    // Thrown before Load, so a failed attempt leaves the tables as they were. The event follows
    // Load because its listeners may read them.
    if (!tables) throw Engine::AssetError("The tables are missing.");
    Config::ConfigManager::Load(tables->data);
    architecture_.SendEvent<GameConfigLoadedEvent>();
  });
  // Not under WithRetry: a failed login ends in the popup that quits the game, and the scene is
  // then not loaded.
  if (!co_await LoginToWorld()) co_return;
  co_await WithRetry(*this, "scene",
                     [] { return LoadScene(Settings::SceneSetting::Instance().entrySceneAddressName); });
}

void ProcedureMain::ReportLogin(bool isNewPlayer) const {
  auto& stats = StatsService::Instance();
  stats.LoginToSDK();
  stats.SetSuperProperties();
  if (isNewPlayer) {
    auto players = architecture_.GetSystem<IWorldSystem>()->GetPlayerIds();
    // Counted before the list is moved into the event. One player gives "no" for IsRollServer, two
    // give "yes".
    auto count = static_cast<int32_t>(players.size());
    stats.Track(Stats::CreateRoleEventData{.IsRollServer = count > 1 ? "yes" : "no",
                                           .PlayerIds = std::move(players),
                                           .RegisterTime = Stats::StatCollector::PlayerCreateTime(),
                                           .TotalRoleCount = count,
                                           .ServerRoleCount = 1});
  }
  stats.Track(Stats::LoginEventData{});
  stats.Track(Stats::GameLoadFinishEventData{});
}

Engine::Task<bool> ProcedureMain::LoginToWorld() {
  Protobuf::LoginDataReq request;
  request.set_world_id(architecture_.GetSystem<IWorldSystem>()->GetCurrentWorldId());
  auto reply = co_await architecture_.GetUtility<ApiEndPoint>()->UserApi->GetLoginDataV2(request);
  auto data = reply.Get<Protobuf::LoginDataReply>();
  // A reply that succeeded but holds no LoginDataReply counts as a failure too.
  if (!reply.Succeeded() || !data) {
    TypeEventSystem::Global().Send(Events::LoginFailureEvent{});
    co_await Popups::OpenConfirmPopup(Fatal(fmt::format("{}: {}", Engine::EnumText(reply.ErrCode()), reply.ErrMsg())));
    co_return false;
  }
  // Set before EnterGameEvent is sent, so that its listeners find the player's data.
  architecture_.GetSystem<IPlayerSystem>()->SetPlayerData(*data);
  architecture_.SendEvent<EnterGameEvent>();
  try {
    ReportLogin(data->is_new_player());
  } catch (const std::exception& error) {  // a failed report must not keep anybody from playing
    Engine::Log::Exception(error, "The report of the login");
  }
  co_return true;
}

Engine::Task<> ProcedureTransitionGame::Work() {
  // Has no WithRetry around it here, so an error from LoadScene goes to whoever awaits the task.
  return LoadScene(Settings::SceneSetting::Instance().transitionSceneAddressName);
}

}  // namespace Kestrel::App::GameProcedure
