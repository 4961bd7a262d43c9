/*
 * Takes the client from login to the lobby or a first battle, as one coroutine started by OnStart.
 * Startup loads the word filter and the player's archive, updates the products and asks the server
 * for the payment flags before it opens anything. Then it tries the first battle and falls back to
 * the lobby. The scheduler and the guide start after that, and the entry screen and title go last,
 * so they cover the loading.
 */
#include "app/main_scene/GameStart.h"

#include "app/boot/Retry.h"
#include "app/developer/GMView.h"
#include "app/entry/UIManagerExtension.h"
#include "app/settings/AppPreferences.h"
#include "battle/core/Battle.h"
#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "engine/base/Unowned.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/schedule/TaskScheduler.h"
#include "game/core/text/ProfanityFilter.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"
#include "net/login/IAccountSystem.h"
#include "net/platform/FunctionApi.h"
#include "net/platform/IPaymentSystem.h"
#include "net/platform/IStorageManager.h"
#include "ui/main/lobby/MainView.h"
#include "ui/main/lobby/MenuView.h"

namespace App::Runtime {

using Kestrel::App::Api::FunctionApi;
using Kestrel::Core::Audio::AudioManager;
using Kestrel::Core::Manager::ResManager;

/// Registers all systems that implement one of the task interfaces with the task scheduler.
static void StartupTaskScheduler() {
  using namespace Modules;
  auto& scheduler = TaskScheduler::Instance();
  for (auto* system : GameArchitecture::Interface().GetInstancesByType<Brook::Runtime::AbstractSystem>()) {
    // A system is added once, under the first interface that matches: one that is both repeated
    // and daily runs as repeated.
    if (auto* repeated = dynamic_cast<IRepeatScheduledTask*>(system))
      scheduler.Add(*repeated);
    else if (auto* daily = dynamic_cast<IDailyScheduledTask*>(system))
      scheduler.Add(*daily);
    else if (auto* once = dynamic_cast<IOnceScheduledTask*>(system))
      scheduler.Add(Engine::Unowned(*once));
  }
}

void GameStart::OnStart() { Startup().Forget(); }

/// Each step is retried separately.
Engine::Task<> GameStart::Startup() {
  // Takes a member function instead of a task, because a retry has to call it anew to get a fresh
  // task.
  auto step = [this](Engine::Task<> (GameStart::*work)()) {
    return Kestrel::App::WithRetry(*this, "GameStart", [this, work] { return (this->*work)(); });
  };
  co_await step(&GameStart::LoadProfanityFilter);
  co_await step(&GameStart::LoadArchive);
  // Not wrapped in step, as it has a retry loop of its own that asks the player.
  co_await UpdateProducts();
  Helper::StaticHelper::IsCanPay = co_await FunctionApi::CanPay();
  Helper::StaticHelper::IsAuditPassed = !co_await FunctionApi::IsAuditing();
  // The lobby is skipped if the battle has begun.
  if (!co_await EnterFirstBattle()) co_await step(&GameStart::OpenLobby);
  StartupTaskScheduler();
  GetSystem<Modules::IGuideTempSystem>()->Startup();
  Kestrel::App::Views::UIManagerExtension::CloseEntry();
  Engine::Destroy(title.Get());
  if (opensDeveloperPanel) co_await Kestrel::Core::UI::UIManager::Instance().OpenView<View::GMView>();
  // Set last, so IsReady stays false while a step is still being retried.
  isReady_ = true;
}

Engine::Task<> GameStart::LoadProfanityFilter() {
  if (!Kestrel::App::Settings::AppPreferences::Instance().misc.UseProfanityFilter) co_return;
  auto words = co_await ResManager::LoadAssetAsync<Engine::Bytes>("profanity");
  // If the word list is missing, startup goes on without setting up the filter.
  if (words) ProfanityFilter::Init(std::string(words->Text()));
}

Engine::Task<> GameStart::LoadArchive() {
  constexpr float uploadInterval = 60;
  int64_t user = GetSystem<Kestrel::App::Login::IAccountSystem>()->GetUserId();
  auto archive = GetUtility<Kestrel::App::Storage::IStorageManager>();
  co_await archive->Startup(std::to_string(user), user, false, uploadInterval);
}

Engine::Task<bool> GameStart::EnterFirstBattle() {
  constexpr double patience = 8;  // seconds of real time
  bool hasEntered = false;
  Brook::Runtime::UnregisterList listener;
  // Registered before IsEnterBattle is called, so an event sent during that call is not missed.
  listener.Add(RegisterEvent<::Game::Runtime::System::Battle::EnterBattleEvent>([&] { hasEntered = true; }));
  if (GetSystem<Modules::IGuideTempSystem>()->IsEnterBattle()) {
    const auto& clock = Engine::Loop::Current().clock;
    // The deadline is computed once, when the lambda is made: at clock 100 it is 108, and without
    // the event the wait ends on the first check past that.
    co_await Engine::Until([&, end = clock.unscaledTime + patience] { return hasEntered || clock.unscaledTime > end; });
  }
  co_return hasEntered;
}

/// Opens the page before the menu, which would otherwise be alone on the screen while the page loads.
Engine::Task<> GameStart::OpenLobby() {
  co_await GetSystem<Modules::IGuideTempSystem>()->MakeSureOpenView();
  auto& screens = Kestrel::Core::UI::UIManager::Instance();
  // Lives until the method returns and so spans the opening of both screens.
  auto hold = Engine::Drawing::Current().HoldPicture();
  co_await screens.OpenView<View::MainView>();
  auto menu =
      co_await screens.OpenView<View::MenuView>(View::MakeParam(View::MenuViewParam{.Type = Cfg::FeatureType::Main}));
  // The battle may begin after EnterFirstBattle has given up. Lobby music and the recovery of
  // payments are then left out.
  if (::Game::Runtime::System::Battle::Battle::Current().Entry.EnemyChapterData) co_return;  // entered late, after all
  // Thrown so that the retry around this step can open the lobby again.
  if (!menu) throw Engine::InvalidOperationError("The menu did not open.");
  AudioManager::Instance().PlayBGM(Rows().TbAudioConstant->BGMzhujiemian).Forget();
  GetSystem<Kestrel::App::IAP::IPaymentSystem>()->RecoverUnfinishTransaction();
}

Engine::Task<> GameStart::UpdateProducts() {
  while (!co_await GetSystem<Kestrel::App::IAP::IPaymentSystem>()->UpdateProducts()) {
    // A new source for each round, so that a tap from an earlier failure can't end this wait. The
    // callback holds a copy and completes it when the player confirms.
    Engine::TaskSource<> again;
    co_await View::UIManagerExtension::OpenConfirmPopup({.Title = "提示",
                                                         .Content = "网络波动较大，请检查网络,请重试。",
                                                         .BtnConfirmCallback = [again] { again.SetResult(); },
                                                         .OnlyShowConfirmButton = true});
    co_await again.GetTask();
  }
}

}  // namespace App::Runtime
